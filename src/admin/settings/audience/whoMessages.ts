/*
 * Holds the wording, in three languages, for the question of who can find and join a sub-group,
 * with a label and a help text for each answer. The two answers about members are functions,
 * because they name the group above; the other labels are fixed. `whoText` pairs label and help
 * for one answer, and the label it gives is what `whoSaved` later puts into the toast.
 */
import { defineMessages } from "@/ui/text/locales";
import { klInParent } from "./klInParent";

/** The answers to who can find and join a sub-group. `parent` is the name of the group above it, where that is known. */
export const whoMessages = defineMessages({
  da: {
    whoLegend: "Hvem kan finde og blive medlem?",
    // Only null brings the general word; an empty name would leave a gap. The parameter types are
    // written out in Danish alone, and the other languages leave them out.
    whoMembers: (parent: string | null) => `Medlemmer af ${parent ?? "overgruppen"}`,
    whoMembersHelp: "De kan finde gruppen, læse med og blive medlem.",
    // Has to fall back to the same word as the label without approval, since the two are offered
    // side by side.
    whoMembersApproval: (parent: string | null) =>
      `Medlemmer af ${parent ?? "overgruppen"}, efter godkendelse`,
    whoMembersApprovalHelp: "De kan finde gruppen og anmode om at blive medlem. Kun medlemmer kan læse med.",
    whoEveryone: "Alle på Kavro",
    whoEveryoneHelp: "Alle kan finde gruppen i Udforsk, læse med og blive medlem.",
    whoEveryoneApproval: "Alle på Kavro, efter godkendelse",
    whoEveryoneApprovalHelp:
      "Alle kan finde gruppen og anmode om at blive medlem. Kun medlemmer kan læse med.",
    whoInvited: "Kun inviterede",
    whoInvitedHelp: "Gruppen er skjult. Man kommer kun ind med en invitation.",
    // Takes a finished label and adds the full stop, so labels must end without one: "Gemt: Kun
    // inviterede."
    whoSaved: (label: string) => `Gemt: ${label}.`,
    previewFailed: "Kunne ikke ændre, hvem gruppen er for. Prøv igen.",
  },
  en: {
    whoLegend: "Who can find and join?",
    // With null this reads "Members of the parent group".
    whoMembers: (parent) => `Members of ${parent ?? "the parent group"}`,
    whoMembersHelp: "They can find the group, read along and join.",
    // The condition follows the name, so it works with a name of any form.
    whoMembersApproval: (parent) => `Members of ${parent ?? "the parent group"}, with approval`,
    whoMembersApprovalHelp: "They can find the group and ask to join. Only members can read along.",
    whoEveryone: "Everyone on Kavro",
    whoEveryoneHelp: "Everyone can find the group in Explore, read along and join.",
    whoEveryoneApproval: "Everyone on Kavro, with approval",
    whoEveryoneApprovalHelp: "Everyone can find the group and ask to join. Only members can read along.",
    whoInvited: "Invited people only",
    whoInvitedHelp: "The group is hidden. The only way in is an invitation.",
    // The label has to be in the same language as this text, so both come from one set of
    // messages.
    whoSaved: (label) => `Saved: ${label}.`,
    previewFailed: "Couldn't change who the group is for. Try again.",
  },
  kl: {
    whoLegend: "Kikkut nassaarisinnaavaat peqataasinnaallutillu?",
    // Greenlandic puts the group above first, with an ending, so the name can't be dropped in as
    // it is. `klInParent` also takes care of null and gives a phrase that already has its ending.
    whoMembers: (parent) => `${klInParent(parent)} ilaasortat`,
    whoMembersHelp: "Taakku eqimattat nassaarisinnaavaat, atuarsinnaallutik ilaasortanngorsinnaallutillu.",
    // Null gives "Eqimattani pingaarnerni ilaasortat, akuerineqareerunik".
    whoMembersApproval: (parent) => `${klInParent(parent)} ilaasortat, akuerineqareerunik`,
    whoMembersApprovalHelp:
      "Taakku eqimattat nassaarisinnaavaat ilaasortanngornissamullu qinnuteqarsinnaallutik. Ilaasortat kisimik atuarsinnaapput.",
    whoEveryone: "Kavro-mi tamarmik",
    whoEveryoneHelp:
      "Kikkut tamarmik eqimattat nassaarisinnaavaat, atuarsinnaallutik ilaasortanngorsinnaallutillu.",
    whoEveryoneApproval: "Kavro-mi tamarmik, akuerineqareerunik",
    whoEveryoneApprovalHelp:
      "Kikkut tamarmik eqimattat nassaarisinnaavaat ilaasortanngornissamullu qinnuteqarsinnaallutik. Ilaasortat kisimik atuarsinnaapput.",
    whoInvited: "Qaaqquneqartut kisimik",
    whoInvitedHelp: "Eqimattat isertorneqarput. Qaaqqusissut kisiat atorlugu isertoqarsinnaavoq.",
    // The label follows a colon, so it needs no ending here.
    whoSaved: (label) => `Toqqorneqarpoq: ${label}.`,
    previewFailed: "Eqimattat kikkunnut ammanersut allanngortinneqarsinnaanngilaq. Misileeqqigit.",
  },
});
