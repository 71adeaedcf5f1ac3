import { defineMessages } from "@/ui/text/locales";

export const groupsMessages = defineMessages({
  da: { createNewGroup: "Opret ny gruppe" },
  en: { createNewGroup: "Create new group" },
  kl: { createNewGroup: "Eqimattanik nutaanik pilersitsigit" },
});
