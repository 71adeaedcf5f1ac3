/*
 * Words the choice of an event's organiser and of its editors, in Danish, English and Greenlandic
 * under the same keys. The help texts state rules but don't enforce them: a group as organiser can
 * be changed only by its admins, and editors may change everything but not cancel the event.
 * organizerLocked matches the locked flag of organizerChoices in groupChoices.ts, so a change to
 * that rule has to reach these texts in three languages.
 */
import { defineMessages } from "@/ui/text/locales";

/** Who stands as an event's organiser, and who may edit it as well. */
export const eventOrganizerMessages = defineMessages({
  da: {
    organizer: "Arrangør",
    me: "Mig",
    noGroup: "Ingen gruppe",
    organizerHelp:
      "Vælger du en gruppe, står gruppen som arrangør, og kun dens administratorer kan ændre det igen.",
    organizerLocked: "Kun gruppens administratorer kan ændre arrangøren.",
    editors: "Redaktører",
    editorsHelp: "Redaktører kan rette alt ved begivenheden og se, hvem der kommer. De kan ikke aflyse den.",
    noEditors: "Ingen redaktører endnu.",
    searchIn: "Søg blandt medlemmer af",
    searchMembers: "Find et medlem",
    // Takes the name as it is to be read: "Anna" gives "Gør Anna til redaktør". The type stands
    // only in the Danish functions; the other languages infer it.
    addEditor: (name: string) => `Gør ${name} til redaktør`,
    removeEditor: (name: string) => `Fjern ${name} som redaktør`,
    remove: "Fjern",
    editorFailed: "Det lykkedes ikke. Prøv igen.",
  },
  en: {
    organizer: "Organiser",
    me: "Me",
    noGroup: "No group",
    organizerHelp:
      "If you choose a group, it stands as the organiser, and only its admins can change that again.",
    organizerLocked: "Only the group's admins can change the organiser.",
    editors: "Editors",
    editorsHelp: "Editors can change everything about the event and see who's coming. They can't cancel it.",
    noEditors: "No editors yet.",
    searchIn: "Search members of",
    searchMembers: "Find a member",
    addEditor: (name) => `Make ${name} an editor`,
    removeEditor: (name) => `Remove ${name} as an editor`,
    remove: "Remove",
    editorFailed: "That didn't work. Try again.",
  },
  kl: {
    organizer: "Aaqqissuisoq",
    me: "Uanga",
    noGroup: "Eqimattaqanngilaq",
    organizerHelp:
      "Eqimattat toqqarukkit taakku aaqqissuisutut allassimassapput, aqutsisuisalu kisimik tamanna allanngorteqqissinnaavaat.",
    organizerLocked: "Eqimattat aqutsisui kisimik aaqqissuisoq allanngortissinnaavaat.",
    editors: "Aaqqissuisoqatit",
    editorsHelp:
      "Aaqqissuisoqatit pisussami suut tamaasa allanngortissinnaavaat, kikkullu takkunnissaat takusinnaallugu. Pisussaq taamaatissinnaanngilaat.",
    noEditors: "Suli aaqqissuisoqateqanngilaq.",
    searchIn: "Ukunani ilaasortanik ujarlerit",
    searchMembers: "Ilaasortamik ujarlerit",
    // The name comes first and without an ending, since as the object of the verb it stays in its
    // base form. That is why klCase isn't needed here, unlike in signupJoinsGroup.
    addEditor: (name) => `${name} aaqqissuisoqatinngortiguk`,
    removeEditor: (name) => `${name} aaqqissuisoqataajunnaarsiguk`,
    remove: "Peeruk",
    editorFailed: "Iluatsinngilaq. Misileeqqigit.",
  },
});
