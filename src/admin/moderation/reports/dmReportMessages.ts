/*
 * Holds the wording for the reports about direct messages in Danish, English and Kalaallisut.
 * ReportCard takes its sentences from here, and SpamScreen the tabs, the questions before settling
 * and the error texts. The Danish functions declare the parameter types that the others follow.
 * Names are expected to be ready for display, because nothing here replaces a blank one.
 */
import { defineMessages, klCase } from "@/ui/text/locales";
import type { DmReportStatus } from "../../records";

/**
 * "all" is a tab but not a status of a report. A report's status can still be passed as a tab,
 * which ReportCard does for its chip.
 */
export type ReportTab = DmReportStatus | "all";
/**
 * Asks for a word for each tab, so a new status fails the type check until the three languages
 * have one.
 */
type TabNames = Record<ReportTab, string>;

/**
 * The keys are the values of the records, and the order of the tabs isn't taken from here.
 */
const STATUSES: Record<"da" | "en" | "kl", TabNames> = {
  da: { pending: "Afventer", handled: "Behandlet", dismissed: "Afvist", all: "Alle" },
  en: { pending: "Pending", handled: "Handled", dismissed: "Dismissed", all: "All" },
  kl: {
    pending: "Utaqqineqarpoq",
    handled: "Suliarineqarsimavoq",
    dismissed: "Itigartinneqarsimavoq",
    all: "Tamaasa",
  },
};

/** The texts of the page on which moderators see who was reported for their direct messages. */
export const dmReportMessages = defineMessages({
  da: {
    spamStatus: (tab: ReportTab) => STATUSES.da[tab],
    // Takes the finished label, so the count can follow any tab's name. A zero would be written as
    // "(0)"; SpamScreen avoids that by not calling it.
    withCount: (label: string, count: number) => `${label} (${count})`,
    reportsLoadFailed: "Anmeldelserne kunne ikke hentes. Prøv igen.",
    noReportsYet: "Ingen spam-anmeldelser endnu",
    loadMore: "Hent flere",

    // The reporter comes first and the reported person second. Both are strings, so swapping them
    // would pass the type check and accuse the wrong one.
    reported: (reporter: string, reported: string) => `${reporter} anmeldte ${reported}`,
    // The time is a finished label such as "2 h ago", not a date.
    reportedAgo: (time: string) => `Anmeldt ${time}`,
    // The name is the reported person's, whose messages are the ones shown, and not the
    // reporter's.
    onlyTheirMessages: (name: string) =>
      `Du ser kun de beskeder, ${name} har sendt — resten af samtalen er privat.`,
    handledBy: (name: string) => `Behandlet af ${name}`,

    markHandled: "Markér som behandlet",
    markHandledTitle: "Markér som behandlet?",
    markConfirm: "Markér",
    noteHandled: "Valgfri note om, hvad der blev gjort",
    dismissReport: "Afvis anmeldelse",
    dismissTitle: "Afvis anmeldelse?",
    dismissConfirm: "Afvis",
    noteDismissed: "Valgfri note om, hvorfor anmeldelsen afvises",
    updateFailed: "Anmeldelsen kunne ikke opdateres. Prøv igen.",
    seeMember: "Se medlem",
    // Names the member and the page for screen readers, where the visible "Se medlem" would sound
    // the same on each card.
    seeMemberA11y: (name: string) => `Se ${name} i Medlemmer og roller`,
  },
  en: {
    spamStatus: (tab) => STATUSES.en[tab],
    withCount: (label, count) => `${label} (${count})`,
    reportsLoadFailed: "Couldn't load the reports. Please try again.",
    noReportsYet: "No spam reports yet",
    loadMore: "Load more",

    reported: (reporter, reported) => `${reporter} reported ${reported}`,
    reportedAgo: (time) => `Reported ${time}`,
    onlyTheirMessages: (name) =>
      `You only see the messages ${name} sent — the rest of the conversation is private.`,
    handledBy: (name) => `Handled by ${name}`,

    markHandled: "Mark as handled",
    markHandledTitle: "Mark as handled?",
    markConfirm: "Mark",
    noteHandled: "Optional note on what was done",
    dismissReport: "Dismiss report",
    dismissTitle: "Dismiss report?",
    dismissConfirm: "Dismiss",
    noteDismissed: "Optional note on why the report is dismissed",
    updateFailed: "Couldn't update the report. Please try again.",
    seeMember: "See member",
    seeMemberA11y: (name) => `See ${name} in Members and roles`,
  },
  kl: {
    spamStatus: (tab) => STATUSES.kl[tab],
    withCount: (label, count) => `${label} (${count})`,
    reportsLoadFailed: "Nalunaarutit aaneqarsinnaanngillat. Misileeqqigit.",
    noReportsYet: "Suli spam pillugu nalunaaruteqanngilaq",
    loadMore: "Amerlanerit aakkit",

    // Only the reporter, who is the subject here, gets an ending through klCase; the reported name
    // goes in unchanged.
    reported: (reporter, reported) => `${klCase(reporter, "-p", "-ip")} ${reported} nalunaarutigaa`,
    reportedAgo: (time) => `Nalunaarutigineqarpoq ${time}`,
    // The name is the one who sent the messages, so it takes the same pair of endings as the
    // reporter above.
    onlyTheirMessages: (name) =>
      `Oqariartuutit ${klCase(name, "-p", "-ip")} nassiussimasai kisiisa takuatit — oqaloqatigiinnerup sinnera allanut matoqqavoq.`,
    // Uses other endings than the two sentences above, because this one is in the passive and the
    // name is the one it was done by.
    handledBy: (name) => `${klCase(name, "-mit", "-imit")} suliarineqarpoq.`,

    markHandled: "Suliarineqartutut nalunaaqutseruk",
    markHandledTitle: "Suliarineqartutut nalunaaqutserniarpiuk?",
    markConfirm: "Nalunaaqutseruk",
    noteHandled: "Qanoq iliortoqarsimanera pillugu oqaaseqaat (namminneq toqqagassaq)",
    dismissReport: "Nalunaarut itigartiguk",
    dismissTitle: "Nalunaarut itigartinniarpiuk?",
    dismissConfirm: "Itigartiguk",
    noteDismissed: "Nalunaarutip sooq itigartinneqarnera pillugu oqaaseqaat (namminneq toqqagassaq)",
    updateFailed: "Nalunaarut nutarterneqarsinnaanngilaq. Misileeqqigit.",
    seeMember: "Ilaasortaq takuuk",
    // The name needs no ending in this sentence and is put in as it is.
    seeMemberA11y: (name) => `${name} Ilaasortat atuuffiillu allassimaffiini takuuk`,
  },
});
