import { defineMessages } from "./locales";

/** What is said when the phone keeps something from the app. */
export const permissionMessages = defineMessages({
  da: {
    noCamera: "Kavro har ikke adgang til kameraet",
    allowInSettings: "Du kan give adgang under Indstillinger.",
    openSettings: "Åbn Indstillinger",
  },
  en: {
    noCamera: "Kavro doesn't have access to the camera",
    allowInSettings: "You can give access in Settings.",
    openSettings: "Open Settings",
  },
  kl: {
    noCamera: "Kavro kameramut isersinnaatitaanngilaq",
    allowInSettings: "Inissiiffinni isersinnaatitsisinnaavutit.",
    openSettings: "Inissiiffiit ammakkit",
  },
});
