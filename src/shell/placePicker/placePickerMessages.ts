/*
 * Holds the place picker's texts in Danish, English and Greenlandic, each under the same six keys.
 */
import { defineMessages } from "@/ui/text/locales";

/**
 * A text that is added or renamed here has to change in all three languages. `usePlaceText` reads
 * `pinSet` in whichever is in use, for a pin that has no address.
 */
export const placePickerMessages = defineMessages({
  da: {
    place: "Placering",
    placeHelp:
      "Vælg et område eller en adresse, eller klik på kortet for at sætte en nål. Vises på gruppens side og på kortet over grupper.",
    pinSet: "Nålen er sat",
    label: "Nål på kortet",
    set: "Sat",
    none: "Ingen",
  },
  en: {
    place: "Location",
    placeHelp:
      "Choose an area or an address, or click the map to place a pin. Shown on the group's page and on the group map.",
    pinSet: "The pin is set",
    label: "Pin on the map",
    set: "Set",
    none: "None",
  },
  kl: {
    place: "Inissiiffik",
    placeHelp:
      "Sumiiffik imaluunniit adresse toqqaruk, imaluunniit nalunaarut inissiumallugu nunap assingata qaavanut klikkit. Eqimattat qupperneranni nunallu assingani takutinneqassaaq.",
    pinSet: "Nalunaarut inissinneqarpoq",
    label: "Nalunaarut nunap assingani",
    set: "Inissinneqarpoq",
    none: "Soqanngilaq",
  },
});
