/*
 * Maps the identifiers used in the model to keys of the text catalog, so that a screen can look up
 * t[key] in whichever language is in use. The tables hold keys and no wording. Being records over
 * the full unions, they stop compiling when a kind, step or tab is added without its texts. The
 * privacy levels are a list instead, which has an order but no such check.
 */
import type { ToggleableTab } from "@/admin/settings/tabs/toggleableTabs";
import type { PrivacyLevel } from "@/groups/records";
import type { TextKey } from "../texts/createGroupMessages";
import type { Kind } from "./groupKinds";
import type { StepId, Topic } from "./wizardSteps";

/** Which texts belong to the kinds, steps, tabs and privacy levels. */

interface KindTextKeys {
  label: TextKey;
  examples: TextKey;
  /** Examples of a name and a description, as the placeholders of their fields. */
  name: TextKey;
  about: TextKey;
  /** What the tips stand under. */
  head: TextKey;
  /**
   * Not every topic has a tip, so a lookup may give undefined. "type", "name" and "review" have
   * none for any kind.
   */
  tips: Partial<Record<Topic, TextKey>>;
}

/**
 * Builds the keys from the name of the kind: "Lokal" gives "kindLokal" and, for the chat tip,
 * "kindLokalTipChat". The parameter is a union of literals and not a string, which lets the
 * compiler check every built key against TextKey. The capital letter is part of the keys.
 */
function keysOf(kind: "Venner" | "Forening" | "Interesse" | "Begivenhed" | "Lokal"): KindTextKeys {
  return {
    label: `kind${kind}`,
    examples: `kind${kind}Examples`,
    name: `kind${kind}Name`,
    about: `kind${kind}About`,
    head: `kind${kind}Head`,
    tips: {
      privacy: `kind${kind}TipPrivacy`,
      location: `kind${kind}TipLocation`,
      chat: `kind${kind}TipChat`,
      subGroup: `kind${kind}TipSubGroup`,
      tabs: `kind${kind}TipTabs`,
      rules: `kind${kind}TipRules`,
      invite: `kind${kind}TipInvite`,
    },
  };
}

/**
 * "andet" is written out because it doesn't fit the pattern: it borrows the general placeholders
 * for name and description, and has tips for two topics only.
 */
export const KIND_TEXT: Record<Kind, KindTextKeys> = {
  venner: keysOf("Venner"),
  forening: keysOf("Forening"),
  interesse: keysOf("Interesse"),
  begivenhed: keysOf("Begivenhed"),
  lokal: keysOf("Lokal"),
  andet: {
    label: "kindAndet",
    examples: "kindAndetExamples",
    name: "groupNamePlaceholder",
    about: "aboutPlaceholder",
    head: "kindAndetHead",
    tips: { privacy: "kindAndetTipPrivacy", invite: "kindAndetTipInvite" },
  },
};

/**
 * Goes by step, not by topic: "features" asks one question for chat, sub-groups and tabs together.
 */
export const STEP_TEXT: Record<StepId, TextKey> = {
  type: "stepTypeQuestion",
  name: "stepNameQuestion",
  privacy: "stepPrivacyQuestion",
  location: "stepLocationQuestion",
  features: "stepFeaturesQuestion",
  rules: "stepRulesQuestion",
  review: "stepReviewQuestion",
  invite: "stepInviteQuestion",
};

export const TAB_TEXT: Record<ToggleableTab, TextKey> = {
  begivenheder: "tabEvents",
  medlemmer: "tabMembers",
  medier: "tabMedia",
  dokumenter: "tabDocuments",
  undergrupper: "tabSubGroups",
};

/**
 * privacyText finds the labels of private and secret groups here by value, so a level without an
 * entry would be summed up as an empty text.
 */
export const PRIVACY_OPTIONS: readonly { value: PrivacyLevel; label: TextKey; description: TextKey }[] = [
  { value: "public_group", label: "privacyPublic", description: "privacyPublicDescription" },
  { value: "private_group", label: "privacyPrivate", description: "privacyPrivateDescription" },
  { value: "secret_group", label: "privacySecret", description: "privacySecretDescription" },
];
