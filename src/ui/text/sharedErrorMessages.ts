/*
 * Texts in Danish, English and Greenlandic for things that failed, handed as one record per
 * language to `defineSharedMessages`. A text that depends on nothing is a plain string; one that
 * names a post or comment, or carries a link, is a function returning the finished sentence.
 * Danish and Greenlandic look the subject up in a table, while English puts the kind itself into
 * the sentence. The Danish functions write out their parameter types and the other two languages
 * leave them out, so a changed signature starts in `da`.
 */
import { defineSharedMessages } from "./locales";

/**
 * These values are also words that English readers see: `deleteFailed("post")` gives "Couldn't
 * delete the post." Renaming one changes those sentences. A new kind doesn't compile until both
 * subject tables have it, but English would print it just as it is spelt here.
 */
type ContentKind = "post" | "comment";

/**
 * Whole subjects in the definite form, with a capital because they open the sentence: "comment" in
 * `deleteFailed` gives "Kommentaren kunne ikke slettes. Prøv igen."
 */
const SUBJECT_DA: Record<ContentKind, string> = { post: "Opslaget", comment: "Kommentaren" };
/**
 * These open their sentences too, hence the capital. A text that put the subject further in would
 * need a form in lower case.
 */
const SUBJECT_KL: Record<ContentKind, string> = { post: "Allagarsiussaq", comment: "Oqaaseqaat" };

/** What went wrong with uploads, edits, moderation, conversations and custom emojis, and two words of calendar export. */
export const sharedErrorMessages = defineSharedMessages({
  da: {
    uploadFileFailed: "Filen kunne ikke uploades. Prøv igen.",
    uploadImageFailed: "Billedet kunne ikke uploades. Prøv igen.",
    uploadVideoFailed: "Videoen kunne ikke uploades. Prøv igen.",
    videoProcessingFailed: "Videoen kunne ikke behandles og kan ikke vedhæftes.",
    removeVideoFailed: "Videoen kunne ikke fjernes. Prøv igen.",
    editLoadFailed: (kind: ContentKind) => `${SUBJECT_DA[kind]} kunne ikke hentes til redigering. Prøv igen.`,
    deleteFailed: (kind: ContentKind) => `${SUBJECT_DA[kind]} kunne ikke slettes. Prøv igen.`,
    hideFailed: (kind: ContentKind) => `${SUBJECT_DA[kind]} kunne ikke skjules. Prøv igen.`,
    unhideFailed: (kind: ContentKind) => `${SUBJECT_DA[kind]} kunne ikke vises igen. Prøv igen.`,
    reportFailed: "Anmeldelsen kunne ikke sendes. Prøv igen.",
    dmSharedGroupOnly: "Du kan kun sende beskeder til personer, du deler en gruppe med",
    openConversationFailed: "Samtalen kunne ikke åbnes. Prøv igen.",
    emojiNotImage: "Kun billedfiler er tilladt (PNG, JPG, GIF, WebP).",
    emojiTooLarge: "Billedet er for stort. Maks 256 KB.",
    unknownName: "Ukendt",
    // The address comes last and no full stop follows it, as a program that finds links in plain
    // text could take the stop for a part of it. The other languages keep to this too.
    icsSeeEvent: (url: string) => `Se begivenheden: ${url}`,
    icsFallbackName: "begivenhed",
  },
  en: {
    uploadFileFailed: "Couldn't upload the file. Please try again.",
    uploadImageFailed: "Couldn't upload the image. Please try again.",
    uploadVideoFailed: "Couldn't upload the video. Please try again.",
    videoProcessingFailed: "The video couldn't be processed and can't be attached.",
    removeVideoFailed: "Couldn't remove the video. Please try again.",
    // Here the kind stands in the middle of the sentence, so its lower case is right as it is.
    editLoadFailed: (kind) => `Couldn't load the ${kind} for editing. Please try again.`,
    deleteFailed: (kind) => `Couldn't delete the ${kind}. Please try again.`,
    hideFailed: (kind) => `Couldn't hide the ${kind}. Please try again.`,
    unhideFailed: (kind) => `Couldn't show the ${kind} again. Please try again.`,
    reportFailed: "Couldn't send the report. Please try again.",
    dmSharedGroupOnly: "You can only message people you share a group with",
    openConversationFailed: "Couldn't open the conversation. Please try again.",
    emojiNotImage: "Only image files are allowed (PNG, JPG, GIF, WebP).",
    emojiTooLarge: "The image is too large. Max 256 KB.",
    unknownName: "Unknown",
    icsSeeEvent: (url) => `See the event: ${url}`,
    icsFallbackName: "event",
  },
  kl: {
    uploadFileFailed: "Fili nassiunneqarsinnaanngilaq. Misileeqqigit.",
    uploadImageFailed: "Asseq nassiunneqarsinnaanngilaq. Misileeqqigit.",
    uploadVideoFailed: "Video nassiunneqarsinnaanngilaq. Misileeqqigit.",
    videoProcessingFailed: "Video suliarineqarsinnaanngilaq ilanngunneqarsinnaananilu.",
    removeVideoFailed: "Video peerneqarsinnaanngilaq. Misileeqqigit.",
    editLoadFailed: (kind) => `${SUBJECT_KL[kind]} aaqqissorniarlugu aaneqarsinnaanngilaq. Misileeqqigit.`,
    deleteFailed: (kind) => `${SUBJECT_KL[kind]} peerneqarsinnaanngilaq. Misileeqqigit.`,
    hideFailed: (kind) => `${SUBJECT_KL[kind]} isertorneqarsinnaanngilaq. Misileeqqigit.`,
    unhideFailed: (kind) => `${SUBJECT_KL[kind]} takutiqqinneqarsinnaanngilaq. Misileeqqigit.`,
    reportFailed: "Nalunaarut nassiunneqarsinnaanngilaq. Misileeqqigit.",
    dmSharedGroupOnly: "Inuit eqimattani peqatigisatit kisiisa oqariartuutinik nassitsivigisinnaavatit",
    openConversationFailed: "Oqaloqatigiinneq ammarneqarsinnaanngilaq. Misileeqqigit.",
    emojiNotImage: "Assit kisimik akuerineqarput (PNG, JPG, GIF, WebP).",
    emojiTooLarge: "Asseq angivallaarpoq. Killissaa 256 KB.",
    unknownName: "Ilisimaneqanngitsoq",
    icsSeeEvent: (url) => `Pisussaq takuuk: ${url}`,
    icsFallbackName: "pisussaq",
  },
});
