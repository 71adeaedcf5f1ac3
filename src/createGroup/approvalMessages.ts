import { defineMessages } from "@/ui/text/locales";

/** Stands alone because the settings of an existing group say it, and load no other text of group creation. */
export const approvalMessages = defineMessages({
  da: { requiresApprovalHelp: "En administrator eller moderator skal godkende nye medlemmer." },
  en: { requiresApprovalHelp: "An administrator or moderator must approve new members." },
  kl: { requiresApprovalHelp: "Ilaasortat nutaat aqutsisumit nakkutilliisumilluunniit akuerineqassapput." },
});
