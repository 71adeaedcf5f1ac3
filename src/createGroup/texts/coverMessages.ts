/*
 * Holds the error texts for a cover image in three locales. `createGroupMessages` doesn't include
 * them, so they have to be looked up through this table.
 */
import { defineMessages } from "@/ui/text/locales";

export const coverMessages = defineMessages({
  da: {
    coverFailed: "Kunne ikke uploade coverbillede. Prøv igen.",
    imageOpenFailed: "Billedet kunne ikke åbnes. Prøv igen.",
  },
  en: {
    coverFailed: "Couldn't upload the cover image. Please try again.",
    imageOpenFailed: "The image couldn't be opened. Please try again.",
  },
  kl: {
    coverFailed: "Asseq qalliutaq nassiunneqarsinnaanngilaq. Misileeqqigit.",
    imageOpenFailed: "Asseq ammarneqarsinnaanngilaq. Misileeqqigit.",
  },
});
