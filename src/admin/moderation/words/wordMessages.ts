import { defineMessages } from "@/ui/text/locales";

/** The texts of a group's list of banned words. */
export const wordMessages = defineMessages({
  da: {
    wordlist: "Ordliste",
    wordlistHelp:
      "Opslag der indeholder disse ord bliver automatisk markeret. Der bruges ordgrænse-matching (hele ord).",
    wordlistLoadFailed: "Ordlisten kunne ikke hentes.",
    wordlistEmpty: "Ingen ord i ordlisten",
    addWord: "Tilføj et ord",
    addWordPlaceholder: "Tilføj et ord...",
    addWordFailed: "Kunne ikke tilføje ordet. Prøv igen.",
    wordAlreadyListed: "Ordet står allerede på listen.",
    remove: "Fjern",
    removeWordFailed: "Ordet kunne ikke fjernes. Prøv igen.",
  },
  en: {
    wordlist: "Word list",
    wordlistHelp: "Posts that contain these words are flagged automatically. Only whole words count.",
    wordlistLoadFailed: "Couldn't load the word list.",
    wordlistEmpty: "No words in the word list",
    addWord: "Add a word",
    addWordPlaceholder: "Add a word...",
    addWordFailed: "Couldn't add the word. Please try again.",
    wordAlreadyListed: "The word is already on the list.",
    remove: "Remove",
    removeWordFailed: "Couldn't remove the word. Please try again.",
  },
  kl: {
    wordlist: "Oqaatsit allattorsimaffiat",
    wordlistHelp:
      "Allagarsiussat oqaatsinik ukuninnga imallit nalunaaqutserneqartarput. Oqaatsit ilivitsut kisiisa nassaarineqartarput.",
    wordlistLoadFailed: "Oqaatsit allattorsimaffiat aaneqarsinnaanngilaq.",
    wordlistEmpty: "Allattorsimaffik oqaatsinik imaqanngilaq",
    addWord: "Oqaaseq ilanngukkiuk",
    addWordPlaceholder: "Oqaaseq ilanngukkiuk...",
    addWordFailed: "Oqaaseq ilanngunneqarsinnaanngilaq. Misileeqqigit.",
    wordAlreadyListed: "Oqaaseq allattorsimaffimmiilereerpoq.",
    remove: "Peeruk",
    removeWordFailed: "Oqaaseq peerneqarsinnaanngilaq. Misileeqqigit.",
  },
});
