import { defineMessages } from "@/ui/text/locales";

/** The few facts about a person that stand wherever people are listed. */
export const profileCardMessages = defineMessages({
  da: { memberSince: (month: string) => `Medlem siden ${month}` },
  en: { memberSince: (month) => `Member since ${month}` },
  kl: { memberSince: (month) => `Ilaasortaalerpoq ${month}` },
});
