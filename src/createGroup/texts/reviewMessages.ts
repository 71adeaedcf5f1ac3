/*
 * Holds the texts of the review and invite steps in Danish, English and Greenlandic. Plain strings
 * are used as they are, while the functions build a line from counts, flags or names, with the
 * grammar of their own language. In these functions null means that a part doesn't apply and is
 * left out, which differs from 0 or false, for which there are words. The Danish functions carry
 * the parameter types, and the other two languages follow the same signatures. Square brackets in
 * a text mark the words that become a link, so a translation has to keep them.
 */
import { listNames } from "@/groups/listNames";
import type { Group } from "@/groups/records";
import { defineMessages } from "@/ui/text/locales";

/**
 * Makes a label fit inside a sentence. The Danish rules are used for all three languages, and the
 * whole label is lowered, not just its first letter: "Navn" becomes "navn", but "SMS" would become
 * "sms".
 */
const lower = (label: string) => label.toLocaleLowerCase("da");

/** The last steps of the guided way: all answers in brief, and how people get into the new group. */
export const reviewMessages = defineMessages({
  da: {
    wizardChange: "Ændr",
    // The label has to be in the same language as the text around it: "Navn" gives "Ændr navn".
    wizardChangeLabel: (label: string) => `Ændr ${lower(label)}`,
    summaryName: "Navn",
    kindNotChosen: "Ikke valgt",
    nameMissingValue: "Mangler",
    coverChosen: "Valgt",
    coverNone: "Intet",
    locationNone: "Ingen",
    yes: "Ja",
    no: "Nej",
    subGroupNone: "Ingen",
    /** Without questions when the group asks none of its new members. */
    rulesSummary: (rules: number, questions: number | null) => {
      // Three cases, since Danish has its own word form for one: 0 gives "Ingen regler", 1 gives
      // "1 regel" and 4 gives "4 regler".
      const text = rules === 0 ? "Ingen regler" : rules === 1 ? "1 regel" : `${rules} regler`;
      // Null drops the part about questions, while 0 says that there are none: (1, null) gives "1
      // regel", and (1, 0) gives "1 regel, ingen spørgsmål". The noun is the same for one and for
      // several in Danish, so 1 needs no case of its own.
      return questions === null ? text : `${text}, ${questions === 0 ? "ingen" : questions} spørgsmål`;
    },
    /** `publicPosts` is null in a public group, where all posts are public. */
    postsSummary: (anonymous: boolean, publicPosts: boolean | null) => {
      // Whether anonymous posts are allowed is said in both kinds of group, so this part stands
      // first and can stand alone.
      const text = anonymous ? "Anonyme opslag tilladt" : "Ingen anonyme opslag";
      // Has to come before the choice below: null counts as false there, and a public group would
      // be said to have no public posts.
      if (publicPosts === null) return text;
      return `${text}, ${publicPosts ? "offentlige opslag tilladt" : "ingen offentlige opslag"}`;
    },
    /** Who may add documents and emojis is null where the group has none. */
    tabsSummary: (
      documents: Group["documentsWhoCanUpload"] | null,
      hidden: readonly string[],
      emojis: Group["customEmojisWhoCanAdd"] | null,
    ) =>
      sentences(
        documents && DOCUMENTS.da[documents],
        emojis && EMOJIS.da[emojis],
        hidden.length === 0 ? "Alle faner vises." : `Skjuler ${listNames(hidden, "og")}.`,
      ),

    goToGroup: "Gå til gruppen",
    notCreatedTitle: "Gruppen er ikke oprettet endnu",
    notCreatedText: "Opret gruppen, før du inviterer folk til den.",
    inviteCreated: (name: string) => `${name} er oprettet`,
    inviteIntro: "En gruppe bliver først levende, når der kommer folk i den. Sådan får du dem med:",
    inviteShareTitle: "Del linket til gruppen",
    inviteShareApproval:
      "Alle med linket kan finde gruppen og bede om at blive medlem, og du godkender dem. Send det på SMS, mail eller der, hvor I plejer at skrive sammen.",
    inviteShareOpen:
      "Alle med linket kan melde sig ind med det samme. Send det på SMS, mail eller der, hvor I plejer at skrive sammen.",
    inviteLinkLabel: "Link til gruppen",
    inviteCopy: "Kopiér",
    inviteCopied: "Kopieret",
    inviteCopyFailed: "Kunne ikke kopiere linket.",
    inviteMembersTitle: "Inviter folk, du kender på Kavro",
    /** The link leads to the group's invitations. */
    inviteMembersText:
      "[Klik her] for at sende invitationer til din gruppe afsted til brugere på Kavro, eller til en email-adresse.",
    inviteFirstPostTitle: "Skriv et første opslag",
    /** The link leads to the group. */
    inviteFirstPostText:
      "Byd velkommen og fortæl, hvad gruppen skal bruges til. Så er der noget at se, når de første medlemmer ankommer. [Gå til gruppens opslag.]",
    /** The link leads to the group's administration. */
    createdChangeLater: "Du kan ændre gruppens indstillinger i [administrationen].",
  },
  en: {
    wizardChange: "Change",
    // The Danish lower-casing gives the same result for English letters: "Name" becomes "Change
    // name".
    wizardChangeLabel: (label) => `Change ${lower(label)}`,
    summaryName: "Name",
    kindNotChosen: "Not chosen",
    nameMissingValue: "Missing",
    coverChosen: "Chosen",
    coverNone: "None",
    locationNone: "None",
    yes: "Yes",
    no: "No",
    subGroupNone: "None",
    // As in Danish, null leaves the questions out and 0 names them as none.
    rulesSummary: (rules, questions) => {
      const text = rules === 0 ? "No rules" : rules === 1 ? "1 rule" : `${rules} rules`;
      if (questions === null) return text;
      // Unlike Danish, English changes the noun too, and only 1 takes the singular: 0 gives "no
      // questions", 1 gives "1 question" and 2 gives "2 questions".
      return `${text}, ${questions === 0 ? "no" : questions} ${questions === 1 ? "question" : "questions"}`;
    },
    // (false, true) gives "No anonymous posts, public posts allowed"; (true, null) gives just
    // "Anonymous posts allowed".
    postsSummary: (anonymous, publicPosts) => {
      const text = anonymous ? "Anonymous posts allowed" : "No anonymous posts";
      if (publicPosts === null) return text;
      return `${text}, ${publicPosts ? "public posts allowed" : "no public posts"}`;
    },
    // Null for documents or emojis passes through the && and is then dropped by `sentences`. The
    // part about tabs is always there, so the result is never empty: ("members", [], null) gives
    // "Everyone uploads documents. All tabs are shown."
    tabsSummary: (documents, hidden, emojis) =>
      sentences(
        documents && DOCUMENTS.en[documents],
        emojis && EMOJIS.en[emojis],
        hidden.length === 0 ? "All tabs are shown." : `Hides ${listNames(hidden, "and")}.`,
      ),

    goToGroup: "Go to the group",
    notCreatedTitle: "The group hasn't been created yet",
    notCreatedText: "Create the group before you invite people to it.",
    inviteCreated: (name) => `${name} has been created`,
    inviteIntro: "A group only comes alive when there are people in it. Here's how to bring them in:",
    inviteShareTitle: "Share the link to the group",
    inviteShareApproval:
      "Anyone with the link can find the group and ask to join, and you approve them. Send it by text message, by email or wherever you usually write to each other.",
    inviteShareOpen:
      "Anyone with the link can join right away. Send it by text message, by email or wherever you usually write to each other.",
    inviteLinkLabel: "Link to the group",
    inviteCopy: "Copy",
    inviteCopied: "Copied",
    inviteCopyFailed: "Couldn't copy the link.",
    inviteMembersTitle: "Invite people you know on Kavro",
    inviteMembersText:
      "[Click here] to send invitations to your group to people on Kavro, or to an email address.",
    inviteFirstPostTitle: "Write a first post",
    inviteFirstPostText:
      "Say welcome and tell people what the group is for. Then there is something to see when the first members arrive. [Go to the group's posts.]",
    createdChangeLater: "You can change the group's settings in the [administration].",
  },
  kl: {
    wizardChange: "Allanngortiguk",
    // The label follows a colon here instead of being part of the sentence, and is still lowered.
    wizardChangeLabel: (label) => `Allanngortiguk: ${lower(label)}`,
    summaryName: "Ateq",
    kindNotChosen: "Toqqarneqanngilaq",
    nameMissingValue: "Amigaataavoq",
    coverChosen: "Toqqagaq",
    coverNone: "Soqanngilaq",
    locationNone: "Soqanngilaq",
    yes: "Aap",
    no: "Naamik",
    subGroupNone: "Soqanngilaq",
    // Both counts go through `counted`, which puts the number after the noun: (1, 2) gives
    // "Malittarisassaq 1, apeqqutit 2". The first noun has a capital because it begins the line.
    rulesSummary: (rules, questions) => {
      const text = counted(rules, "Malittarisassaqanngilaq", "Malittarisassaq", "Malittarisassat");
      if (questions === null) return text;
      return `${text}, ${counted(questions, "apeqquteqanngilaq", "apeqqut", "apeqqutit")}`;
    },
    postsSummary: (anonymous, publicPosts) => {
      // The same verb closes both parts, so one helper serves both flags. It must not be given
      // null, which would read as not allowed; the return below tests for that first.
      const allowed = (on: boolean) => (on ? "akuerineqarput" : "akuerineqanngillat");
      const text = `Allagarsiussat ateqanngitsut ${allowed(anonymous)}`;
      return publicPosts === null ? text : `${text}, allagarsiussat tamanut ammasut ${allowed(publicPosts)}`;
    },
    // Hidden tabs are listed after a colon, with "aamma" handed to `listNames` as the joining
    // word.
    tabsSummary: (documents, hidden, emojis) =>
      sentences(
        documents && DOCUMENTS.kl[documents],
        emojis && EMOJIS.kl[emojis],
        hidden.length === 0
          ? "Fanet tamarmik takutinneqarput."
          : `Isertorneqartut: ${listNames(hidden, "aamma")}.`,
      ),

    goToGroup: "Eqimattamut ingerlagit",
    notCreatedTitle: "Eqimattaq suli pilersinneqanngilaq",
    notCreatedText: "Inuit qaaqqutinnagit eqimattaq pilersiguk.",
    // The name comes first, followed by a colon, and is put in unchanged.
    inviteCreated: (name) => `${name}: pilersinneqarpoq`,
    inviteIntro: "Eqimattaq aatsaat inoqalerpat uumassuseqalissaaq. Inuit ima ilaalersissavatit:",
    inviteShareTitle: "Eqimattap linkia siammarteruk",
    inviteShareApproval:
      "Linkimik peqartut tamarmik eqimattaq nassaarisinnaavaat ilaasortanngornissamullu qinnuteqarsinnaallutik, illillu akuerisassavatit. SMS-ikkut, e-mailikkut allaqatigiittarfissinniluunniit nassiuguk.",
    inviteShareOpen:
      "Linkimik peqartut tamarmik erniinnaq ilaasortanngorsinnaapput. SMS-ikkut, e-mailikkut allaqatigiittarfissinniluunniit nassiuguk.",
    inviteLinkLabel: "Eqimattap linkia",
    inviteCopy: "Assiliuk",
    inviteCopied: "Assilineqarpoq",
    inviteCopyFailed: "Linki assilineqarsinnaanngilaq.",
    inviteMembersTitle: "Inuit Kavro-mi ilisarisimasatit qaaqqukkit",
    inviteMembersText:
      "[Uani tooruk] Kavro-mi atuisunut e-mailimulluunniit eqimattannut qaaqqusissutinik nassiussiniaruit.",
    inviteFirstPostTitle: "Allagarsiussaq siulleq allaguk",
    inviteFirstPostText:
      "Tikilluaqqusigit eqimattallu sumut atorneqarnissaa oqaluttuaralugu. Taava ilaasortat siulliit takkuppata takusassaqassaaq. [Eqimattap allagarsiussaanut ingerlagit.]",
    createdChangeLater: "Eqimattap inissiiffii [aqutsinermi] allanngortissinnaavatit.",
  },
});

/**
 * Keyed by language, then by the group's `documentsWhoCanUpload`. A new value of that setting
 * needs a sentence in all three languages. Each sentence has its own full stop, since `sentences`
 * adds only spaces. The constant stands below `reviewMessages`, which works because the functions
 * there read it when they are called, not while the module loads.
 */
const DOCUMENTS = {
  da: {
    members: "Alle lægger dokumenter op.",
    moderators_only: "Kun gruppeadministrator og ordstyrere lægger dokumenter op.",
  },
  en: {
    members: "Everyone uploads documents.",
    moderators_only: "Only the group admin and moderators upload documents.",
  },
  kl: {
    members: "Tamarmik allakkianik ilanngussisinnaapput.",
    moderators_only: "Eqimattap aqutsisua nakkutilliisullu kisimik allakkianik ilanngussisarput.",
  },
};

/**
 * Built like DOCUMENTS, but for `customEmojisWhoCanAdd`, whose narrower choice is `admins_only`
 * and not `moderators_only`: moderators are not among those who may add emojis then.
 */
const EMOJIS = {
  da: { members: "Alle tilføjer emojis.", admins_only: "Kun gruppeadministrator tilføjer emojis." },
  en: { members: "Everyone adds emojis.", admins_only: "Only the group admin adds emojis." },
  kl: {
    members: "Tamarmik emojinik ilanngussisinnaapput.",
    admins_only: "Eqimattap aqutsisua kisimi emojinik ilanngussisarpoq.",
  },
};

/**
 * Joins the parts that are there with one space. Only null is dropped: an empty string or
 * undefined would stay in the list and leave an extra space. With nothing but nulls the result is
 * an empty string.
 */
function sentences(...parts: (string | null)[]): string {
  return parts.filter((part) => part !== null).join(" ");
}

/**
 * Expects a whole number from 0 up. For 0 the text `none` stands alone without a number; otherwise
 * the number follows the noun: 1 gives "apeqqut 1" and 3 gives "apeqqutit 3".
 */
function counted(n: number, none: string, one: string, several: string): string {
  if (n === 0) return none;
  return `${n === 1 ? one : several} ${n}`;
}
