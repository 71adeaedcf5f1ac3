/*
 * Holds the Danish, English and Greenlandic wording for listing and making sub-groups, with the
 * same keys in each language. Fixed texts are plain strings, and the heading with a number in it
 * is a function of that number.
 */
import { defineMessages } from "@/ui/text/locales";

/** The texts of the pages on which a group's sub-groups are listed and made. */
export const subGroupMessages = defineMessages({
  da: {
    create: "Opret",
    // The parameter's type is written out here only; the other two languages get it by inference.
    // For 3 this gives "Undergrupper (3)".
    subGroupsCount: (n: number) => `Undergrupper (${n})`,
    noSubGroupsYet: "Ingen undergrupper endnu. Opret en for at organisere gruppen.",
    subGroupsLoadFailed: "Undergrupperne kunne ikke hentes.",
    name: "Navn",
    subGroupNamePlaceholder: "F.eks. Herresenior, Udvalg A...",
    descriptionOptional: "Beskrivelse (valgfri)",
    createSubGroupFailed: "Kunne ikke oprette undergruppe. Prøv igen.",
  },
  en: {
    create: "Create",
    // The number stands in brackets after the plural, so no separate singular is needed: 1 gives
    // "Subgroups (1)".
    subGroupsCount: (n) => `Subgroups (${n})`,
    noSubGroupsYet: "No subgroups yet. Create one to organise the group.",
    subGroupsLoadFailed: "Couldn't load the subgroups.",
    name: "Name",
    subGroupNamePlaceholder: "E.g. Senior team, Committee A...",
    descriptionOptional: "Description (optional)",
    createSubGroupFailed: "Couldn't create the subgroup. Try again.",
  },
  kl: {
    create: "Pilersitsigit",
    subGroupsCount: (n) => `Eqimattat ataaniittut (${n})`,
    noSubGroupsYet:
      "Suli eqimattanik ataaniittoqanngilaq. Eqimattat aaqqissuunniarlugit ataaniittunik pilersitsigit.",
    subGroupsLoadFailed: "Eqimattat ataaniittut aaneqarsinnaanngillat.",
    name: "Aqqat",
    subGroupNamePlaceholder: "S. ass. angutit utoqqaat, ataatsimiititaliaq A...",
    descriptionOptional: "Nassuiaat (namminneq toqqagassaq)",
    createSubGroupFailed: "Eqimattat ataaniittut pilersinneqarsinnaanngillat. Misileeqqigit.",
  },
});
