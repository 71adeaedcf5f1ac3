import type { MemberRole } from "@/groups/records";
import { defineMessages } from "@/ui/text/locales";

const ROLES = {
  da: { admin: "Admin", moderator: "Moderator", member: "Medlem" },
  en: { admin: "Admin", moderator: "Moderator", member: "Member" },
  kl: { admin: "Aqutsisoq", moderator: "Nakkutilliisoq", member: "Ilaasortaq" },
} as const;

/** The texts of a group's members, as those who run it see them. */
export const memberAdminMessages = defineMessages({
  da: { role: (role: MemberRole) => ROLES.da[role] },
  en: { role: (role) => ROLES.en[role] },
  kl: { role: (role) => ROLES.kl[role] },
});
