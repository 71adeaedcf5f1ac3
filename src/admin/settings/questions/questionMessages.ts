/*
 * Holds the wording of the question screens in Danish, English and Greenlandic, under the same
 * keys in each language. Texts that need a number are functions, so the limit and the question's
 * number come from the caller.
 */
import { defineMessages } from "@/ui/text/locales";

/** The texts of the questions that those have to answer who want to join a group. */
export const questionMessages = defineMessages({
  da: {
    questionsHelp: (max: number) => `Ansøgere skal besvare disse spørgsmål (maks ${max}).`,
    addQuestion: "Tilføj spørgsmål",
    questionGone: "Spørgsmålet findes ikke længere",
    question: "Spørgsmål",
    newQuestion: "Nyt spørgsmål",
    // Counts from 1: the caller adds one to the index, so index 0 becomes "Spørgsmål 1".
    questionN: (n: number) => `Spørgsmål ${n}`,
  },
  en: {
    questionsHelp: (max) => `Applicants must answer these questions (max ${max}).`,
    addQuestion: "Add question",
    questionGone: "The question no longer exists",
    question: "Question",
    newQuestion: "New question",
    questionN: (n) => `Question ${n}`,
  },
  kl: {
    questionsHelp: (max) => `Qinnuteqartut apeqqutit uku akissavaat (annerpaamik ${max}).`,
    addQuestion: "Apeqqut ilanngukkiuk",
    questionGone: "Apeqqut peerneqarsimavoq",
    question: "Apeqqut",
    newQuestion: "Apeqqut nutaaq",
    questionN: (n) => `Apeqqut ${n}`,
  },
});
