/*
 * Holds the invitation to give feedback in Danish, English and Greenlandic, with the same four
 * keys in each, so a text that is added or renamed has to change in all three.
 */
import { defineMessages } from "@/ui/text/locales";

/**
 * The introduction tells where things stand on the screen: the bulb on the front page, the logo at
 * the bottom. Moving either makes `introBody` wrong in every language.
 */
export const feedbackMessages = defineMessages({
  da: {
    giveFeedback: "Giv feedback",
    introTitle: "Giv feedback her",
    introBody:
      "Tryk på pæren for at fortælle os, hvad der virker, og hvad der driller. Den står her på forsiden, som du altid kommer til ved at trykke på Kavro-logoet nederst.",
    introOk: "Forstået",
  },
  en: {
    giveFeedback: "Give feedback",
    introTitle: "Give feedback here",
    introBody:
      "Tap the bulb to tell us what works and what bugs you. It lives here on the front page, which you can always reach by tapping the Kavro logo at the bottom.",
    introOk: "Got it",
  },
  kl: {
    giveFeedback: "Isummersorit",
    introTitle: "Uani isummersorit",
    introBody:
      "Isummersorniaruit qulleq tooruk. Ajutoortoqarpat aamma uani allaguk. Qulleq saqqaani maaniippoq, ataanilu Kavro-p ilisarnaataa toorukku tamatigut maanga utersinnaavutit.",
    introOk: "Paasivara",
  },
});
