/*
 * Holds the Danish, English and Greenlandic texts for handling requests and attendees. Texts with
 * a number or a name in them are functions, so each language can put the value where its grammar
 * wants it. The parameter types are written out in the Danish entry, and the other two leave them
 * out.
 */
import { defineMessages } from "@/ui/text/locales";

/** How organisers handle an event that people come to by invitation. */
export const inviteOnlyMessages = defineMessages({
  da: {
    // The number stands there for zero too: "Anmodninger (0)".
    requestsTab: (n: number) => `Anmodninger (${n})`,
    decline: "Afvis",
    declining: "Afviser...",
    // One request is named without its number; any other count takes the plural, so 3 gives "Afvis
    // 3 anmodninger".
    declineTitle: (n: number) => (n === 1 ? "Afvis anmodningen" : `Afvis ${n} anmodninger`),
    declineMessage: "Besked (valgfri)",
    declineMessageHelp: "Beskeden sendes fra ”arrangørerne”, ikke fra dig.",
    // The numbers are put in as they are, without grouping: 12 of 200 reads "12/200 tegn".
    charCount: (length: number, max: number) => `${length}/${max} tegn`,
    removeAttendee: (name: string) => `Fjern ${name} fra deltagerne`,
    removeTitle: (name: string) => `Fjern ${name}?`,
    removeBody:
      "Personen bliver afvist og kan ikke selv tilmelde sig igen. I kan godkende vedkommende igen under Anmodninger.",
    remove: "Fjern",
    atCapacity: "Der er ikke pladser nok. Hæv antallet af pladser først.",
    decisionFailed: "Det lykkedes ikke. Prøv igen.",
  },
  en: {
    requestsTab: (n) => `Requests (${n})`,
    decline: "Decline",
    declining: "Declining...",
    declineTitle: (n) => (n === 1 ? "Decline the request" : `Decline ${n} requests`),
    declineMessage: "Message (optional)",
    declineMessageHelp: "The message is sent from “the organisers”, not from you.",
    // Arguments go by position, so the length must come first in every language.
    charCount: (length, max) => `${length}/${max} characters`,
    removeAttendee: (name) => `Remove ${name} from the attendees`,
    removeTitle: (name) => `Remove ${name}?`,
    removeBody:
      "They will be declined and cannot sign up again themselves. You can approve them again under Requests.",
    remove: "Remove",
    atCapacity: "There are not enough places. Raise the number of places first.",
    decisionFailed: "That didn't work. Try again.",
  },
  kl: {
    requestsTab: (n) => `Qinnuteqaatit (${n})`,
    decline: "Itigartiguk",
    declining: "Itigartinneqarpoq...",
    // The number follows the noun here, unlike in Danish and English: 3 gives "Qinnuteqaatit 3
    // itigartikkit".
    declineTitle: (n) => (n === 1 ? "Qinnuteqaat itigartiguk" : `Qinnuteqaatit ${n} itigartikkit`),
    declineMessage: "Oqariartuut (piumagukku)",
    declineMessageHelp: "Oqariartuut “aaqqissuisunit” nassiunneqassaaq, ilinnit pinnani.",
    // The word comes before the numbers: "naqinnerit 12/200".
    charCount: (length, max) => `naqinnerit ${length}/${max}`,
    removeAttendee: (name) => `${name} peqataasunit peeruk`,
    removeTitle: (name) => `${name} peerneqassava?`,
    removeBody:
      "Itigartinneqassaaq, nammineerlunilu nalunaaqqissinnaanani. Qinnuteqaatini akuereqqissinnaavarsi.",
    remove: "Peeruk",
    atCapacity: "Inissat naammanngillat. Inissat amerlassusiat siulliullugu qaffaruk.",
    decisionFailed: "Iluatsinngilaq. Misileeqqigit.",
  },
});
