/*
 * Supplies the role names, the membership line and the MitID label in Danish, English and
 * Greenlandic.
 */
import { defineMessages } from "@/ui/text/locales";

/** The few facts about a person that stand wherever people are listed. */
export const profileCardMessages = defineMessages({
  da: {
    roleAdmin: "Admin",
    roleModerator: "Moderator",
    // The month arrives as finished text: "maj 2024" gives "Medlem siden maj 2024".
    memberSince: (month: string) => `Medlem siden ${month}`,
    verifiedWithMitid: "Verificeret med MitID",
  },
  en: {
    roleAdmin: "Admin",
    roleModerator: "Moderator",
    memberSince: (month) => `Member since ${month}`,
    verifiedWithMitid: "Verified with MitID",
  },
  kl: {
    roleAdmin: "Aqutsisoq",
    roleModerator: "Nakkutilliisoq",
    memberSince: (month) => `Ilaasortaalerpoq ${month}`,
    verifiedWithMitid: "MitID atorlugu uppernarsineqarpoq",
  },
});
