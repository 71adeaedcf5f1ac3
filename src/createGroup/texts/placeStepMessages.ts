/*
 * Gives the place field its placeholder in Danish, English and Greenlandic; each language must
 * have the same key, placePlaceholder.
 */
import { defineMessages } from "@/ui/text/locales";

export const placeStepMessages = defineMessages({
  da: { placePlaceholder: "Søg region, kommune, postnummer eller adresse" },
  en: { placePlaceholder: "Search for a region, municipality, postcode or address" },
  kl: {
    placePlaceholder:
      "Nunap immikkoortuanik, kommunimik, allakkeriviup normuanik imaluunniit adressimik ujarlerit",
  },
});
