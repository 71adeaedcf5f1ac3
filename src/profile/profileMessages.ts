/*
 * Supplies the profile's texts in Danish, English and Greenlandic: the MitID confirmation, the
 * failed save and the search for a location. The entries are plain strings, so nothing is filled
 * in before they are shown. A key added to one language belongs in the other two as well, so that
 * they offer the same set.
 */
import { defineMessages } from "@/ui/text/locales";

export const profileMessages = defineMessages({
  da: {
    mitidVerified: "Din identitet er bekræftet med MitID.",
    aboutKavro: "Om Kavro",
    saveFailed: "Kunne ikke gemme profilen. Prøv igen.",

    location: "Placering",
    search: "Søg",
    searchPlaceholder: "Søg region, kommune eller postnummer…",
    chosen: "Valgt",
    clear: "Ryd",
  },
  en: {
    mitidVerified: "Your identity has been confirmed with MitID.",
    aboutKavro: "About Kavro",
    saveFailed: "Couldn't save your profile. Please try again.",

    location: "Location",
    search: "Search",
    searchPlaceholder: "Search for a region, municipality or postcode…",
    chosen: "Chosen",
    clear: "Clear",
  },
  kl: {
    mitidVerified: "Kinaassutsit MitID atorlugu uppernarsineqarpoq.",
    aboutKavro: "Kavro pillugu",
    saveFailed: "Profilit toqqorneqarsinnaanngilaq. Misileeqqigit.",

    location: "Inissiiffik",
    search: "Ujarlerit",
    searchPlaceholder: "Nunap immikkoortuanik, kommunimik imaluunniit allakkeriviup normuanik ujarlerit…",
    chosen: "Toqqagaq",
    clear: "Peeruk",
  },
});
