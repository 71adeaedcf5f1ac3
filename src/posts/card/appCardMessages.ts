/*
 * Holds the same set of texts in three languages, as plain strings or as functions of the app's
 * name. The parameter types are written out under `da` alone, and a text added to one language
 * needs its counterpart in the others.
 */
import { defineMessages } from "@/ui/text/locales";

/** The texts of outside apps: of the cards that they keep on posts, and of what they or people through them write. */
export const appCardMessages = defineMessages({
  da: {
    // A function and not a prefix, because the name's place differs by language: for an app called
    // X this gives "via X", while `kl` puts the name first, "X aqqutigalugu".
    via: (app: string) => `via ${app}`,
    viaTitle: (app: string) => `Skrevet via ${app}`,
    postedByApp: (app: string) => `Opslaget er skrevet af ${app}`,
    commentedByApp: (app: string) => `Kommentaren er skrevet af ${app}`,
    cardLabel: (app: string) => `Kort fra ${app}`,
    sending: "Sender …",
    done: "Udført",
    failed: "Det lykkedes ikke. Prøv igen.",
    unavailable: (app: string) => `${app} svarede ikke. Prøv igen.`,
    dismiss: "Luk besked",
  },
  en: {
    via: (app) => `via ${app}`,
    viaTitle: (app) => `Written via ${app}`,
    postedByApp: (app) => `This post was written by ${app}`,
    commentedByApp: (app) => `This comment was written by ${app}`,
    cardLabel: (app) => `Card from ${app}`,
    sending: "Sending …",
    done: "Done",
    failed: "That didn't work. Try again.",
    unavailable: (app) => `${app} did not answer. Try again.`,
    dismiss: "Dismiss message",
  },
  kl: {
    via: (app) => `${app} aqqutigalugu`,
    viaTitle: (app) => `${app} aqqutigalugu allanneqarpoq`,
    // The ending is joined to the name by a hyphen, so the name itself is inserted unchanged.
    postedByApp: (app) => `Allakkat ${app}-mit allanneqarpoq`,
    commentedByApp: (app) => `Oqaaseqaat ${app}-mit allanneqarpoq`,
    cardLabel: (app) => `${app}-mit kort`,
    sending: "Nassiunneqarpoq …",
    done: "Naammassivoq",
    failed: "Iluatsinngilaq. Misileeqqigit.",
    unavailable: (app) => `${app} akissuteqanngilaq. Misileeqqigit.`,
    dismiss: "Nalunaarut matuguk",
  },
});
