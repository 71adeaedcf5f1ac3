/*
 * Holds the privacy page's words in Danish, English and Greenlandic: who may write to the user,
 * the export of their data, and the link to the policy. The components choose among them by state:
 * `ExportSections` takes the texts for an order and its outcome, `ReadyExport` those for a
 * finished file and a failed download. Nearly all are plain strings; `ready` is a function,
 * because size and date are known only when it is drawn. The three languages carry the same keys,
 * so a text that is added, renamed or removed has to change in each.
 */
import { defineMessages } from "@/ui/text/locales";

/** The settings page on who may write to the user, and on what the service knows of them. */
export const privacyMessages = defineMessages({
  da: {
    whoCanMessageHeading: "Hvem kan skrive til dig",
    whoCanMessageEveryone: "Alle",
    whoCanMessageSharedGroups: "Kun folk jeg deler en gruppe med",
    whoCanMessageHelp:
      "Den første besked fra en, du ikke har skrevet med før, lander som en anmodning, som du kan acceptere eller afvise, uden at afsenderen får at vide, hvad du vælger. Vælger du „Kun folk jeg deler en gruppe med“, kan folk, du ikke deler en gruppe med, ikke starte en samtale med dig.",

    downloadHeading: "Download dine data",
    downloadIntro:
      "En zip-fil med dine opslag, kommentarer, beskeder, grupper og de andre oplysninger, vi har om dig, og de filer du vælger herunder. Vi samler den i baggrunden og sender dig en mail, når den er klar.",
    images: "Billeder",
    videos: "Videoer",
    videoOriginals: "Originale videoer i fuld kvalitet",
    videoOriginalsHint:
      "Kan fylde flere GB og tage lang tid at hente. Ellers får du videoerne, som de afspilles på Kavro.",
    otherFiles: "Andre filer",
    otherFilesHint: "PDF'er, dokumenter, lydfiler og lignende.",

    requestExport: "Bestil eksport",
    requestNew: "Bestil ny",
    requesting: "Bestiller…",
    conflict: "Du har allerede bestilt en eksport. Du får en mail, når den er klar.",
    requestFailed: "Eksporten kunne ikke bestilles. Prøv igen om lidt.",
    pending: "Vi samler dine data. Du får en mail, når de er klar. Det tager som regel et par minutter.",
    failed: "Den seneste eksport mislykkedes. Prøv at bestille en ny.",
    // `size` comes from `exportSize` and brings its own leading space and brackets, or is empty
    // where the size isn't known. That is why it follows "klar" directly: " (5,5 MB)" gives "Din
    // eksport er klar (5,5 MB). Den kan hentes …", and no size gives "Din eksport er klar. Den kan
    // hentes …". A space in the template would be doubled in the first case and stand before the
    // full stop in the second.
    ready: (size: string, date: string) => `Din eksport er klar${size}. Den kan hentes indtil ${date}.`,
    download: "Hent zip-fil",
    expired: "Eksporten er ikke længere tilgængelig. Bestil en ny.",
    downloadFailed: "Eksporten kunne ikke hentes. Prøv igen.",

    privacyPolicy: "Privatlivspolitik",
  },
  en: {
    whoCanMessageHeading: "Who can write to you",
    whoCanMessageEveryone: "Everyone",
    whoCanMessageSharedGroups: "Only people I share a group with",
    whoCanMessageHelp:
      "The first message from somebody you haven't written with before arrives as a request, which you can accept or decline without the sender being told what you choose. If you choose “Only people I share a group with”, people you share no group with can't start a conversation with you.",

    downloadHeading: "Download your data",
    downloadIntro:
      "A zip file with your posts, comments, messages, groups and the other information we have about you, and the files you choose below. We put it together in the background and send you an email when it's ready.",
    images: "Images",
    videos: "Videos",
    videoOriginals: "Original videos in full quality",
    videoOriginalsHint:
      "Can take up several GB and a long time to download. Otherwise you get the videos as they are played on Kavro.",
    otherFiles: "Other files",
    otherFilesHint: "PDFs, documents, audio files and the like.",

    requestExport: "Order export",
    requestNew: "Order a new one",
    requesting: "Ordering…",
    conflict: "You've already ordered an export. You'll get an email when it's ready.",
    requestFailed: "The export couldn't be ordered. Try again in a little while.",
    pending:
      "We're putting your data together. You'll get an email when it's ready. It usually takes a few minutes.",
    failed: "The latest export failed. Try ordering a new one.",
    // The parameters need no types here, as they are inferred through `defineMessages`. Both
    // arrive as finished text: `ReadyExport` has already formatted the date for the locale and the
    // size for the language tag, so with "en-GB" a size reads " (5.5 MB)" and the sentence begins
    // "Your export is ready (5.5 MB)." Nothing is left to format here, only to put in place.
    ready: (size, date) => `Your export is ready${size}. You can download it until ${date}.`,
    download: "Download zip file",
    expired: "The export is no longer available. Order a new one.",
    downloadFailed: "The export couldn't be downloaded. Please try again.",

    privacyPolicy: "Privacy policy",
  },
  kl: {
    whoCanMessageHeading: "Kikkut ilinnut allassinnaappat",
    whoCanMessageEveryone: "Tamarmik",
    whoCanMessageSharedGroups: "Inuit eqimattamik ataatsimooqatikka kisimik",
    whoCanMessageHelp:
      "Inummit siusinnerusukkut allaffigisimanngisannit oqariartuut siulleq qinnuteqaatitut tikiutissaaq, akuersissutigisinnaallugu itigartissinnaallugulu, nassiussisoq qanoq toqqaanerit pillugu ilisimatinneqarani. „Inuit eqimattamik ataatsimooqatikka kisimik“ toqqarukku, eqimattamik ataatsimooqatiginngisatit ilinnik oqaloqateqalersinnaanngillat.",

    downloadHeading: "Paasissutissatit aakkit",
    downloadIntro:
      "Zip-fili allagarsiussannik, oqaaseqaatinnik, oqariartuutinnik, eqimattannik paasissutissanillu allanik ilinnut tunngasunik imalik, filillu ataani toqqakkatit ilanngullugit. Tunuatigut katersissavarput, piareerpallu e-mailimik nassissavatsigit.",
    images: "Assit",
    videos: "Videot",
    videoOriginals: "Videot pilliarineqarnerminni pitsaassusillit",
    videoOriginalsHint:
      "GB-nik arlalinnik angissuseqarsinnaapput sivisuumillu aaneqarsinnaallutik. Taamaanngippat videot Kavro-mi isiginnaarneqartartut pissavatit.",
    otherFiles: "Filit allat",
    otherFilesHint: "PDF-it, allakkiat, filit nipillit assigisaallu.",

    requestExport: "Zip-fili piniaruk",
    requestNew: "Nutaamik piniarit",
    requesting: "Piniarneqarpoq…",
    conflict: "Zip-filimik piniareerputit. Piareerpat e-mailimik nassinneqassaatit.",
    requestFailed: "Zip-fili piniarneqarsinnaanngilaq. Qaqilaarlugu misileeqqigit.",
    pending:
      "Paasissutissatit katersorpavut. Piareerpata e-mailimik nassinneqassaatit. Minutsialunnguit atortarpai.",
    failed: "Zip-fili kingulleq iluatsinngilaq. Nutaamik piniarit.",
    // The date opens the second sentence here, while Danish and English end with it. So the whole
    // text has to be one function for each language; a component that added the date to the end of
    // a fixed string couldn't serve all three. The order of the parameters stays size, then date,
    // whatever the order in the sentence. Both are strings, so the type checker wouldn't notice if
    // they were swapped.
    ready: (size, date) => `Zip-filit piareerpoq${size}. ${date} tikillugu aaneqarsinnaavoq.`,
    download: "Zip-fili aajuk",
    expired: "Zip-fili aaneqarsinnaajunnaarpoq. Nutaamik piniarit.",
    downloadFailed: "Zip-fili aaneqarsinnaanngilaq. Misileeqqigit.",

    privacyPolicy: "Namminermut paasissutissat pillugit politikki",
  },
});
