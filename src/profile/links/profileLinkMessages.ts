/*
 * Holds the texts of the link list and the link editor in Danish, English and Greenlandic, under
 * the same keys in each. Texts that contain a number are functions of it, the rest plain strings.
 * The editor looks up invalid, missing and tooLong by what linkProblem returns, so these names
 * must stay equal to the values of LinkProblem.
 */
import { defineMessages } from "@/ui/text/locales";

/**
 * Serves both the placeholder and the text for an invalid address, so the two show the same
 * example. The Greenlandic texts use the Danish one.
 */
const SAMPLE = { da: "eksempel.dk", en: "example.com" } as const;

export const profileLinkMessages = defineMessages({
  da: {
    heading: "Links",
    // Here n is the highest number of links allowed. In urlOf, labelOf and remove it is a row's
    // place counted from 1.
    intro: (n: number) => `Op til ${n} links til steder, hvor man også kan finde dig.`,
    urlOf: (n: number) => `Adresse på link ${n}`,
    labelOf: (n: number) => `Titel på link ${n}`,
    urlPlaceholder: SAMPLE.da,
    labelPlaceholder: "Titel (valgfri)",
    add: "+ Tilføj link",
    remove: (n: number) => `Fjern link ${n}`,
    invalid: `Skriv en webadresse, fx ${SAMPLE.da}.`,
    missing: "Skriv adressen til linket.",
    tooLong: "Adressen er for lang.",
  },
  en: {
    heading: "Links",
    intro: (n) => `Up to ${n} links to places where people can also find you.`,
    urlOf: (n) => `Address of link ${n}`,
    labelOf: (n) => `Title of link ${n}`,
    urlPlaceholder: SAMPLE.en,
    labelPlaceholder: "Title (optional)",
    add: "+ Add link",
    remove: (n) => `Remove link ${n}`,
    invalid: `Enter a web address, e.g. ${SAMPLE.en}.`,
    missing: "Enter the link's address.",
    tooLong: "The address is too long.",
  },
  kl: {
    heading: "Linkit",
    intro: (n) => `Linkit ${n} tikillugit: allani aamma nassaarineqarsinnaavutit.`,
    urlOf: (n) => `Linkip ${n}-p najugaa`,
    labelOf: (n) => `Linkip ${n}-p qulequtaa`,
    urlPlaceholder: SAMPLE.da,
    labelPlaceholder: "Qulequtaq (namminneq toqqagassaq)",
    add: "+ Linkimik ilanngussigit",
    remove: (n) => `Linki ${n} peeruk`,
    invalid: `Nittartakkap najugaa allaguk, soorlu ${SAMPLE.da}.`,
    missing: "Linkip najugaa allaguk.",
    tooLong: "Najugaq takivallaarpoq.",
  },
});
