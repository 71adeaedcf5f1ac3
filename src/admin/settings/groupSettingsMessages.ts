import { defineMessages } from "@/ui/text/locales";

export const groupSettingsMessages = defineMessages({
  da: { createSubGroup: "Opret undergruppe" },
  en: { createSubGroup: "Create subgroup" },
  kl: { createSubGroup: "Eqimattanik ataaniittunik pilersitsigit" },
});
