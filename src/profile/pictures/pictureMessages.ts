/*
 * Holds the texts for changing the cover and the avatar, in Danish, English and Greenlandic.
 * useOwnPicture hands the table to useT and shows the outcome texts as toasts. It picks those by
 * key from a table of its own, so a renamed coverUpdated, avatarUpdated, coverFailed or
 * avatarFailed has to be renamed there too.
 */
import { defineMessages } from "@/ui/text/locales";

/** The two pictures at the top of a profile, and changing them. */
export const pictureMessages = defineMessages({
  da: {
    changeCover: "Skift cover",
    changeAvatar: "Skift profilbillede",
    // The parameter's type is written here only; the en and kl versions take theirs from what
    // defineMessages expects.
    avatarOf: (name: string) => `Profilbillede af ${name}`,
    chooseFromLibrary: "Vælg fra biblioteket",
    takePhoto: "Tag et billede",
    imageUnreadable: "Billedet kunne ikke åbnes. Prøv igen.",
    coverUpdated: "Coverbillede er opdateret.",
    avatarUpdated: "Profilbillede er opdateret.",
    coverFailed: "Kunne ikke uploade coverbillede. Prøv igen.",
    avatarFailed: "Kunne ikke uploade profilbillede. Prøv igen.",
  },
  en: {
    changeCover: "Change cover",
    changeAvatar: "Change profile picture",
    avatarOf: (name) => `Profile picture of ${name}`,
    chooseFromLibrary: "Choose from library",
    takePhoto: "Take a photo",
    imageUnreadable: "The image couldn't be opened. Please try again.",
    coverUpdated: "Cover image updated.",
    avatarUpdated: "Profile picture updated.",
    coverFailed: "Couldn't upload the cover image. Please try again.",
    avatarFailed: "Couldn't upload the profile picture. Please try again.",
  },
  kl: {
    changeCover: "Qalliutaq taarseruk",
    changeAvatar: "Profilip assinga taarseruk",
    // The name comes first here, which is why each language builds the whole phrase itself.
    avatarOf: (name) => `${name}: profilip assitaa`,
    chooseFromLibrary: "Assinit toqqaagit",
    takePhoto: "Assiliigit",
    imageUnreadable: "Asseq ammarneqarsinnaanngilaq. Misileeqqigit.",
    coverUpdated: "Asseq qalliutaq nutarterneqarpoq.",
    avatarUpdated: "Profilip assinga nutarterneqarpoq.",
    coverFailed: "Asseq qalliutaq nassiunneqarsinnaanngilaq. Misileeqqigit.",
    avatarFailed: "Profilip assinga nassiunneqarsinnaanngilaq. Misileeqqigit.",
  },
});
