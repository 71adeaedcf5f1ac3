/*
 * Holds the texts of the composer in Danish, English and Greenlandic, under the same keys in each.
 * Fixed texts are strings; those that depend on a number, a name or a date are functions, so each
 * language decides its own word order and punctuation. The tables and small helpers at the top
 * serve these functions: the tables are looked up by code, and the helpers word times and days and
 * leave out absent parts. Dates are read in the zone of the phone throughout.
 */
import { formatMessages } from "@/ui/text/formatMessages";
import { defineMessages, klCase, type Locale, translate } from "@/ui/text/locales";
import type { PollResults } from "@/compose/records";

/**
 * The reasons for which a poll's closing time can be refused. A new one needs a sentence in each
 * language of ISSUES before the types agree.
 */
type PollIssue = "closeAtRequired" | "closeAtPast";
type FileKind = "video" | "image" | "file";

/**
 * Typed by language and setting, so a missing entry is a type error. The on_close texts are also
 * the beginning of a longer phrase in pollSummary, so a change of wording has to read well there
 * too.
 */
const RESULTS: Record<Locale, Record<PollResults, string>> = {
  da: {
    always: "Alle — med det samme",
    on_vote: "Når man selv har stemt",
    on_close: "Når afstemningen lukker",
    staff_only: "Kun administratorer",
  },
  en: {
    always: "Everyone — straight away",
    on_vote: "Once they've voted",
    on_close: "When the poll closes",
    staff_only: "Admins only",
  },
  kl: {
    always: "Tamarmik — erniinnaq",
    on_vote: "Nammineq taaseereeraanni",
    on_close: "Taasineq matuppat",
    staff_only: "Aqutsisut kisimik",
  },
};

/**
 * The first text is for a poll that has no closing time although its result waits for one; the
 * second is for a time that has already passed.
 */
const ISSUES: Record<Locale, Record<PollIssue, string>> = {
  da: {
    closeAtRequired: "Vælg hvornår afstemningen lukker, når resultatet først må vises ved lukning.",
    closeAtPast: "Afstemningen skal lukke på et tidspunkt i fremtiden.",
  },
  en: {
    closeAtRequired: "Choose when the poll closes, since the result is only shown when it closes.",
    closeAtPast: "The poll has to close at a time in the future.",
  },
  kl: {
    closeAtRequired: "Taasinerup qaqugu matunissaa toqqaruk, inernera aatsaat matuppat takutinneqassammat.",
    closeAtPast: "Taasineq siunissami matusariaqarpoq.",
  },
};

/**
 * Whole sentences for each kind, not one with a gap for the noun, because the noun changes form:
 * Danish has "Videoen" but "Billedet".
 */
const UPLOAD_FAILED: Record<Locale, Record<FileKind, string>> = {
  da: {
    video: "Videoen kunne ikke uploades. Prøv igen.",
    image: "Billedet kunne ikke uploades. Prøv igen.",
    file: "Filen kunne ikke uploades. Prøv igen.",
  },
  en: {
    video: "Couldn't upload the video. Try again.",
    image: "Couldn't upload the image. Try again.",
    file: "Couldn't upload the file. Try again.",
  },
  kl: {
    video: "Video nassiunneqarsinnaanngilaq. Misileeqqigit.",
    image: "Asseq nassiunneqarsinnaanngilaq. Misileeqqigit.",
    file: "Fili nassiunneqarsinnaanngilaq. Misileeqqigit.",
  },
};

/**
 * Pads with zeros on the left: 5 becomes "05" and 12 stays "12". A longer number isn't cut.
 */
const twoDigits = (n: number) => String(n).padStart(2, "0");
/**
 * The separator is left to the language: five past nine is "09.05" with a full stop and "09:05"
 * with a colon.
 */
const clock = (date: Date, separator: string) =>
  twoDigits(date.getHours()) + separator + twoDigits(date.getMinutes());

/** "søndag 5. maj", in the zone of the phone, where the day was chosen. */
function dayName(locale: Locale, date: Date): string {
  // The weekday goes in as getDay gives it, with 0 for Sunday, but the month is raised by one
  // because getMonth starts at 0: for 5 May it is 4, and month is asked for 5.
  const { weekday, month } = translate(formatMessages, locale);
  // Danish and Greenlandic put a full stop after the day, "5.", and English writes the bare
  // number.
  const day = locale === "en" ? date.getDate() : `${date.getDate()}.`;
  return `${weekday(date.getDay())} ${day} ${month(date.getMonth() + 1)}`;
}

/**
 * Drops null and nothing else; an empty string would stay and leave a stray separator once joined.
 * With one of two parts absent, the join returns the other part by itself.
 */
const present = (...texts: (string | null)[]) => texts.filter((text) => text !== null);

/** The texts of the screen that writes a post, and of the format tools, polls and attachments that others share. */
export const postComposerMessages = defineMessages({
  da: {
    editPost: "Redigér opslag",
    createPost: "Opret opslag",
    postGone: "Opslaget findes ikke — eller du har ikke adgang til det.",
    groupGone: "Gruppen findes ikke — eller du har ikke adgang til den.",
    postLoadFailed: "Opslaget kunne ikke indlæses.",
    groupLoadFailed: "Gruppen kunne ikke indlæses.",
    cannotEdit: "Du kan ikke redigere dette opslag.",

    editThePost: "Redigér opslaget",
    writePost: "Skriv et opslag",
    writeYourPost: "Skriv dit opslag...",
    whatToShare: "Hvad vil du dele?",
    titlePlaceholder: "Giv dit opslag en titel",
    title: "Titel",
    addTitle: "Tilføj en titel",
    anonymous: "Anonym",
    postAnonymously: "Slå op anonymt",
    // The name is put in unchanged; only the Greenlandic counterpart has to inflect it.
    inGroup: (name: string) => `i ${name}`,

    photoVideo: "Billeder og videoer",
    camera: "Kamera",
    attachFile: "Vedhæft fil",
    poll: "Afstemning",
    insertEmoji: "Indsæt emoji",
    mentionSomeone: "Nævn nogen",

    publish: "Slå op",
    uploading: "Uploader…",
    saving: "Gemmer",
    creating: "Opretter",
    saveFailed: "Opslaget kunne ikke gemmes. Prøv igen.",
    createFailed: "Opslaget kunne ikke oprettes. Prøv igen.",

    unsavedPollTitle: "Ugemt afstemning",
    unsavedPollBody:
      "Du har startet en afstemning, men ikke tilføjet den til opslaget endnu. Hvis du fortsætter nu, mister du afstemningen.",
    keepEditing: "Fortsæt redigering",
    submitWithoutPoll: "Opret uden afstemning",
    unsavedLinkTitle: "Linket er ikke indsat",
    unsavedLinkBody:
      "Du har skrevet et link, men ikke indsat det i opslaget endnu. Hvis du fortsætter nu, mister du linket.",
    submitWithoutLink: "Fortsæt uden linket",

    beingSaved: "Opslaget gemmes …",
    beingSent: "Opslaget sendes …",
    waitSaved: "Vent, til det er gemt.",
    waitSent: "Vent, til det er sendt.",
    discardChangesTitle: "Kassér ændringer?",
    discardChangesBody: "Dine ændringer er ikke gemt. Hvis du lukker nu, mister du dem.",
    keepWriting: "Fortsæt med at skrive",
    discard: "Kassér",
    saveAsDraft: "Gem som kladde",
    discardPost: "Kassér opslag",

    tapToChangePoll: "Tryk for at ændre afstemningen",
    removePoll: "Fjern afstemningen",
    multipleChoice: "Flere svar",

    formatting: "Formatering",
    heading: "Overskrift",
    bulletList: "Punktopstilling",
    numberedList: "Nummereret liste",
    bold: "Fed",
    italic: "Kursiv",
    link: "Link",
    linkText: "tekst",
    linkTextLabel: "Linkets tekst",
    linkUrl: "Adresse",
    insertLink: "Indsæt link",
    linkInvalid: "Adressen ser ikke ud til at være et link.",

    results: (setting: PollResults) => RESULTS.da[setting],
    issue: (code: PollIssue) => ISSUES.da[code],
    day: (offset: number, date: Date, lower: boolean) => {
      const text = offset === 0 ? "I dag" : offset === 1 ? "I morgen" : dayName("da", date);
      return lower ? text.toLowerCase() : text;
    },
    // The day comes in already worded, so its first letter is the caller's choice: "i morgen" and
    // six in the evening give "i morgen kl. 18.00".
    closeTime: (day: string, date: Date) => `${day} kl. ${clock(date, ".")}`,
    // With shownAtClose, the setting already speaks of the closing and the time simply continues
    // it: "Når afstemningen lukker i morgen kl. 18.00". Otherwise the two are separate facts with
    // a comma between: "Kun administratorer, lukker i morgen kl. 18.00". A part that is null is
    // left out together with its separator, and two nulls give an empty string.
    pollSummary: (results: string | null, closes: string | null, shownAtClose: boolean) =>
      shownAtClose
        ? present(results, closes).join(" ")
        : present(results, closes === null ? null : `lukker ${closes}`).join(", "),
    discardPollTitle: "Kassér afstemning?",
    discardPollBody:
      "Du har ikke tilføjet afstemningen til opslaget endnu. Hvis du lukker den nu, mister du den.",
    discardPoll: "Kassér afstemning",
    closePoll: "Luk afstemningen",
    createPoll: "Opret afstemning",
    addPoll: "Tilføj afstemningen til opslaget",
    add: "Tilføj",
    questionPlaceholder: "Hvad vil du spørge om?",
    question: "Spørgsmål",
    duplicateOptions: "To svarmuligheder kan ikke være ens.",
    // The number is shown as it is passed; nothing here adds one to an index that starts at 0.
    option: (n: number) => `Valgmulighed ${n}`,
    removeOption: (n: number) => `Fjern valgmulighed ${n}`,
    addOption: "Tilføj valgmulighed",
    advanced: "Avanceret",
    advancedWith: (summary: string) => `Avanceret, ${summary}`,
    whoSeesResults: "Hvem kan se resultatet?",
    closeThePoll: "Luk afstemningen",
    closeThePollOptional: "Luk afstemningen (valgfrit)",
    closeAtHint: "Når afstemningen er lukket, kan ingen stemme længere.",
    dayCaption: "Dag",
    noDay: "Lukker ikke",
    hourCaption: "Time",
    // Not padded, unlike the clock: 9 gives "klokken 9".
    hourA11y: (hour: number) => `klokken ${hour}`,
    minuteCaption: "Minut",
    // Carries the same separator as closeTime, so that an hour and this chip read as one time: 5
    // gives ".05".
    minuteChip: (minute: number) => `.${twoDigits(minute)}`,
    minuteA11y: (minute: number) => `${minute} minutter over`,

    // Returns the finished sentence for the kind, including the request to try again.
    uploadFailed: (kind: FileKind) => UPLOAD_FAILED.da[kind],
    imageN: (n: number) => `Billede ${n}`,
    videoN: (n: number) => `Video ${n}`,
    moveLeft: "Flyt til venstre",
    moveRight: "Flyt til højre",
    // The label is a text such as the one imageN makes: "Billede 2" becomes "Billede 2. Kunne ikke
    // uploades". The full stop sets the name apart from the state.
    couldNotUpload: (label: string) => `${label}. Kunne ikke uploades`,
    uploadingA11y: (label: string) => `${label}. Uploader`,
    tapToRetry: "Tryk for at prøve igen",
    removeImage: (n: number) => `Fjern billede ${n}`,
  },
  en: {
    editPost: "Edit post",
    createPost: "Create post",
    postGone: "The post doesn't exist — or you don't have access to it.",
    groupGone: "The group doesn't exist — or you don't have access to it.",
    postLoadFailed: "Couldn't load the post.",
    groupLoadFailed: "Couldn't load the group.",
    cannotEdit: "You can't edit this post.",

    editThePost: "Edit the post",
    writePost: "Write a post",
    writeYourPost: "Write your post…",
    whatToShare: "What would you like to share?",
    titlePlaceholder: "Give your post a title",
    title: "Title",
    addTitle: "Add a title",
    anonymous: "Anonymous",
    postAnonymously: "Post anonymously",
    inGroup: (name) => `in ${name}`,

    photoVideo: "Photos and videos",
    camera: "Camera",
    attachFile: "Attach file",
    poll: "Poll",
    insertEmoji: "Insert emoji",
    mentionSomeone: "Mention someone",

    publish: "Post",
    uploading: "Uploading…",
    saving: "Saving",
    creating: "Creating",
    saveFailed: "Couldn't save the post. Try again.",
    createFailed: "Couldn't create the post. Try again.",

    unsavedPollTitle: "Unsaved poll",
    unsavedPollBody:
      "You've started a poll but haven't added it to the post yet. If you continue now, you'll lose the poll.",
    keepEditing: "Keep editing",
    submitWithoutPoll: "Post without poll",
    unsavedLinkTitle: "Link not inserted",
    unsavedLinkBody:
      "You've written a link but haven't inserted it into the post yet. If you continue now, you'll lose the link.",
    submitWithoutLink: "Continue without the link",

    beingSaved: "Saving the post…",
    beingSent: "Sending the post…",
    waitSaved: "Wait until it's saved.",
    waitSent: "Wait until it's sent.",
    discardChangesTitle: "Discard changes?",
    discardChangesBody: "Your changes haven't been saved. If you close now, you'll lose them.",
    keepWriting: "Keep writing",
    discard: "Discard",
    saveAsDraft: "Save as draft",
    discardPost: "Discard post",

    tapToChangePoll: "Tap to change the poll",
    removePoll: "Remove the poll",
    multipleChoice: "Multiple choice",

    formatting: "Formatting",
    heading: "Heading",
    bulletList: "Bulleted list",
    numberedList: "Numbered list",
    bold: "Bold",
    italic: "Italic",
    link: "Link",
    linkText: "text",
    linkTextLabel: "Link text",
    linkUrl: "Address",
    insertLink: "Insert link",
    linkInvalid: "That address doesn't look like a link.",

    results: (setting) => RESULTS.en[setting],
    issue: (code) => ISSUES.en[code],
    // A named day is returned before lower is looked at, because English weekdays and months keep
    // their capitals: "Sunday 5 May" stays as it is within a sentence, while "Tomorrow" becomes
    // "tomorrow".
    day: (offset, date, lower) => {
      if (offset !== 0 && offset !== 1) return dayName("en", date);
      const text = offset === 0 ? "Today" : "Tomorrow";
      return lower ? text.toLowerCase() : text;
    },
    // Uses a colon where Danish and Greenlandic have a full stop: "tomorrow at 18:00".
    closeTime: (day, date) => `${day} at ${clock(date, ":")}`,
    // English puts the time in brackets after a setting that speaks of the closing: "When the poll
    // closes (tomorrow at 18:00)". The null test has to stay in that branch too, or a missing time
    // would be written out as "(null)". Otherwise it reads "Admins only, closes tomorrow at
    // 18:00".
    pollSummary: (results, closes, shownAtClose) =>
      shownAtClose
        ? present(results, closes === null ? null : `(${closes})`).join(" ")
        : present(results, closes === null ? null : `closes ${closes}`).join(", "),
    discardPollTitle: "Discard poll?",
    discardPollBody: "You haven't added the poll to the post yet. If you close it now, you'll lose it.",
    discardPoll: "Discard poll",
    closePoll: "Close the poll",
    createPoll: "Create poll",
    addPoll: "Add the poll to the post",
    add: "Add",
    questionPlaceholder: "What would you like to ask?",
    question: "Question",
    duplicateOptions: "Two options can't be the same.",
    option: (n) => `Option ${n}`,
    removeOption: (n) => `Remove option ${n}`,
    addOption: "Add option",
    advanced: "Advanced",
    advancedWith: (summary) => `Advanced, ${summary}`,
    whoSeesResults: "Who can see the result?",
    closeThePoll: "Close the poll",
    closeThePollOptional: "Close the poll (optional)",
    closeAtHint: "Once the poll has closed, nobody can vote any more.",
    dayCaption: "Day",
    noDay: "Doesn't close",
    hourCaption: "Hour",
    // Written as a full time, so 9 gives "09:00", where the other two languages name the bare hour
    // after a word for the clock.
    hourA11y: (hour) => `${twoDigits(hour)}:00`,
    minuteCaption: "Minute",
    // The colon matches the one in closeTime: 5 gives ":05".
    minuteChip: (minute) => `:${twoDigits(minute)}`,
    minuteA11y: (minute) => `${minute} minutes past`,

    uploadFailed: (kind) => UPLOAD_FAILED.en[kind],
    imageN: (n) => `Image ${n}`,
    videoN: (n) => `Video ${n}`,
    moveLeft: "Move left",
    moveRight: "Move right",
    // Keeps the order of name first and state second, as the other languages do, so a list of
    // files can be told apart from the first word.
    couldNotUpload: (label) => `${label}. Couldn't upload`,
    uploadingA11y: (label) => `${label}. Uploading`,
    tapToRetry: "Tap to try again",
    removeImage: (n) => `Remove image ${n}`,
  },
  kl: {
    editPost: "Aaqqissoruk",
    createPost: "Allagarsiussaq nutaaq",
    postGone: "Allagarsiussaq nassaarineqanngilaq — imaluunniit takusinnaanngilat.",
    groupGone: "Eqimattat nassaarineqanngillat — imaluunniit takusinnaanngilatit.",
    postLoadFailed: "Allagarsiussaq aaneqarsinnaanngilaq.",
    groupLoadFailed: "Eqimattat aaneqarsinnaanngillat.",
    cannotEdit: "Allagarsiussaq una aaqqissorsinnaanngilat.",

    editThePost: "Allagarsiussaq aaqqissoruk",
    writePost: "Allagarsiussaq allaguk",
    writeYourPost: "Allagarsiussat allaguk...",
    whatToShare: "Suna ingerlateqqikkusuppiuk?",
    titlePlaceholder: "Allagarsiussat qulequtsiuk",
    title: "Qulequtaq",
    addTitle: "Qulequtaq ilanngukkiuk",
    anonymous: "Ateqanngitsoq",
    postAnonymously: "Ateqarnak allagarsiigit",
    // Greenlandic says "in" with an ending on the name, not with a word before it, so klCase is
    // handed the name and two forms of the ending.
    inGroup: (name) => klCase(name, "-mi", "-imi"),

    photoVideo: "Assit videollu",
    camera: "Assiliivik",
    attachFile: "Fili ilanngukkiuk",
    poll: "Taasineq",
    insertEmoji: "Emoji ilanngukkiuk",
    mentionSomeone: "Inuk taaguk",

    publish: "Nassiuguk",
    uploading: "Nassiunneqarpoq…",
    saving: "Toqqorneqarpoq",
    creating: "Pilersinneqarpoq",
    saveFailed: "Allagarsiussaq toqqorneqarsinnaanngilaq. Misileeqqigit.",
    createFailed: "Allagarsiussaq pilersinneqarsinnaanngilaq. Misileeqqigit.",

    unsavedPollTitle: "Taasineq toqqorneqanngilaq",
    unsavedPollBody:
      "Taasineq aallartippat, suli allagarsiussamut ilanngunneqanngilaq. Massakkut nangikkuit taasineq annaassavat.",
    keepEditing: "Aaqqissuineq nangiguk",
    submitWithoutPoll: "Taasineq ilanngunnagu nassiuguk",
    unsavedLinkTitle: "Linki ilanngunneqanngilaq",
    unsavedLinkBody:
      "Linki allappat, suli allagarsiussamut ilanngunneqanngilaq. Massakkut nangikkuit linki annaassavat.",
    submitWithoutLink: "Linki ilanngunnagu nangiguk",

    beingSaved: "Allagarsiussaq toqqorneqarpoq …",
    beingSent: "Allagarsiussaq nassiunneqarpoq …",
    waitSaved: "Utaqqilaarit toqqorneqarnissaata tungaanut.",
    waitSent: "Utaqqilaarit nassiunneqarnissaata tungaanut.",
    discardChangesTitle: "Allannguutit peerniarpigit?",
    discardChangesBody: "Allannguutitit toqqorneqanngillat. Massakkut matuguit annaassavatit.",
    keepWriting: "Allanneq nangiguk",
    discard: "Peeruk",
    saveAsDraft: "Missingersuutitut toqqoruk",
    discardPost: "Allagarsiussaq peeruk",

    tapToChangePoll: "Taasineq allanngortinniarlugu tooruk",
    removePoll: "Taasineq peeruk",
    multipleChoice: "Akissutit arlallit",

    formatting: "Ilusilersuineq",
    heading: "Immikkoortup qulequtaa",
    bulletList: "Allattorsimaffik",
    numberedList: "Allattorsimaffik normulik",
    bold: "Issusuumik",
    italic: "Uingasuumik",
    link: "Linki",
    linkText: "allagaq",
    linkTextLabel: "Linkip allataa",
    linkUrl: "Adresse",
    insertLink: "Linki ilanngukkiuk",
    linkInvalid: "Adresse linkiunngitsutut ippoq.",

    results: (setting) => RESULTS.kl[setting],
    issue: (code) => ISSUES.kl[code],
    // As in English, only the words for today and tomorrow are lowered, "Ullumi" to "ullumi"; a
    // named day keeps the form that dayName gives it.
    day: (offset, date, lower) => {
      if (offset !== 0 && offset !== 1) return dayName("kl", date);
      const text = offset === 0 ? "Ullumi" : "Aqagu";
      return lower ? text.toLowerCase() : text;
    },
    // Puts "nal." before the time and a full stop within it: "aqagu nal. 18.00".
    closeTime: (day, date) => `${day} nal. ${clock(date, ".")}`,
    // Joined as in Danish: a plain space after a setting that speaks of the closing, "Taasineq
    // matuppat aqagu nal. 18.00", and otherwise a comma with "matussaaq" before the time.
    pollSummary: (results, closes, shownAtClose) =>
      shownAtClose
        ? present(results, closes).join(" ")
        : present(results, closes === null ? null : `matussaaq ${closes}`).join(", "),
    discardPollTitle: "Taasineq peerniarpiuk?",
    discardPollBody: "Taasineq suli allagarsiussamut ilanngunneqanngilaq. Massakkut matuguk annaassavat.",
    discardPoll: "Taasineq peeruk",
    closePoll: "Taasineq matujuk",
    createPoll: "Taasinermik pilersitsigit",
    addPoll: "Taasineq allagarsiussamut ilanngukkiuk",
    add: "Ilanngukkiuk",
    questionPlaceholder: "Suna apeqqutigerusuppiuk?",
    question: "Apeqqut",
    duplicateOptions: "Akissutissat marluk assigiissinnaanngillat.",
    option: (n) => `Akissutissaq ${n}`,
    // The verb comes after the number here, while Danish and English begin with it; that is why
    // the whole phrase is built from n in each language.
    removeOption: (n) => `Akissutissaq ${n} peeruk`,
    addOption: "Akissutissaq ilanngukkiuk",
    advanced: "Inissiiffiit amerlanerit",
    advancedWith: (summary) => `Inissiiffiit amerlanerit, ${summary}`,
    whoSeesResults: "Kikkut inernera takusinnaavaat?",
    closeThePoll: "Taasinerup matunissaa",
    closeThePollOptional: "Taasinerup matunissaa (piumasaqaataanngilaq)",
    closeAtHint: "Taasineq matuppat taasisoqarsinnaajunnaassaaq.",
    dayCaption: "Ulloq",
    noDay: "Matussanngilaq",
    hourCaption: "Nalunaaqutaq",
    hourA11y: (hour) => `nalunaaqutaq ${hour}`,
    minuteCaption: "Minutsit",
    // The full stop follows closeTime in this language: 30 gives ".30".
    minuteChip: (minute) => `.${twoDigits(minute)}`,
    // The number stands in the middle of the phrase, so it can't be added before or after a fixed
    // text: 5 gives "minutsit 5 qaangerlugit".
    minuteA11y: (minute) => `minutsit ${minute} qaangerlugit`,

    uploadFailed: (kind) => UPLOAD_FAILED.kl[kind],
    imageN: (n) => `Asseq ${n}`,
    videoN: (n) => `Video ${n}`,
    moveLeft: "Saamimmut nuuguk",
    moveRight: "Talerpimmut nuuguk",
    couldNotUpload: (label) => `${label}. Nassiunneqarsinnaanngilaq`,
    uploadingA11y: (label) => `${label}. Nassiunneqarpoq`,
    tapToRetry: "Misileeqqinniarlugu tooruk",
    // Takes the same number as imageN, so that the button and the image it removes are spoken of
    // alike: 2 gives "Asseq 2" there and "Asseq 2 peeruk" here.
    removeImage: (n) => `Asseq ${n} peeruk`,
  },
});
