/*
 * Holds, in three languages, why somebody can't be written to and what is known of a stranger:
 * their verification, the lack of shared groups, and their tie to an event. Names and event titles
 * are put in by functions, since their place in the sentence differs between the languages.
 */
import { defineMessages, klCase } from "@/ui/text/locales";

/** Who may write to whom, and what the user is told of a stranger who writes to them. */
export const whoCanMessageMessages = defineMessages({
  da: {
    onlySharedGroups: (name: string) => `${name} modtager kun beskeder fra folk i fælles grupper.`,
    mitIdVerified: "MitID-verificeret",
    notMitIdVerified: "Ikke MitID-verificeret",
    noGroupsInCommon: "I deler ingen grupper",
    organizerOf: (event: string) => `Arrangør af ${event}`,
    askedToJoin: (event: string) => `Har anmodet om at deltage i ${event}`,
  },
  en: {
    onlySharedGroups: (name) => `${name} only receives messages from people in shared groups.`,
    mitIdVerified: "MitID verified",
    notMitIdVerified: "Not MitID verified",
    noGroupsInCommon: "You share no groups",
    organizerOf: (event) => `Organizer of ${event}`,
    askedToJoin: (event) => `Has asked to join ${event}`,
  },
  kl: {
    onlySharedGroups: (name) =>
      `${name} inunnit eqimattani peqatigisaminit kisimi oqariartuutinik tigusisarpoq.`,
    mitIdVerified: "MitID atorlugu uppernarsineqarpoq",
    notMitIdVerified: "MitID atorlugu uppernarsineqanngilaq",
    noGroupsInCommon: "Eqimattanik ataatsimoorussaqanngilasi",
    // Greenlandic says by an ending on the title what "af" and "of" say before it, so `klCase`
    // gets both forms of that ending.
    organizerOf: (event) => `${klCase(event, "-mik", "-imik")} aaqqissuisoq`,
    askedToJoin: (event) => `${klCase(event, "-mut", "-imut")} peqataarusulluni qinnuteqarsimavoq`,
  },
});
