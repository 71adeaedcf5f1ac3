/*
 * Holds the title that the crop screen shows for an avatar.
 */
import { defineMessages } from "@/ui/text/locales";

export const cropMessages = defineMessages({
  da: { avatarTitle: "Tilpas profilbillede" },
  en: { avatarTitle: "Adjust profile picture" },
  kl: { avatarTitle: "Profilip assinga naleqqussaruk" },
});
