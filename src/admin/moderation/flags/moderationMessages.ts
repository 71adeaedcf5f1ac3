/*
 * Holds the wording for judging reported content in Danish, English and Kalaallisut. Fixed strings
 * stand beside functions that build a sentence around a name, a label or a rule, and small tables
 * per language turn modes and statuses into words. The Danish functions declare their parameter
 * types, and the other two languages leave them to be inferred. flagBody and reporterLabel are
 * handed one language's object, typed after the Danish one, so a key they read can't be renamed
 * here alone.
 */
import type { Group } from "@/groups/records";
import { defineMessages, klCase } from "@/ui/text/locales";
import type { FlagStatus } from "../../records";

/**
 * Derived from the group record, so a mode added there makes the tables below fail the type check
 * until it has its words.
 */
type ModerationMode = Group["moderationMode"];
/**
 * One text for each mode; both the short names and the longer explanations have this shape.
 */
type ModeTexts = Record<ModerationMode, string>;
/**
 * "all" is a choice of list and not a status that a flag can have. Since the statuses are part of
 * this union, a flag's own status can be passed wherever a tab is expected.
 */
export type FlagTab = FlagStatus | "all";
/**
 * Leaving out a tab is a type error, so a lookup by FlagTab needs no fallback.
 */
type TabNames = Record<FlagTab, string>;

/**
 * Short names of the modes. They also fit into switchToTitle, where the Danish "Godkendelse" gives
 * "Skift til Godkendelse?".
 */
const MODES: Record<"da" | "en" | "kl", ModeTexts> = {
  da: { flag_mode: "Markering", approval_mode: "Godkendelse" },
  en: { flag_mode: "Flagging", approval_mode: "Approval" },
  kl: { flag_mode: "Nalunaaqutsiineq", approval_mode: "Akuersineq" },
};
/**
 * Says what each mode does to a new post: flag_mode publishes first and marks matches,
 * approval_mode holds the post back. Change these words if the behaviour of a mode changes.
 */
const MODE_HELP: Record<"da" | "en" | "kl", ModeTexts> = {
  da: {
    flag_mode: "Opslag publiceres med det samme. Matchende indhold markeres til gennemgang.",
    approval_mode: "Opslag holdes tilbage til en admin godkender dem.",
  },
  en: {
    flag_mode: "Posts are published straight away. Matching content is flagged for review.",
    approval_mode: "Posts are held back until an admin approves them.",
  },
  kl: {
    flag_mode:
      "Allagarsiussat erniinnaq saqqummiunneqassapput. Oqaatsinut naapertuuttut misissugassatut nalunaaqutserneqassapput.",
    approval_mode: "Allagarsiussat aqutsisumit akuerineqarnissamik tungaannut utaqqissapput.",
  },
};
/**
 * The words name the outcome for the content rather than for the report, so "dismissed" reads as
 * kept. The keys are the status values themselves and must stay as they are, while the words are
 * free to change.
 */
const STATUSES: Record<"da" | "en" | "kl", TabNames> = {
  da: {
    pending: "Afventer",
    dismissed: "Beholdt",
    post_hidden: "Skjult",
    post_deleted: "Slettet",
    all: "Alle",
  },
  en: { pending: "Pending", dismissed: "Kept", post_hidden: "Hidden", post_deleted: "Deleted", all: "All" },
  kl: {
    pending: "Utaqqivoq",
    dismissed: "Tigummiinnarneqarpoq",
    post_hidden: "Isertuunneqarpoq",
    post_deleted: "Peerneqarpoq",
    all: "Tamaasa",
  },
};

/** The texts of the page on which moderators judge what was reported. */
export const moderationMessages = defineMessages({
  da: {
    automatic: "Automatisk",
    // Expects a name that can be shown. reporterLabel trims it first and puts its own word for
    // unknown in place of a blank one, and it uses the next text when there is no person at all.
    reportedBy: (name: string) => `Anmeldt af ${name}`,
    reportedByDeletedUser: "Anmeldt af en slettet bruger",
    // The noun needs its definite form here, "kommentaren" or "opslaget", so the labels
    // "Kommentar" and "Opslag" can't be reused. With false the text begins "Forfatteren har
    // slettet opslaget."
    copyDeleted: (isComment: boolean) =>
      `Forfatteren har slettet ${isComment ? "kommentaren" : "opslaget"}. Du ser en kopi, der blev gemt, da det blev anmeldt.`,
    // Must be able to stand before another sentence: flagBody adds a space and copyTextOnly after
    // it. The argument tells whether the report is about a comment, so true gives "kommentaren".
    copyEdited: (isComment: boolean) =>
      `Forfatteren har redigeret ${isComment ? "kommentaren" : "opslaget"} efter anmeldelsen. Du ser teksten, som den var, da det blev anmeldt.`,
    copyUnavailable:
      "Det anmeldte kan ikke længere vises. Du ser en kopi, der blev gemt, da det blev anmeldt.",
    copyTextOnly: "Kopien er kun teksten — billeder og filer er ikke med.",
    reportedContent: "Anmeldt indhold",
    post: "Opslag",
    comment: "Kommentar",
    deletedPost: "Slettet opslag",
    deletedComment: "Slettet kommentar",

    moderationMode: "Modereringstilstand",
    // Each language reads its own row of MODES; the key here and the row in the table have to
    // agree.
    modeLabel: (mode: ModerationMode) => MODES.da[mode],
    modeHelp: (mode: ModerationMode) => MODE_HELP.da[mode],
    // Takes a label that is already translated, not the mode's key, so the caller looks up
    // modeLabel in the same language first.
    switchToTitle: (label: string) => `Skift til ${label}?`,
    switchTo: "Skift",
    modeFailed: "Modereringstilstanden kunne ikke ændres. Prøv igen.",
    notifyOnFlags: "Notifikationer ved markeret indhold",
    notifyOnFlagsHelp: "Modtag en notifikation når indhold markeres til gennemgang",
    notifyOnFlagsNoMembership:
      "Indstillingen hører til dit eget medlemskab af gruppen. Du modererer denne gruppe uden at være medlem af den, så der er ingen postkasse at slå til.",
    settingFailed: "Indstillingen kunne ikke gemmes. Prøv igen.",

    // Serves as a tab's name and can word a single flag's status too, because FlagTab includes
    // both.
    flagStatus: (tab: FlagTab) => STATUSES.da[tab],
    queueLoadFailed: "Køen kunne ikke hentes.",
    nothingPending: "Ingen indhold afventer gennemgang",
    noResults: "Ingen resultater",
    // Begins with a space and a dot because it continues a line that is already there. Position 2
    // with the title "Spam" gives " · regel 2: Spam".
    ruleRef: (position: number, title: string) => ` · regel ${position}: ${title}`,
    anonymous: "Anonym",
    hidden: "Skjult",
    showInContext: "Vis i kontekst",
    // The status comes in as a finished word, so "Skjult" and a name give "Skjult af" followed by
    // that name.
    reviewedBy: (status: string, name: string) => `${status} af ${name}`,
    aModerator: "en moderator",

    keep: "Behold",
    keepTitle: "Behold opslag?",
    keepConfirm: "Behold opslag",
    hide: "Skjul",
    hideTitle: "Skjul opslag?",
    hideBody: "Opslaget skjules for alle andre end forfatteren og gruppens moderatorer.",
    hideConfirm: "Skjul opslag",
    deleteTitle: "Slet opslag?",
    deleteBody: "Er du sikker på, at du vil slette dette opslag?",
    deleteConfirm: "Slet opslag",
    noteOptional: "Note (valgfrit)",
    actionFailed: "Handlingen kunne ikke gennemføres. Prøv igen.",
    alreadyHandled: "Anmeldelsen er allerede behandlet af en anden moderator.",
  },
  en: {
    automatic: "Automatic",
    // The name's type isn't written because it follows from the Danish function. A parameter added
    // there has to be considered here as well, since a function that takes fewer still passes the
    // type check.
    reportedBy: (name) => `Reported by ${name}`,
    reportedByDeletedUser: "Reported by a deleted user",
    // The article stands outside the choice, so the noun must stay in lower case and without one:
    // true gives "deleted the comment".
    copyDeleted: (isComment) =>
      `The author has deleted the ${isComment ? "comment" : "post"}. You're seeing a copy that was saved when it was reported.`,
    // Here the content may still be there in a newer wording, so the text says that the moderator
    // reads the older one.
    copyEdited: (isComment) =>
      `The author edited the ${isComment ? "comment" : "post"} after it was reported. You're seeing the text as it was when it was reported.`,
    copyUnavailable:
      "The reported content can no longer be shown. You're seeing a copy that was saved when it was reported.",
    copyTextOnly: "The copy is only the text — images and files aren't included.",
    reportedContent: "Reported content",
    post: "Post",
    comment: "Comment",
    deletedPost: "Deleted post",
    deletedComment: "Deleted comment",

    moderationMode: "Moderation mode",
    modeLabel: (mode) => MODES.en[mode],
    modeHelp: (mode) => MODE_HELP.en[mode],
    switchToTitle: (label) => `Switch to ${label}?`,
    switchTo: "Switch",
    modeFailed: "Couldn't change the moderation mode. Please try again.",
    notifyOnFlags: "Notifications about flagged content",
    notifyOnFlagsHelp: "Get a notification when content is flagged for review",
    notifyOnFlagsNoMembership:
      "This setting belongs to your own membership of the group. You moderate this group without being a member, so there's no inbox to switch on.",
    settingFailed: "Couldn't save the setting. Please try again.",

    flagStatus: (tab) => STATUSES.en[tab],
    queueLoadFailed: "Couldn't load the queue.",
    nothingPending: "Nothing is waiting for review",
    noResults: "No results",
    // Keeps the leading separator of the Danish text, so the line it is added to looks alike in
    // the languages.
    ruleRef: (position, title) => ` · rule ${position}: ${title}`,
    anonymous: "Anonymous",
    hidden: "Hidden",
    showInContext: "Show in context",
    reviewedBy: (status, name) => `${status} by ${name}`,
    aModerator: "a moderator",

    keep: "Keep",
    keepTitle: "Keep post?",
    keepConfirm: "Keep post",
    hide: "Hide",
    hideTitle: "Hide post?",
    hideBody: "The post will be hidden from everyone except the author and the group's moderators.",
    hideConfirm: "Hide post",
    deleteTitle: "Delete post?",
    deleteBody: "Are you sure you want to delete this post?",
    deleteConfirm: "Delete post",
    noteOptional: "Note (optional)",
    actionFailed: "Couldn't complete the action. Please try again.",
    alreadyHandled: "Another moderator has already handled this report.",
  },
  kl: {
    automatic: "Nammineertumik",
    // The name needs a case ending in this sentence, so it goes through klCase with two forms of
    // the ending. Putting the bare name in would break the grammar.
    reportedBy: (name) => `${klCase(name, "-mit", "-imit")} nalunaarutigineqarpoq`,
    reportedByDeletedUser: "Atuisumit peerneqarsimasumit nalunaarutigineqarpoq",
    // The nouns have the same form as the comment and post labels, only in lower case, so no
    // ending is added to them.
    copyDeleted: (isComment) =>
      `Allattup ${isComment ? "oqaaseqaat" : "allagarsiussaq"} peerpaa. Nalunaarutigineqarnerani toqqorneqartoq assilisaa takuat.`,
    // Differs from copyDeleted in promising the text as it was when reported, and like it ends as
    // a full sentence because more follows.
    copyEdited: (isComment) =>
      `Allattup ${isComment ? "oqaaseqaat" : "allagarsiussaq"} nalunaarutigineqareernerani aaqqissorpaa. Allagaq nalunaarutigineqarnerani soorlu ittoq takuat.`,
    copyUnavailable:
      "Nalunaarutigineqartoq takuneqarsinnaajunnaarpoq. Nalunaarutigineqarnerani toqqorneqartoq assilisaa takuat.",
    copyTextOnly: "Allagaq kisimi assilineqarpoq — assit filillu ilaanngillat.",
    reportedContent: "Imarisaa nalunaarutigineqartoq",
    post: "Allagarsiussaq",
    comment: "Oqaaseqaat",
    deletedPost: "Allagarsiussaq peerneqarsimasoq",
    deletedComment: "Oqaaseqaat peerneqarsimasoq",

    moderationMode: "Nakkutilliinerup iluseq",
    modeLabel: (mode) => MODES.kl[mode],
    modeHelp: (mode) => MODE_HELP.kl[mode],
    // The mode's label gets its ending the same way as a name does, with the endings that this
    // sentence calls for.
    switchToTitle: (label) => `${klCase(label, "-mut", "-imut")} allanngortinniarpiuk?`,
    switchTo: "Allanngortiguk",
    modeFailed: "Nakkutilliinerup iluseq allanngortinneqarsinnaanngilaq. Misileeqqigit.",
    notifyOnFlags: "Imarisaq nalunaaqutserneqaraangat nalunaarutit",
    notifyOnFlagsHelp: "Imarisaq misissugassatut nalunaaqutserneqaraangat nalunaarfigineqarit",
    notifyOnFlagsNoMembership:
      "Inissiiffik eqimattani ilaasortaaninnut atavoq. Eqimattat ilaasortaanatit nakkutigaatit, taamaattumik nalunaarutinik ikitassaqanngilaq.",
    settingFailed: "Inissiiffik toqqorneqarsinnaanngilaq. Misileeqqigit.",

    flagStatus: (tab) => STATUSES.kl[tab],
    queueLoadFailed: "Utaqqisut aaneqarsinnaanngillat.",
    nothingPending: "Misissugassanik utaqqisoqanngilaq",
    noResults: "Nassaarisoqanngilaq",
    ruleRef: (position, title) => ` · malittarisassaq ${position}: ${title}`,
    anonymous: "Ateqanngitsoq",
    hidden: "Isertorneqarpoq",
    showInContext: "Allanneqarfiani takutiguk",
    // A dash joins the two parts, so the name stands without an ending and doesn't need klCase,
    // unlike in reportedBy.
    reviewedBy: (status, name) => `${status} — ${name}`,
    aModerator: "nakkutilliisoq",

    keep: "Tigummiinnaruk",
    keepTitle: "Allagarsiussaq tigummiinnarniarpiuk?",
    keepConfirm: "Allagarsiussaq tigummiinnaruk",
    hide: "Isertoruk",
    hideTitle: "Allagarsiussaq isertorniarpiuk?",
    hideBody: "Allagarsiussaq allattumut eqimattanilu nakkutilliisunut kisimi takuneqarsinnaassaaq.",
    hideConfirm: "Allagarsiussaq isertoruk",
    deleteTitle: "Allagarsiussaq peerniarpiuk?",
    deleteBody: "Allagarsiussaq una peerumallugu qularutiginngiliuk?",
    deleteConfirm: "Allagarsiussaq peeruk",
    noteOptional: "Oqaaseqaat (namminneq toqqagassaq)",
    actionFailed: "Iliuuseq naammassineqarsinnaanngilaq. Misileeqqigit.",
    alreadyHandled: "Nalunaarut nakkutilliisumit allamit suliarineqareerpoq.",
  },
});
