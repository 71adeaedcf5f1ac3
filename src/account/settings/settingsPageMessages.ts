import { defineMessages } from "@/ui/text/locales";

/** What the settings pages share: the names of their tabs, and how they load. Each page has a catalog of its own. */
export const settingsPageMessages = defineMessages({
  da: {
    title: "Indstillinger",
    account: "Konto",
    notifications: "Notifikationer",
    appearance: "Udseende",
    privacy: "Privatliv",
    verification: "Verificering",
    loading: "Henter…",
    loadFailed: "Kunne ikke hente oplysningerne. Prøv igen senere.",
  },
  en: {
    title: "Settings",
    account: "Account",
    notifications: "Notifications",
    appearance: "Appearance",
    privacy: "Privacy",
    verification: "Verification",
    loading: "Loading…",
    loadFailed: "Couldn't load the information. Please try again later.",
  },
  kl: {
    title: "Inissiiffiit",
    account: "Konto",
    notifications: "Nalunaarutit",
    appearance: "Isikkua",
    privacy: "Namminermut tunngasut",
    verification: "Uppernarsaaneq",
    loading: "Aaneqarpoq…",
    loadFailed: "Paasissutissat aaneqarsinnaanngillat. Kingusinnerusukkut misileeqqigit.",
  },
});
