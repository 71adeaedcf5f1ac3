import { defineMessages } from "@/ui/text/locales";

/** What the form of an event, its sheet for times and its screens say besides the form's own texts. */
export const eventEditMessages = defineMessages({
  da: {
    choose: "Vælg",
    date: "Dato",
    time: "Tidspunkt",
    hour: "Klokken",
    minute: "Minut",
    clear: "Ryd",
    done: "Færdig",
    cannotEdit: "Du kan ikke redigere denne begivenhed.",
    locationUrlInvalid: "Skriv et helt link, der starter med https://",
    groupsMissing: "Vælg mindst én gruppe.",
    listNotSaved:
      "Begivenheden er oprettet, men invitationslisten blev ikke gemt. Du kan tilføje den under Rediger begivenhed.",
  },
  en: {
    choose: "Choose",
    date: "Date",
    time: "Time",
    hour: "Hour",
    minute: "Minute",
    clear: "Clear",
    done: "Done",
    cannotEdit: "You can't edit this event.",
    locationUrlInvalid: "Enter a full link starting with https://",
    groupsMissing: "Choose at least one group.",
    listNotSaved: "The event was created, but the invite list wasn't saved. You can add it under Edit event.",
  },
  kl: {
    choose: "Toqqaagit",
    date: "Ulloq",
    time: "Piffissaq",
    hour: "Nalunaaqutaq",
    minute: "Minutsit",
    clear: "Peeruk",
    done: "Naammassivoq",
    cannotEdit: "Pisussaq una aaqqissorsinnaanngilat.",
    locationUrlInvalid: "Linki tamaat allaguk, https://-mik aallartittoq",
    groupsMissing: "Eqimattat minnerpaamik ataatsit toqqakkit.",
    listNotSaved:
      "Pisussaq pilersinneqarpoq, qaaqqusalli allattorsimaffiat toqqorneqanngilaq. “Pisussaq aaqqissoruk” iserfigalugu ilanngussinnaavat.",
  },
});
