import { defineMessages } from "@/ui/text/locales";

/** The texts of the user's own links, by which others come to the service. */
export const inviteLinkMessages = defineMessages({
  da: {
    withGroup: "Inviter til Kavro med denne gruppe",
    making: "Laver link …",
    shareTitle: "Kom med på Kavro",
    madeShareFromList: "Linket er lavet — du kan dele det fra Inviter til Kavro.",
    couldNotCreate: "Kunne ikke lave linket.",
  },
  en: {
    withGroup: "Invite to Kavro with this group",
    making: "Making link …",
    shareTitle: "Join me on Kavro",
    madeShareFromList: "The link has been made — you can share it from Invite to Kavro.",
    couldNotCreate: "Couldn't make the link.",
  },
  kl: {
    withGroup: "Eqimattat ukua ilanngullugit Kavro-mut qaaqqusigit",
    making: "Linki pilersinneqarpoq …",
    shareTitle: "Kavro-mut ilanngugit",
    madeShareFromList: "Linki pilersinneqarpoq — Kavro-mut qaaqqusissutini siammartersinnaavat.",
    couldNotCreate: "Linki pilersinneqarsinnaanngilaq.",
  },
});
