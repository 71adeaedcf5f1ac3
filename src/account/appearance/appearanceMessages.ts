/*
 * Holds the words of the appearance settings in Danish, English and Greenlandic, under the same
 * keys in each language. The screen, its sample post and the language section each pass this one
 * table to the message hook and read the texts of the current language by key. All values are
 * plain strings with nothing to fill in. A new text therefore needs an entry in all three blocks,
 * and a renamed key must be followed in those components.
 */
import { defineMessages } from "@/ui/text/locales";

/**
 * Some texts are tied to code elsewhere. The sample's name must keep the initials SD, which the
 * sample post draws as a fixed text, and the sample text is followed by a space and then the link,
 * so it ends as a whole sentence. The contrast description promises underlined links, which the
 * sample shows. The language heading also names itself in another language, so that someone who
 * has landed in the wrong one can find the way back; Danish and English list each language by its
 * own name, while Greenlandic uses its own words for them.
 */
export const appearanceMessages = defineMessages({
  da: {
    themeHeading: "Tema",
    themeIntro: "Vælg om appen skal vises med lyst eller mørkt tema, eller følg din enheds indstilling.",
    themeSystem: "System",
    themeLight: "Lys",
    themeDark: "Mørk",

    textSizeHeading: "Tekststørrelse",
    textSizeIntro: "Gør teksten mindre eller større, oven i telefonens egen tekststørrelse.",
    textSizeSmall: "Lille",
    textSizeNormal: "Normal",
    textSizeLarge: "Stor",
    textSizeLarger: "Større",

    boldTextHeading: "Ekstra tydelig tekst",
    boldTextIntro: "Al tekst bliver lidt federe, så den er lettere at læse.",
    highContrastHeading: "Høj kontrast",
    highContrastIntro:
      "Grå tekst bliver mørkere, kanter bliver tydelige, og links bliver understreget. Virker med både lyst og mørkt tema.",
    highContrastFromPhone: "Slået til, fordi telefonen er indstillet til mere kontrast.",

    sampleHeading: "Eksempel",
    sampleName: "Signe Dahlgaard",
    sampleTime: "for 5 minutter siden",
    sampleText:
      "Vi mødes i fælleshaven på lørdag kl. 10 og sætter løg. Tag gerne handsker med, så sørger vi for kaffe.",
    sampleLink: "Se hele planen",

    hapticsHeading: "Vibrationer",
    hapticsIntro:
      "Små vibrationer, når du for eksempel reagerer eller sender en besked. Gælder kun på denne telefon. Vibrationer ved notifikationer styres i telefonens indstillinger.",

    languageHeading: "Sprog · Language",
    languageIntro: "Vælg det sprog, Kavro vises på. Indhold, som folk har skrevet, bliver ikke oversat.",
    languageDanish: "Dansk",
    languageEnglish: "English",
    languageGreenlandic: "Kalaallisut",
  },
  en: {
    themeHeading: "Theme",
    themeIntro: "Choose whether the app has a light or a dark theme, or follows your device's setting.",
    themeSystem: "System",
    themeLight: "Light",
    themeDark: "Dark",

    textSizeHeading: "Text size",
    textSizeIntro: "Makes the text smaller or larger, on top of the phone's own text size.",
    textSizeSmall: "Small",
    textSizeNormal: "Normal",
    textSizeLarge: "Large",
    textSizeLarger: "Larger",

    boldTextHeading: "Extra clear text",
    boldTextIntro: "All text becomes a little bolder, which makes it easier to read.",
    highContrastHeading: "High contrast",
    highContrastIntro:
      "Grey text becomes darker, edges become clear, and links are underlined. Works with both the light and the dark theme.",
    highContrastFromPhone: "On, because the phone is set to more contrast.",

    sampleHeading: "Example",
    sampleName: "Signe Dahlgaard",
    sampleTime: "5 minutes ago",
    sampleText:
      "We're meeting in the community garden on Saturday at 10 to plant bulbs. Bring gloves if you can, and we'll take care of the coffee.",
    sampleLink: "See the whole plan",

    hapticsHeading: "Vibrations",
    hapticsIntro:
      "Small vibrations, for example when you react or send a message. Applies to this phone only. The vibrations of notifications are set in the phone's settings.",

    languageHeading: "Language · Sprog",
    languageIntro: "Choose the language that Kavro is shown in. What people have written isn't translated.",
    languageDanish: "Dansk",
    languageEnglish: "English",
    languageGreenlandic: "Kalaallisut",
  },
  kl: {
    themeHeading: "Tema",
    themeIntro:
      "Appi qaamasumik taartumilluunniit temaqassanersoq toqqaruk, imaluunniit atortuvit inissiiffia malinneqassanersoq.",
    themeSystem: "System",
    themeLight: "Qaamasoq",
    themeDark: "Taartoq",

    textSizeHeading: "Allakkat angissusaat",
    textSizeIntro: "Allakkat mikillisikkit angilisikkilluunniit, oqarasuaatip allakkatai tunngavigalugit.",
    textSizeSmall: "Mikisut",
    textSizeNormal: "Nalinginnaasut",
    textSizeLarge: "Angisuut",
    textSizeLarger: "Anginerusut",

    boldTextHeading: "Allakkat ersarinnerusut",
    boldTextIntro: "Allakkat tamarmik silinnerulaassapput, atuaruminarnerullutik.",
    highContrastHeading: "Kontrasti annertooq",
    highContrastIntro:
      "Allakkat qasertut taarnerulissapput, killingit ersarissillutik linkillu ataatigut titartarneqassallutik. Temami qaamasumi taartumilu atuuppoq.",
    highContrastFromPhone: "Ikinneqarpoq, oqarasuaat kontrastimut annertunerusumut inissinneqarmat.",

    sampleHeading: "Assersuut",
    sampleName: "Signe Dahlgaard",
    sampleTime: "minutsit 5 matuma siorna",
    sampleText:
      "Arfininngornermi nal. 10 naatsiivimmi ataatsimoorussami naapissaagut naasullu ilivitassat ikkutissallutigit. Aaqqatit nassarniarsigit, kaffissaq uagut isumagissavarput.",
    sampleLink: "Pilersaarut tamaat takuuk",

    hapticsHeading: "Sajuppillannerit",
    hapticsIntro:
      "Sajuppillannerit mikisut, assersuutigalugu qisuariaruit oqariartuummilluunniit nassiussiguit. Oqarasuaammi matumani taamaallaat atuuppoq. Nalunaarutit sajuppillannerat oqarasuaatip inissiiffiini aaqqinneqartarpoq.",

    languageHeading: "Oqaatsit · Sprog · Language",
    languageIntro:
      "Kavro-p oqaatsit sorliit atorlugit takutinneqarnissaa toqqaruk. Inuit allagaat nutserneqarneq ajorput.",
    languageDanish: "Danskisut",
    languageEnglish: "Tuluttut",
    languageGreenlandic: "Kalaallisut",
  },
});
