/*
 * Holds what is said, in three languages, when a group's visibility is changed. Each language has
 * a table with one warning per level, which `privacyWarning` looks up. A public group that is only
 * for members of the one above needs another sentence, because the usual one promises access to
 * everyone; `useWhoSwitch` chooses between the two.
 */
import type { PrivacyLevel } from "@/groups/records";
import { klCase } from "@/ui/text/greenlandicEndings";
import { defineMessages } from "@/ui/text/locales";

/**
 * Keyed by level, so a new level fails to compile until each language has a warning for it.
 */
type Warnings = Record<PrivacyLevel, string>;

const WARNINGS_DA: Warnings = {
  public_group: "Gruppen bliver offentlig. Alle kan nu se og deltage i gruppen uden godkendelse.",
  private_group:
    "Gruppen bliver privat. Nye medlemmer kræver godkendelse, men gruppen er stadig synlig i gruppelisten.",
  secret_group:
    "Gruppen bliver skjult. Den vises ikke i søgning og forslag. Kun dem med linket kan finde den.",
};
const WARNINGS_EN: Warnings = {
  public_group: "The group becomes public. Everyone can now see and join the group without approval.",
  private_group:
    "The group becomes private. New members need approval, but the group is still visible in the list of groups.",
  secret_group:
    "The group becomes hidden. It isn't shown in search and suggestions. Only those with the link can find it.",
};
const WARNINGS_KL: Warnings = {
  public_group:
    "Eqimattat tamanut ammassapput. Kikkut tamarmik massakkut eqimattat takusinnaavaat akuerineqaqqaaratillu peqataasinnaallutik.",
  private_group:
    "Eqimattat matoqqalissapput. Ilaasortat nutaat akuerineqartassapput, eqimattalli suli eqimattat allattorsimaffianni takuneqarsinnaapput.",
  secret_group:
    "Eqimattat isertorneqalissapput. Ujaasinermi siunnersuutinilu takutinneqassanngillat. Linkimik pigisallit kisimik nassaarisinnaavaat.",
};

/** What is said wherever somebody chooses who may find a group. `groupsMessages` has the names of the levels. */
export const groupPrivacyMessages = defineMessages({
  da: {
    visibility: "Synlighed",
    changePrivacy: "Skift synlighed",
    privacyWarning: (level: PrivacyLevel) => WARNINGS_DA[level],
    // Meant for public_group together with members_only. With null it reads "for medlemmer af
    // overgruppen".
    privacyWarningPublicMembersOnly: (parent: string | null) =>
      `Gruppen bliver offentlig for medlemmer af ${parent ?? "overgruppen"}. De kan nu se og deltage i gruppen uden godkendelse.`,
  },
  en: {
    visibility: "Visibility",
    changePrivacy: "Change visibility",
    privacyWarning: (level) => WARNINGS_EN[level],
    // The caller has to check the audience first, as the text takes it for granted.
    privacyWarningPublicMembersOnly: (parent) =>
      `The group becomes public for members of ${parent ?? "the parent group"}. They can now see and join the group without approval.`,
  },
  kl: {
    visibility: "Takuneqarsinnaanera",
    changePrivacy: "Takuneqarsinnaanera allanngortiguk",
    privacyWarning: (level) => WARNINGS_KL[level],
    // The fallback is passed in without its ending and gets it from `klCase`, just as a real name
    // does. It starts with a small letter because it stands inside the sentence, unlike the one in
    // `klInParent`, which opens a label.
    privacyWarningPublicMembersOnly: (parent) =>
      `Eqimattat ${klCase(parent ?? "eqimattat pingaarnerit", "-mi", "-imi")} ilaasortanut ammassapput. Taakku massakkut eqimattat takusinnaavaat akuerineqaqqaaratillu peqataasinnaallutik.`,
  },
});
