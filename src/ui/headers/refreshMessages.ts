import { defineMessages } from "@/ui/text/locales";

export const refreshMessages = defineMessages({
  da: { refresh: "Opdater" },
  en: { refresh: "Refresh" },
  kl: { refresh: "Nutarteruk" },
});
