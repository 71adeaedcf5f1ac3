/*
 * Holds the texts that a group's administration pages share, in Danish, English and Greenlandic.
 * Names that depend on a page or section sit in tables, one per language and kind, and the catalog
 * at the end wraps each table in a function from key to text. A page asks for its own name by key,
 * as `InvitesScreen` does with "invitationer". A new page key needs an entry in six tables, a name
 * and a help text for each language; a new section key needs three.
 */
import { defineMessages } from "@/ui/text/locales";

/** The pages of a group's administration, by the words of their paths. */
export type AdminPageKey =
  | "anmodninger"
  | "medlemmer"
  | "invitationer"
  | "moderering"
  | "spam"
  | "massepost"
  | "indstillinger"
  | "faner"
  | "undergrupper"
  | "statistik"
  | "bot";

/**
 * "medlemmer" is a key here and among the pages too, with different texts: in Danish the section
 * is "Medlemmer" and the page "Medlemmer & roller". So a key has to go to the function of its own
 * kind.
 */
export type AdminSectionKey = "medlemmer" | "indhold" | "gruppen" | "vaerktoejer";

/**
 * A record over the whole union makes a forgotten or misspelled key a compile error, where a
 * looser type would let the lookup give undefined on screen. The help tables have this type as
 * well, so a page can't have a name without a help text.
 */
type PageNames = Record<AdminPageKey, string>;
/**
 * The same guarantee for sections, kept apart from the pages since the two unions differ.
 */
type SectionNames = Record<AdminSectionKey, string>;

const PAGES_DA: PageNames = {
  anmodninger: "Medlemsanmodninger",
  medlemmer: "Medlemmer & roller",
  invitationer: "Invitationer",
  moderering: "Indhold & moderering",
  spam: "Spam-anmeldelser",
  massepost: "Massepost",
  indstillinger: "Gruppeindstillinger",
  faner: "Faner",
  undergrupper: "Undergrupper",
  statistik: "Statistik",
  bot: "Bot",
};
/**
 * One sentence for each page on what can be done there, under the same keys as its name. When a
 * page gains or loses a function, its sentence has to change in all three languages.
 */
const HELP_DA: PageNames = {
  anmodninger: "Godkend eller afvis folk, der beder om at blive medlem.",
  medlemmer: "Se medlemmerne, giv roller, og udeluk eller udvis.",
  invitationer: "Inviter nye medlemmer på mail eller med et link.",
  moderering: "Bestem om opslag skal godkendes, og hvilke ord der fanges.",
  spam: "Opslag, som medlemmer har meldt som spam.",
  massepost: "Send ét opslag til alle undergrupper på én gang.",
  indstillinger: "Navn, beskrivelse, synlighed, regler og sletning af gruppen.",
  faner: "Vælg hvilke faner gruppen viser, fx gruppechat.",
  undergrupper: "Opret og organisér grupper under denne.",
  statistik: "Medlemmer og aktivitet over tid.",
  bot: "En AI-assistent, der kan svare i gruppen.",
};
const SECTIONS_DA: SectionNames = {
  medlemmer: "Medlemmer",
  indhold: "Indhold",
  gruppen: "Gruppen",
  vaerktoejer: "Værktøjer",
};

/**
 * The keys stay Danish in every language, since they are words of the pages' paths: only the
 * values are translated. Renaming a key therefore concerns routes as well as texts.
 */
const PAGES_EN: PageNames = {
  anmodninger: "Membership requests",
  medlemmer: "Members & roles",
  invitationer: "Invitations",
  moderering: "Content & moderation",
  spam: "Spam reports",
  massepost: "Broadcast post",
  indstillinger: "Group settings",
  faner: "Tabs",
  undergrupper: "Subgroups",
  statistik: "Statistics",
  bot: "Bot",
};
const HELP_EN: PageNames = {
  anmodninger: "Approve or reject people who ask to become members.",
  medlemmer: "See the members, give roles, and ban or expel.",
  invitationer: "Invite new members by e-mail or with a link.",
  moderering: "Decide whether posts need approval, and which words are caught.",
  spam: "Posts that members have reported as spam.",
  massepost: "Send one post to all subgroups at once.",
  indstillinger: "Name, description, visibility, rules and deletion of the group.",
  faner: "Choose which tabs the group shows, e.g. group chat.",
  undergrupper: "Create and organise groups under this one.",
  statistik: "Members and activity over time.",
  bot: "An AI assistant that can answer in the group.",
};
const SECTIONS_EN: SectionNames = {
  medlemmer: "Members",
  indhold: "Content",
  gruppen: "The group",
  vaerktoejer: "Tools",
};

/**
 * Greenlandic, which the catalog offers under `kl`. The order of entries follows the other tables,
 * which makes them easy to compare, but nothing depends on it.
 */
const PAGES_KL: PageNames = {
  anmodninger: "Qinnuteqaatit",
  medlemmer: "Ilaasortat atuuffiilu",
  invitationer: "Qaaqqusissutit",
  moderering: "Imarisaa nakkutilliinerlu",
  spam: "Spam pillugu nalunaarutit",
  massepost: "Allagarsiussaq tamanut",
  indstillinger: "Eqimattap inissiiffii",
  faner: "Quppernerit",
  undergrupper: "Eqimattat ataaniittut",
  statistik: "Kisitsisit",
  bot: "Bot",
};
const HELP_KL: PageNames = {
  anmodninger: "Ilaasortanngorusuttut akuerikkit itigartikkilluunniit.",
  medlemmer: "Ilaasortat takukkit, atuuffinnik tunikkit, asserukkit anisillugilluunniit.",
  invitationer: "Ilaasortassat nutaat e-mailikkut linkikkulluunniit qaaqqukkit.",
  moderering: "Allagarsiussat akuerineqartassanersut oqaatsillu suut nassaarineqartassanersut aalajangikkit.",
  spam: "Allagarsiussat ilaasortat spam-itut nalunaarutigisaat.",
  massepost: "Allagarsiussaq ataaseq eqimattanut ataaniittunut tamanut ataatsikkut nassiuguk.",
  indstillinger: "Eqimattap aqqa, nassuiaataa, takuneqarsinnaanera, malittarisassai peerneqarneralu.",
  faner: "Eqimattap quppernerit suut takutissanerai toqqakkit, s. ass. eqimattap oqaloqatigiiffia.",
  undergrupper: "Eqimattanik ataaniittunik pilersitsigit aaqqissuukkillu.",
  statistik: "Ilaasortat ingerlatallu piffissap ingerlanerani.",
  bot: "AI-mik ikiorti eqimattami akisinnaasoq.",
};
const SECTIONS_KL: SectionNames = {
  medlemmer: "Ilaasortat",
  indhold: "Imarisaa",
  gruppen: "Eqimattaq",
  vaerktoejer: "Sakkut",
};

/** What all pages of a group's administration say. Each page has a catalog of its own beside it. */
export const adminMessages = defineMessages({
  da: {
    administration: "Administration",
    // A function rather than the table itself, so that callers pick the page and the catalog picks
    // the language. The key's type is written out here, while the same functions under `en` and
    // `kl` leave it out.
    adminPage: (key: AdminPageKey) => PAGES_DA[key],
    adminPageHelp: (key: AdminPageKey) => HELP_DA[key],
    adminSection: (key: AdminSectionKey) => SECTIONS_DA[key],
    loading: "Indlæser",
    checkInternet: "Tjek din internetforbindelse og prøv igen.",
    citeRuleOptional: "Henvis til regel (valgfrit)",
    moveUp: "Flyt op",
    moveDown: "Flyt ned",
    done: "Færdig",
    edit: "Rediger",
  },
  en: {
    administration: "Admin",
    // `adminPage("spam")` gives "Spam reports" here, "Spam-anmeldelser" under `da` and "Spam
    // pillugu nalunaarutit" under `kl`.
    adminPage: (key) => PAGES_EN[key],
    adminPageHelp: (key) => HELP_EN[key],
    adminSection: (key) => SECTIONS_EN[key],
    loading: "Loading",
    checkInternet: "Check your internet connection and try again.",
    citeRuleOptional: "Cite a rule (optional)",
    moveUp: "Move up",
    moveDown: "Move down",
    done: "Done",
    edit: "Edit",
  },
  kl: {
    administration: "Aqutsineq",
    adminPage: (key) => PAGES_KL[key],
    adminPageHelp: (key) => HELP_KL[key],
    adminSection: (key) => SECTIONS_KL[key],
    loading: "Aaneqarpoq",
    checkInternet: "Internettimut attaveqarnerit misissoruk, taava misileeqqigit.",
    citeRuleOptional: "Malittarisassamut innersuussigit (namminneq toqqagassaq)",
    moveUp: "Qummut nuuguk",
    moveDown: "Ammut nuuguk",
    done: "Naammassivoq",
    edit: "Aaqqissoruk",
  },
});
