import { defineMessages } from "@/ui/text/locales";

/** The texts about groups that depend on one another: who may be in a sub-group, and what leaving one brings along. */
export const audienceMessages = defineMessages({
  da: {
    membersOnlyMarker: (name: string) => `Kun for medlemmer af ${name}`,
    /** `names` is a list in words, joined by `and`. */
    alsoLeaves: (names: string) => `Du forlader også ${names}.`,
    alsoLeavesUnknown: "Vi kunne ikke se, om du også forlader undergrupper.",
    and: "og",
    changedMeanwhile: "Noget har ændret sig. Læs det igennem, og prøv igen.",
  },
  en: {
    membersOnlyMarker: (name) => `Only for members of ${name}`,
    alsoLeaves: (names) => `You also leave ${names}.`,
    alsoLeavesUnknown: "We could not check whether you also leave subgroups.",
    and: "and",
    changedMeanwhile: "Something has changed. Read it through and try again.",
  },
  kl: {
    membersOnlyMarker: (name) => `${name}: ilaasortanut kisimik`,
    alsoLeaves: (names) => `Aamma qimassavatit: ${names}.`,
    alsoLeavesUnknown: "Eqimattat ataaniittut aamma qimassanerigit takusinnaanngilarput.",
    and: "aamma",
    changedMeanwhile: "Allannguuteqarsimavoq. Atuaqqiguk misileeqqillutillu.",
  },
});
