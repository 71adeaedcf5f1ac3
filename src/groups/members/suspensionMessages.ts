/*
 * Texts in Danish, English and Greenlandic that tell a suspended user until when they can't post
 * in a group, and what stays open to them.
 */
import { defineMessages } from "@/ui/text/locales";

export const suspensionMessages = defineMessages({
  da: {
    // The end comes in as finished text. Nothing here formats a date, so the caller must do so in
    // the user's language.
    suspendedUntil: (when: string) => `Du er suspenderet fra at skrive i gruppen indtil ${when}.`,
    canStillRead: "Du kan stadig læse med og tilmelde dig begivenheder.",
    suspendedUntilShort: (date: string) => `Suspenderet til ${date}`,
  },
  en: {
    suspendedUntil: (when) => `You're suspended from posting in the group until ${when}.`,
    canStillRead: "You can still read along and sign up for events.",
    suspendedUntilShort: (date) => `Suspended until ${date}`,
  },
  kl: {
    suspendedUntil: (when) => `${when} tikillugu eqimattami allanissamut tunuartitaavutit.`,
    canStillRead: "Suli atuarsinnaavutit pisussanullu peqataasussatut nalunaarsorsinnaallutit.",
    suspendedUntilShort: (date) => `${date} tikillugu tunuartitaavoq`,
  },
});
