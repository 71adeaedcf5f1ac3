/*
 * Gives the pages for administering a group's members their wording in Danish, English and
 * Greenlandic. Each language starts from the shared memberAdminMessages and adds its own entries
 * after the spread, so an entry here wins over a shared one of the same name. Fixed wording is a
 * plain string; wording that depends on a name, a date or a choice is a function the page calls
 * while rendering. The section and sanction entries look their answer up in the tables above the
 * export, one table per language. The limits in daysRange are plain text that repeats the check of
 * banDays in sanctions.ts, so the two have to change together.
 */
import { listNames } from "@/groups/listNames";
import { defineMessages } from "@/ui/text/locales";
import { memberAdminMessages } from "./memberAdminMessages";
import type { MemberSection } from "./memberFacts";
import type { Sanction } from "./sanctions";

/**
 * One sanction in one language, with the member's name already filled in.
 */
interface SanctionTexts {
  /**
   * Says in full what is about to happen, such as "Ban permanently".
   */
  title: string;
  /** What it means for the member. */
  text: string;
  /**
   * The short form of the title for the step that carries it out: "Ban" where the title is "Ban
   * permanently".
   */
  confirm: string;
}
/**
 * Keyed by the words in SANCTIONS, so a sanction added there doesn't compile until all three
 * languages describe it.
 */
type Sanctions = Record<Sanction, SanctionTexts>;
/**
 * A Record for the same reason: a section without a heading in some language is a type error
 * rather than a blank heading.
 */
type SectionNames = Record<MemberSection, string>;

/**
 * Kept outside the messages so that the section entry of each language is a plain lookup by key.
 */
const SECTIONS_DA: SectionNames = {
  active: "Medlemmer",
  waiting: "Inviterede og anmodninger",
  removed: "Udelukkede og bortviste",
};
const SECTIONS_EN: SectionNames = {
  active: "Members",
  waiting: "Invitations and requests",
  removed: "Banned and expelled",
};
const SECTIONS_KL: SectionNames = {
  active: "Ilaasortat",
  waiting: "Qaaqquneqartut qinnuteqartullu",
  removed: "Mattussaasut peersinneqartullu",
};

/**
 * A function because the name stands inside the sentences. It builds all three sanctions on each
 * call and leaves the choice to the caller: for "Mette", the text of bortvis begins "Mette fjernes
 * fra gruppen". The name goes in as given, so a fallback for somebody without one has to be chosen
 * before the call.
 */
const sanctionsDa = (name: string): Sanctions => ({
  suspender: {
    title: "Suspender midlertidigt",
    text: `${name} kan ikke skrive, kommentere eller reagere i gruppen i et antal dage, men er stadig medlem og kan læse med. Suspensionen ophører automatisk.`,
    confirm: "Suspender",
  },
  bortvis: {
    title: "Bortvis medlem",
    text: `${name} fjernes fra gruppen, men kan anmode om at blive optaget igen.`,
    confirm: "Bortvis",
  },
  udeluk: {
    title: "Udeluk permanent",
    text: `${name} udelukkes permanent fra gruppen og kan ikke genoptages.`,
    confirm: "Udeluk",
  },
});
/**
 * The keys stay the Danish words in every language, since they are the Sanction values that also
 * stand in the paths. Only the values are translated.
 */
const sanctionsEn = (name: string): Sanctions => ({
  suspender: {
    title: "Suspend temporarily",
    text: `${name} won't be able to post, comment or react in the group for a number of days, but stays a member and can read along. The suspension ends automatically.`,
    confirm: "Suspend",
  },
  bortvis: {
    title: "Expel member",
    text: `${name} will be removed from the group, but can ask to join again.`,
    confirm: "Expel",
  },
  udeluk: {
    title: "Ban permanently",
    text: `${name} will be banned from the group permanently and can't rejoin.`,
    confirm: "Ban",
  },
});
/**
 * The name opens each sentence and takes no ending, so any name fits without being inflected.
 */
const sanctionsKl = (name: string): Sanctions => ({
  suspender: {
    title: "Utaqqiisaagallartumik tunuartiguk",
    text: `${name} ulluni aalajangersimasuni eqimattami allasinnaanngilaq, oqaaseqarsinnaanngilaq qisuariarsinnaanngilarlu, ilaasortaagaluarpoq atuarsinnaallunilu. Tunuartitaanera nammineq atorunnaassaaq.`,
    confirm: "Tunuartiguk",
  },
  bortvis: {
    title: "Ilaasortaq peersiguk",
    text: `${name} eqimattanit peerneqassaaq, ilanngunneqaqqinnissamulli qinnuteqarsinnaavoq.`,
    confirm: "Peersiguk",
  },
  udeluk: {
    title: "Atajuartumik asseruk",
    text: `${name} eqimattanit atajuartumik asserneqassaaq, ilanngunneqaqqissinnaanngilarlu.`,
    confirm: "Asseruk",
  },
});

/** The texts of the pages on which moderators find, promote and remove members. */
export const memberPageMessages = defineMessages({
  da: {
    ...memberAdminMessages.da,
    bot: "Bot",
    statusInvited: "Inviteret",
    statusPending: "Afventer godkendelse",
    statusExpelled: "Bortvist",
    statusSuspended: "Suspenderet",
    statusBanned: "Udelukket",

    searchMembers: "Søg efter medlemmer...",
    // Takes the section as an argument, so a page can pass on the one it shows: "waiting" gives
    // "Inviterede og anmodninger".
    section: (section: MemberSection) => SECTIONS_DA[section],
    membersLoadFailed: "Medlemmerne kunne ikke hentes.",
    showMoreForRest: "Vis flere for at se resten af listen.",
    noMembersYet: "Ingen medlemmer endnu.",
    noMembersMatch: "Ingen medlemmer matcher søgningen.",
    // The date comes as finished text, so the caller has to format it in the language of the page
    // first.
    bannedUntil: (date: string) => `Til ${date}`,

    opensProfile: "Åbner profilen",
    status: "Status",
    until: "Til",
    reason: "Begrundelse",
    roleHeading: "Rolle",
    makeAdminTitle: (name: string) => `Gør ${name} til admin?`,
    makeAdminBody: "Admins kan ændre gruppens indstillinger og medlemmernes roller.",
    makeAdmin: "Gør til admin",
    roleFailed: "Rollen blev ikke ændret. Prøv igen.",
    actions: "Handlinger",
    liftSuspension: "Ophæv suspension",
    // Also promises that the member is told, so the wording depends on what lifting a suspension
    // does, not just on this page.
    liftSuspensionBody: (name: string) =>
      `${name} kan skrive i gruppen igen med det samme og får besked om det.`,
    lift: "Ophæv",
    tempBan: "Suspender midlertidigt",
    expel: "Bortvis",
    banPermanently: "Udeluk permanent",
    actionFailed: "Handlingen kunne ikke gennemføres. Prøv igen.",

    // Gives title, text and confirm together, so the three can't come from different sanctions.
    // With "bortvis" and "Mette", confirm is "Bortvis" and the text names Mette.
    sanction: (sanction: Sanction, name: string) => sanctionsDa(name)[sanction],
    numberOfDays: "Antal dage",
    daysRange: "Et tal fra 1 til 365.",
    reasonPlaceholder: "Skriv en begrundelse...",
    // For a removal that reaches other groups as well. listNames gets the joining word because
    // that differs by language. The sentence makes sense only with at least one group, so an empty
    // list should not get here.
    removalAlso: (name: string, groups: readonly string[]) =>
      `${name} fjernes også fra ${listNames(groups, "og")}.`,
    // For when it isn't known which other groups are affected. That is kept apart from knowing
    // that there are none, where saying nothing would be right.
    removalUnknown: (name: string) => `Vi kunne ikke se, om ${name} også fjernes fra undergrupper.`,
  },
  en: {
    ...memberAdminMessages.en,
    bot: "Bot",
    statusInvited: "Invited",
    statusPending: "Awaiting approval",
    statusExpelled: "Expelled",
    statusSuspended: "Suspended",
    statusBanned: "Banned",

    searchMembers: "Search members...",
    // The parameter types are written out in the Danish entries only; here and in the Greenlandic
    // ones they are left to inference.
    section: (section) => SECTIONS_EN[section],
    membersLoadFailed: "Couldn't load the members.",
    showMoreForRest: "Show more to see the rest of the list.",
    noMembersYet: "No members yet.",
    noMembersMatch: "No members match your search.",
    bannedUntil: (date) => `Until ${date}`,

    opensProfile: "Opens the profile",
    status: "Status",
    until: "Until",
    reason: "Reason",
    roleHeading: "Role",
    makeAdminTitle: (name) => `Make ${name} an admin?`,
    makeAdminBody: "Admins can change the group's settings and the members' roles.",
    makeAdmin: "Make admin",
    roleFailed: "The role wasn't changed. Please try again.",
    actions: "Actions",
    liftSuspension: "Lift suspension",
    liftSuspensionBody: (name) => `${name} can post in the group again right away, and is told so.`,
    lift: "Lift",
    tempBan: "Suspend temporarily",
    expel: "Expel",
    banPermanently: "Ban permanently",
    actionFailed: "Couldn't complete the action. Please try again.",

    sanction: (sanction, name) => sanctionsEn(name)[sanction],
    numberOfDays: "Number of days",
    daysRange: "A number from 1 to 365.",
    reasonPlaceholder: "Write a reason...",
    removalAlso: (name, groups) => `${name} will also be removed from ${listNames(groups, "and")}.`,
    removalUnknown: (name) => `We could not check whether ${name} will also be removed from subgroups.`,
  },
  kl: {
    ...memberAdminMessages.kl,
    bot: "Botti",
    statusInvited: "Qaaqquneqarpoq",
    statusPending: "Akuerineqarnissaa utaqqineqarpoq",
    statusExpelled: "Peersinneqarpoq",
    statusSuspended: "Tunuartinneqarpoq",
    statusBanned: "Asserneqarpoq",

    searchMembers: "Ilaasortanik ujaasigit...",
    section: (section) => SECTIONS_KL[section],
    membersLoadFailed: "Ilaasortat aaneqarsinnaanngillat.",
    showMoreForRest: "Allattorsimaffiup sinnera takuniarlugu amerlanerit takutikkit.",
    noMembersYet: "Suli ilaasortaqanngilaq.",
    noMembersMatch: "Ujaasinermut ilaasortat naapertuutinngillat.",
    // The ending is joined to the date with a hyphen, where Danish and English put a word before
    // it. Text added after the date by a caller would therefore separate the two.
    bannedUntil: (date) => `${date}-mut`,

    opensProfile: "Profili ammarpaa",
    status: "Killiffik",
    until: "Tikillugu",
    reason: "Peqqutaasoq",
    roleHeading: "Atuuffik",
    makeAdminTitle: (name) => `${name} aqutsisunngortinniarpiuk?`,
    makeAdminBody:
      "Aqutsisut eqimattap nalunaarsuiffii inissiiffii ilaasortallu atuuffii allanngortissinnaavaat.",
    makeAdmin: "Aqutsisunngortiguk",
    roleFailed: "Atuuffik allanngortinneqanngilaq. Misileeqqigit.",
    actions: "Iliuutsit",
    liftSuspension: "Tunuartitaanera atorunnaarsiguk",
    liftSuspensionBody: (name) =>
      `${name} eqimattami erniinnaq allaqqissinnaalissaaq, tamannalu ilisimatitsissutigineqassaaq.`,
    lift: "Atorunnaarsiguk",
    tempBan: "Utaqqiisaagallartumik tunuartiguk",
    expel: "Peersiguk",
    banPermanently: "Attuuttuartussamik asseruk",
    actionFailed: "Iliuuseq naammassineqarsinnaanngilaq. Misileeqqigit.",

    sanction: (sanction, name) => sanctionsKl(name)[sanction],
    numberOfDays: "Ullut amerlassusii",
    daysRange: "Kisitsisit 1-imit 365-imut.",
    reasonPlaceholder: "Peqqutaasoq allaguk...",
    // The groups come last, after a colon, so their names can stand as they are instead of being
    // inflected within the sentence.
    removalAlso: (name, groups) => `${name} ukunannga aamma peerneqassaaq: ${listNames(groups, "aamma")}.`,
    removalUnknown: (name) =>
      `${name} eqimattanit ataaniittunit aamma peerneqassanersoq takusinnaanngilarput.`,
  },
});
