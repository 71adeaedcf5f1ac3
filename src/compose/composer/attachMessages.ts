import { defineMessages } from "@/ui/text/locales";

/** What stands at the composer's button for files. */
export const attachMessages = defineMessages({
  da: {
    gallery: "Galleri",
    camera: "Kamera",
    file: "Fil",
    emoji: "Emoji",
    closeAttach: "Luk vedhæftning",
    attach: "Vedhæft billeder eller filer",
    attachOrEmoji: "Vedhæft billeder eller filer, eller indsæt emoji",
  },
  en: {
    gallery: "Gallery",
    camera: "Camera",
    file: "File",
    emoji: "Emoji",
    closeAttach: "Close attachments",
    attach: "Attach photos or files",
    attachOrEmoji: "Attach photos or files, or insert emoji",
  },
  kl: {
    gallery: "Assit",
    camera: "Kamera",
    file: "Fili",
    emoji: "Emoji",
    closeAttach: "Ilanngussineq matuguk",
    attach: "Assinik filinilluunniit ilanngussigit",
    attachOrEmoji: "Assinik filinilluunniit ilanngussigit, imaluunniit emojimik ikkussigit",
  },
});
