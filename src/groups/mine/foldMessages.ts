/*
 * Labels in Danish, English and Greenlandic for the fold button. Each names the group, so that
 * buttons in different rows don't sound alike.
 */
import { defineMessages } from "@/ui/text/locales";

export const foldMessages = defineMessages({
  da: {
    foldIn: (name: string) => `Fold undergrupperne i ${name} ind`,
    foldOut: (name: string) => `Fold undergrupperne i ${name} ud`,
  },
  en: {
    foldIn: (name) => `Collapse the subgroups of ${name}`,
    foldOut: (name) => `Expand the subgroups of ${name}`,
  },
  kl: {
    foldIn: (name) => `${name}: eqimattat ataaniittut matukkit`,
    foldOut: (name) => `${name}: eqimattat ataaniittut takutikkit`,
  },
});
