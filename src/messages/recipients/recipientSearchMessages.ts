/*
 * Puts the reason for a failed search into words: the message takes a SearchFailure and looks up
 * its text in the table of the language.
 */
import { defineMessages } from "@/ui/text/locales";

/** Why nobody was found. */
export type SearchFailure = "offline" | "kavro" | "noAccess" | "signedOut";

/**
 * Each language needs a text for each SearchFailure: the lookups below have no fallback, and a
 * missing one would give undefined.
 */
const FAILED = {
  da: {
    offline: "Ingen internetforbindelse",
    kavro: "Der er en fejl på Kavro, beklager. Prøv venligst igen senere.",
    noAccess: "Du har ikke længere adgang til gruppen.",
    signedOut: "Du er logget ud af Kavro",
  },
  en: {
    offline: "No internet connection",
    kavro: "Something went wrong on Kavro, sorry. Please try again later.",
    noAccess: "You no longer have access to the group.",
    signedOut: "You're signed out of Kavro",
  },
  kl: {
    offline: "Internettimut attaveqanngilaq",
    kavro: "Kavro ajutoorpoq, utoqqatserpugut. Kingusinnerusukkut misileeqqigit.",
    noAccess: "Eqimattanut isersinnaajunnaarputit.",
    signedOut: "Kavro-mit anisinneqarputit",
  },
} as const;

/**
 * The parameter's type is written once, in the Danish entry; the others leave theirs to be
 * inferred.
 */
export const recipientSearchMessages = defineMessages({
  da: { failed: (failure: SearchFailure) => FAILED.da[failure] },
  en: { failed: (failure) => FAILED.en[failure] },
  kl: { failed: (failure) => FAILED.kl[failure] },
});
