/*
 * Holds the wording of the decision screen in Danish, English and Greenlandic. Texts that depend
 * on the decision are functions, which the screen calls with the values decisionOf has checked.
 * Only the Danish functions write out the types of their parameters; the other languages have them
 * inferred, so a changed signature begins there.
 */
import { defineMessages } from "@/ui/text/locales";
import type { Removal } from "./decision";

/** What a moderator's decision tells the author. `comment`: it is about a comment, and not about a post. */
export const decisionMessages = defineMessages({
  da: {
    title: "Afgørelse",
    // A removal of null gets the last wording, which says that a moderator removed it but not how.
    // A hidden comment gives "Din kommentar er skjult".
    heading: (comment: boolean, removal: Removal | null) => {
      const subject = comment ? "Din kommentar" : "Dit opslag";
      if (removal === "hidden") return `${subject} er skjult`;
      return removal === "deleted" ? `${subject} er slettet` : `${subject} blev fjernet af en moderator`;
    },
    notFound: "Afgørelsen kunne ikke findes",
    notFoundHint: "Beskeden findes ikke længere, eller den er ikke din.",
    loadFailed: "Afgørelsen kunne ikke indlæses.",
    loadingDecision: "Indlæser afgørelse",
    inGroup: (name: string) => `I ${name}`,
    removedContent: "Det, der blev fjernet",
    reason: "Begrundelse",
    // The number is shown as it was received, without counting up from zero: 2 and "Ingen salg"
    // give "Regel 2 — Ingen salg".
    rule: (position: number, title: string) => `Regel ${position} — ${title}`,
    noRule: "Moderatoren henviste ikke til en bestemt regel.",
    moderatorNote: (note: string) => `Moderatorens bemærkning: ${note}`,
    seeRules: "Se gruppens regler",
    // Two whole sentences, because the gender of the noun runs through them: "din" and "den" for a
    // comment, "dit" and "det" for a post.
    rephrase: (comment: boolean) =>
      comment
        ? "Hvis du kan omformulere din kommentar, så den følger gruppens regler, er du velkommen til at skrive den igen."
        : "Hvis du kan omformulere dit opslag, så det følger gruppens regler, er du velkommen til at slå det op igen.",
    seeInThread: (comment: boolean) => (comment ? "Se kommentaren i tråden" : "Se opslaget i tråden"),
    // Used when there is no path to the thread. If it wasn't deleted, it may be hidden without a
    // usable link or removed in an unknown way, so the text claims only that it can't be opened.
    gone: (comment: boolean, deleted: boolean) =>
      `${comment ? "Kommentaren" : "Opslaget"} ${deleted ? "er slettet og kan ikke længere ses." : "kan ikke længere åbnes."}`,
  },
  en: {
    title: "Decision",
    heading: (comment, removal) => {
      // The subject opens all three headings, so each wording has to fit both nouns.
      const subject = comment ? "Your comment" : "Your post";
      if (removal === "hidden") return `${subject} has been hidden`;
      return removal === "deleted" ? `${subject} has been deleted` : `${subject} was removed by a moderator`;
    },
    notFound: "The decision couldn't be found",
    notFoundHint: "The message no longer exists, or it isn't yours.",
    loadFailed: "Couldn't load the decision.",
    loadingDecision: "Loading decision",
    inGroup: (name) => `In ${name}`,
    removedContent: "What was removed",
    reason: "Reason",
    rule: (position, title) => `Rule ${position} — ${title}`,
    noRule: "The moderator didn't refer to a specific rule.",
    moderatorNote: (note) => `The moderator's note: ${note}`,
    seeRules: "See the group's rules",
    rephrase: (comment) =>
      comment
        ? "If you can rephrase your comment so that it follows the group's rules, you're welcome to write it again."
        : "If you can rephrase your post so that it follows the group's rules, you're welcome to post it again.",
    seeInThread: (comment) => (comment ? "See the comment in the thread" : "See the post in the thread"),
    // "The" stands outside the choice here, while in Danish the article is the ending of each
    // noun.
    gone: (comment, deleted) =>
      `The ${comment ? "comment" : "post"} ${deleted ? "has been deleted and can no longer be seen." : "can no longer be opened."}`,
  },
  kl: {
    title: "Aalajangiineq",
    // The nouns carry "your" in their endings, which is why they differ from the forms that
    // seeInThread and gone use.
    heading: (comment, removal) => {
      const subject = comment ? "Oqaaseqaatit" : "Allagarsiussat";
      if (removal === "hidden") return `${subject} toqqorneqarpoq`;
      return removal === "deleted" ? `${subject} peerneqarpoq` : `${subject} nakkutilliisumit piiarneqarpoq`;
    },
    notFound: "Aalajangiineq nassaarineqanngilaq",
    notFoundHint: "Nalunaarut peerneqarsimavoq, imaluunniit illit piginngilat.",
    loadFailed: "Aalajangiineq aaneqarsinnaanngilaq.",
    loadingDecision: "Aalajangiineq aaneqarpoq",
    // Greenlandic would say "in" with an ending on the name, so the name follows a label and a
    // colon and stays unchanged.
    inGroup: (name) => `Eqimattat: ${name}`,
    removedContent: "Piiarneqartoq",
    reason: "Pissutaa",
    rule: (position, title) => `Malittarisassaq ${position} — ${title}`,
    noRule: "Nakkutilliisoq malittarisassamut aalajangersimasumut innersuussinngilaq.",
    moderatorNote: (note) => `Nakkutilliisup oqaaseqaataa: ${note}`,
    seeRules: "Eqimattat malittarisassaat takukkit",
    rephrase: (comment) =>
      comment
        ? "Oqaaseqaatit eqimattat malittarisassaannut naapertuuttumik allaqqissinnaagukku allaqqinnissaa tikilluaqquvoq."
        : "Allagarsiussat eqimattat malittarisassaannut naapertuuttumik allaqqissinnaagukku allaqqinnissaa tikilluaqquvoq.",
    seeInThread: (comment) =>
      comment ? "Oqaaseqaat oqallinnermi takuuk" : "Allagarsiussaq oqallinnermi takuuk",
    gone: (comment, deleted) =>
      `${comment ? "Oqaaseqaat" : "Allagarsiussaq"} ${deleted ? "peerneqarpoq takuneqarsinnaajunnaarlunilu." : "ammarneqarsinnaajunnaarpoq."}`,
  },
});
