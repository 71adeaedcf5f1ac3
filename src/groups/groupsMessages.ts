import { defineMessages } from "@/ui/text/locales";

/** The texts about groups in lists: the user's own, and the directory. */
export const groupsMessages = defineMessages({
  da: { createNewGroup: "Opret ny gruppe" },
  en: { createNewGroup: "Create new group" },
  kl: { createNewGroup: "Eqimattanik nutaanik pilersitsigit" },
});
