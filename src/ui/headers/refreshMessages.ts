/*
 * The refresh button's accessible name in each language.
 */
import { defineMessages } from "@/ui/text/locales";

export const refreshMessages = defineMessages({
  da: { refresh: "Opdatér" },
  en: { refresh: "Refresh" },
  kl: { refresh: "Nutarteruk" },
});
