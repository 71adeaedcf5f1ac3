import { formMessages } from "./formMessages";
import { kindMessages } from "./kindMessages";
import { reviewMessages } from "./reviewMessages";
import { wizardMessages } from "./wizardMessages";

const inLocale = <L extends "da" | "en" | "kl">(locale: L) => ({
  ...formMessages[locale],
  ...kindMessages[locale],
  ...wizardMessages[locale],
  ...reviewMessages[locale],
});

/** All texts of group creation. The tables of kinds, steps and tabs name its entries by their keys. */
export const createGroupMessages = { da: inLocale("da"), en: inLocale("en"), kl: inLocale("kl") };

export type CreateGroupTexts = (typeof createGroupMessages)["da"];

/** The entries that are texts, and not made from arguments. */
export type TextKey = {
  [Key in keyof CreateGroupTexts]: CreateGroupTexts[Key] extends string ? Key : never;
}[keyof CreateGroupTexts];
