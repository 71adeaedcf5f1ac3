/*
 * Holds the texts for an event's questions and answers in Danish, English and Greenlandic, under
 * the same keys in each. Texts about one question are functions of its number, so each language
 * can place the number where its grammar wants it.
 */
import { defineMessages } from "@/ui/text/locales";

/** The questions and answers of an event, as they are read and as they are edited. */
export const eventFaqMessages = defineMessages({
  da: {
    heading: "Spørgsmål og svar",
    intro: "Svar på det, folk plejer at spørge om. Vises under beskrivelsen.",
    // The number is printed as given: an index of 0 would read "Spørgsmål 0", so callers counting
    // from 0 must add one.
    questionOf: (n: number) => `Spørgsmål ${n}`,
    answerOf: (n: number) => `Svar på spørgsmål ${n}`,
    questionPlaceholder: "Spørgsmål",
    answerPlaceholder: "Svar",
    add: "+ Tilføj spørgsmål",
    moveUp: (n: number) => `Flyt spørgsmål ${n} op`,
    moveDown: (n: number) => `Flyt spørgsmål ${n} ned`,
    remove: (n: number) => `Fjern spørgsmål ${n}`,
  },
  en: {
    heading: "Questions and answers",
    intro: "Answer what people usually ask. Shown under the description.",
    questionOf: (n) => `Question ${n}`,
    answerOf: (n) => `Answer to question ${n}`,
    questionPlaceholder: "Question",
    answerPlaceholder: "Answer",
    add: "+ Add question",
    moveUp: (n) => `Move question ${n} up`,
    moveDown: (n) => `Move question ${n} down`,
    remove: (n) => `Remove question ${n}`,
  },
  kl: {
    heading: "Apeqqutit akissutillu",
    intro: "Inuit apeqqutigisartagaat akikkit. Nassuiaatip ataani takutinneqassapput.",
    questionOf: (n) => `Apeqqut ${n}`,
    // The number takes a case ending here: 2 gives "Apeqqummut 2-mut akissut".
    answerOf: (n) => `Apeqqummut ${n}-mut akissut`,
    questionPlaceholder: "Apeqqut",
    answerPlaceholder: "Akissut",
    add: "+ Apeqqut ilanngukkiuk",
    moveUp: (n) => `Apeqqut ${n} qummut nuuguk`,
    moveDown: (n) => `Apeqqut ${n} ammut nuuguk`,
    remove: (n) => `Apeqqut ${n} peeruk`,
  },
});
