/*
 * Holds the texts of the profile editor in Danish, English and Greenlandic, with the same keys in
 * each. Components read them by key through `useT` without knowing the language, so a text added
 * to one belongs in the other two as well.
 */
import { defineMessages } from "@/ui/text/locales";

export const editorMessages = defineMessages({
  da: {
    firstNames: "Fornavn(e)",
    lastNames: "Efternavn(e)",
    realNameHint: "Vi anbefaler at du bruger dit rigtige navn",
    bio: "Bio",
    bioPlaceholder: "Fortæl lidt om dig selv...",
    noLocation: "Ingen",
    saved: "Profilen er gemt.",
  },
  en: {
    firstNames: "First name(s)",
    lastNames: "Last name(s)",
    realNameHint: "We recommend that you use your real name",
    bio: "Bio",
    bioPlaceholder: "Tell people a little about yourself...",
    noLocation: "None",
    saved: "Your profile has been saved.",
  },
  kl: {
    firstNames: "Ateq",
    lastNames: "Kinguliaqut",
    realNameHint: "Atit atorneqartoq atussagit innersuussutigaarput",
    bio: "Imminut pillutit",
    bioPlaceholder: "Imminut pillutit oqaluttuarit...",
    noLocation: "Toqqagaqanngilaq",
    saved: "Profilit toqqorneqarpoq.",
  },
});
