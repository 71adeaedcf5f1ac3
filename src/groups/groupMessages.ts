/*
 * Holds the wording of a group's page in Danish, English and Greenlandic, so that screens ask for
 * a text by key and never choose a language inside it. Fixed phrases are plain strings; those that
 * depend on a name, a count or a state are functions that build the sentence when called. Texts
 * picked by a key, such as a role or a tab, sit in tables above, and the functions of each
 * language block read their own language's row. The Danish block spells out the parameter types,
 * and the other two leave them to inference. Greenlandic goes its own way where word order or case
 * endings demand it.
 */
import { defineMessages, klCase, klNum, type Locale } from "@/ui/text/locales";
import { PRIVACY_NAMES } from "./groupsMessages";
import type { GroupTabKey, MemberRole, PrivacyLevel, ShortcodeCheck } from "./records";

/** What a member can be notified of. */
export type NotifiedOf = "posts" | "comments" | "events" | "aboutMe";
/**
 * `channel` tests only for "pushOverride" and words whatever is left as email, so a third channel
 * here would need a branch of its own in each language.
 */
export type NotificationChannel = "pushOverride" | "emailOverride";
/**
 * Leaves out null and undefined, so CONFLICTS holds texts for real conflicts only. A caller has to
 * rule out the case without a conflict before asking for a text.
 */
type ShortcodeConflict = NonNullable<ShortcodeCheck["conflict"]>;

/**
 * One row for each language and one text for each key in it. Since both levels are a Record, a new
 * language or a new key doesn't compile until each table typed with this has its text.
 */
type Names<Key extends string> = Record<Locale, Record<Key, string>>;

/**
 * Spells out what each level means for two separate things: who can read the posts and who can
 * find the group. Private and secret groups share the first rule and differ in the second, so a
 * change to the reading rule touches two texts in each language.
 */
const PRIVACY_TEXTS: Names<PrivacyLevel> = {
  da: {
    public_group: "Alle kan se gruppens opslag og finde gruppen.",
    private_group:
      "Kun medlemmer kan se gruppens opslag. Alle kan finde gruppen og anmode om at blive medlem.",
    secret_group:
      "Kun medlemmer kan se gruppens opslag. Gruppen vises ikke i søgning og forslag — kun dem med linket kan finde den og anmode om at blive medlem.",
  },
  en: {
    public_group: "Anyone can see the group's posts and find the group.",
    private_group: "Only members can see the group's posts. Anyone can find the group and request to join.",
    secret_group:
      "Only members can see the group's posts. It isn't shown in search or suggestions — only people with the link can find it and request to join.",
  },
  kl: {
    public_group:
      "Kikkut tamarmik eqimattat allagarsiussaat takusinnaavaat eqimattallu nassaarisinnaallugit.",
    private_group:
      "Ilaasortat kisimik eqimattat allagarsiussaat takusinnaavaat. Kikkut tamarmik eqimattat nassaarisinnaavaat ilaasortanngornissamullu qinnuteqarsinnaallutik.",
    secret_group:
      "Ilaasortat kisimik eqimattat allagarsiussaat takusinnaavaat. Eqimattat ujaasinermi siunnersuutinilu takutinneqanngillat — linkimik pigisallit kisimik nassaarisinnaavaat ilaasortanngornissamullu qinnuteqarsinnaallutik.",
  },
};

/**
 * The words for one person's role, in the singular. The headings over several people are separate
 * texts, `admins` and `moderators`, so a renamed role has to be changed in both places.
 */
const ROLES: Names<MemberRole> = {
  da: { admin: "Administrator", moderator: "Moderator", member: "Medlem" },
  en: { admin: "Admin", moderator: "Moderator", member: "Member" },
  kl: { admin: "Aqutsisoq", moderator: "Nakkutilliisoq", member: "Ilaasortaq" },
};

/**
 * The keys are Danish words in each language because they are the tabs' identifiers, not text to
 * show. Key and label can differ even in Danish: `medier` is shown as "Galleri". Rename a label by
 * its value and leave the key alone.
 */
const TABS: Names<GroupTabKey> = {
  da: {
    opslag: "Opslag",
    om: "Om",
    begivenheder: "Begivenheder",
    medlemmer: "Medlemmer",
    medier: "Galleri",
    dokumenter: "Dokumenter",
    undergrupper: "Undergrupper",
    emojis: "Emojis",
  },
  en: {
    opslag: "Posts",
    om: "About",
    begivenheder: "Events",
    medlemmer: "Members",
    medier: "Gallery",
    dokumenter: "Documents",
    undergrupper: "Subgroups",
    emojis: "Emojis",
  },
  kl: {
    opslag: "Allagarsiussat",
    om: "Pillugu",
    begivenheder: "Pisussat",
    medlemmer: "Ilaasortat",
    medier: "Assit",
    dokumenter: "Allakkiat",
    undergrupper: "Eqimattat ataaniittut",
    emojis: "Emojit",
  },
};

/**
 * The short names of the switches, read through `toggleLabel`. They speak as the user does ("When
 * it concerns me"), while the hints below address the user as "you".
 */
const TOGGLE_LABELS: Names<NotifiedOf> = {
  da: {
    posts: "Ved alle nye opslag",
    comments: "Ved alle nye kommentarer",
    events: "Ved alle nye begivenheder",
    aboutMe: "Når det angår mig",
  },
  en: {
    posts: "For every new post",
    comments: "For every new comment",
    events: "For every new event",
    aboutMe: "When it concerns me",
  },
  kl: {
    posts: "Allagarsiussat nutaat tamaasa",
    comments: "Oqaaseqaatit nutaat tamaasa",
    events: "Pisussat nutaat tamaasa",
    aboutMe: "Uannut tunngappat",
  },
};

/**
 * The longer explanation for the same four keys, read through `toggleHint`. It tells what the
 * label leaves open: `comments` covers replies to comments too, and `aboutMe` covers mentions,
 * replies and reactions.
 */
const TOGGLE_HINTS: Names<NotifiedOf> = {
  da: {
    posts: "Når nogen skriver et nyt opslag",
    comments: "Når nogen kommenterer et opslag eller svarer på en kommentar",
    events: "Når nogen opretter en begivenhed",
    aboutMe: "Når nogen omtaler dig, svarer dig eller reagerer på det, du skriver",
  },
  en: {
    posts: "When someone writes a new post",
    comments: "When someone comments on a post or replies to a comment",
    events: "When someone creates an event",
    aboutMe: "When someone mentions you, replies to you or reacts to what you write",
  },
  kl: {
    posts: "Allagarsiussamik nutaamik allattoqaraangat",
    comments: "Allagarsiussaq oqaaseqarfigineqaraangat oqaaseqaalluunniit akineqaraangat",
    events: "Pisussamik pilersitsisoqaraangat",
    aboutMe: "Taaneqaraangavit, akineqaraangavit allatalluunniit qisuariarfigineqaraangata",
  },
};

/**
 * Says why a shortcode is refused: taken by a standard emoji, taken within the group, or not
 * usable at all. The shortcode itself isn't part of the sentence, so these texts need no
 * parameters.
 */
const CONFLICTS: Names<ShortcodeConflict> = {
  da: {
    standard: "Findes allerede som standard-emoji.",
    group: "Denne shortcode er allerede i brug i gruppen.",
    invalid: "Denne shortcode kan ikke bruges.",
  },
  en: {
    standard: "This already exists as a standard emoji.",
    group: "This shortcode is already used in the group.",
    invalid: "This shortcode can't be used.",
  },
  kl: {
    standard: "Emojitut nalinginnaasutut pioreerpoq.",
    group: "Shortcode taanna eqimattani atorneqareerpoq.",
    invalid: "Shortcode taanna atorneqarsinnaanngilaq.",
  },
};

/** "Asseq 3" names one of several: the kind stands in the plural then. */
function kindsInGreenlandic(kind: string): string {
  // Compares with the exact word, capital letter included. The caller passes the kind already
  // translated, so if the Greenlandic word for a picture changes there, it has to change here as
  // well.
  if (kind === "Asseq") return "Assit";
  // A kind that is neither of the two words comes back as it was, so an unknown kind still gives a
  // sentence, only without its plural.
  return kind === "Video" ? "Videot" : kind;
}

/** The texts of a group's own page. */
export const groupMessages = defineMessages({
  da: {
    loading: "Indlæser",
    somethingWentWrong: "Noget gik galt.",
    notFound: "Gruppen findes ikke",
    linkOutdated: "Linket er måske forældet.",
    loadFailed: "Gruppen kunne ikke indlæses",
    checkInternet: "Tjek din internetforbindelse og prøv igen.",

    // The language is fixed by the block the function stands in, so the caller passes the level
    // alone. This gives the short name of the level; the sentence that explains it comes from
    // `privacyText`.
    privacy: (level: PrivacyLevel) => PRIVACY_NAMES.da[level],
    // Looks up the explanation in the table above: "private_group" gives the sentence that only
    // members can see the posts but that everyone can find the group.
    privacyText: (level: PrivacyLevel) => PRIVACY_TEXTS.da[level],
    /** `label` is the count with its word: "23 medlemmer". */
    membersA11y: (label: string) => `Medlemmer: ${label}`,
    // Takes the date as finished text and puts it in unchanged. Formatting it for the language is
    // up to the caller.
    created: (date: string) => `Oprettet ${date}`,
    // The path goes in as one ready string. If a group has several levels above it, the caller has
    // to join them first.
    parentGroup: (path: string) => `Overgruppe: ${path}`,
    // Gives the singular word for one member's role: "moderator" becomes "Moderator".
    role: (role: MemberRole) => ROLES.da[role],
    // Covers the tabs that have a GroupTabKey. The chat has its own text, `groupChatTab`, because
    // TABS has no key for it.
    tab: (key: GroupTabKey) => TABS.da[key],
    groupChatTab: "Chat",

    join: "Bliv medlem",
    requestToJoin: "Anmod om at blive medlem",
    acceptInvitation: "Accepter invitation",
    requestSent: "Anmodning sendt",
    requestFailed: "Anmodningen kunne ikke sendes",
    joinFailed: "Du kunne ikke blive medlem",
    withdrawTitle: "Træk anmodningen tilbage?",
    // The name stands in the middle of the sentence, so it has to be the bare name without quotes
    // or punctuation. An empty name would leave a gap in the text.
    withdrawBody: (name: string) =>
      `Din anmodning om at blive medlem af ${name} bliver slettet, og administratorerne ser den ikke længere. Du kan altid anmode igen.`,
    withdraw: "Træk tilbage",
    withdrawFailed: "Anmodningen kunne ikke trækkes tilbage.",
    leaveTitle: "Forlad gruppen?",
    // Tells of both effects of leaving, the lost membership and the lost right to write, as this
    // is what the user is asked to confirm.
    leaveBody: (name: string) =>
      `Du vil ikke længere være medlem af ${name}, og du kan ikke skrive i gruppen. Du kan bede om at blive medlem igen senere.`,
    leaveGroup: "Forlad gruppen",
    leaveFailed: "Du kunne ikke forlade gruppen.",
    membership: "Medlemskab",
    notifications: "Notifikationer",
    shareGroup: "Del gruppen",
    shareLink: "Del link til gruppe",
    inviteTo: (name: string) => `Send en invitation til ${name}`,

    applyTitle: "Ansøg om medlemskab",
    applyIntro: "Besvar venligst følgende spørgsmål",
    // Repeats the question, so that a field read aloud can be told from the others in the same
    // form.
    answerTo: (question: string) => `Svar: ${question}`,
    sendApplication: "Send ansøgning",

    about: "Om",
    rules: "Regler",
    info: "Info",
    groups: "Grupper",
    // Differs from `parentGroup` only in form: this one reads as a phrase, "Del af …", the other
    // as a label with a colon.
    partOf: (path: string) => `Del af ${path}`,
    subgroups: (n: number) => `${n} undergrupper`,
    admins: "Administratorer",
    moderators: "Moderatorer",

    notificationsFromGroup: "Notifikationer fra gruppen",
    whenQuestion: "Hvornår vil du have Kavro-notifikationer?",
    // Pairs with `toggleHint`: call both with the same key to get the name of a switch and its
    // explanation.
    toggleLabel: (key: NotifiedOf) => TOGGLE_LABELS.da[key],
    toggleHint: (key: NotifiedOf) => TOGGLE_HINTS.da[key],
    mutedStatus: "Gruppen er lydløs. Du får ingen notifikationer herfra.",
    digestQuestion: "Skal gruppen med i den daglige email?",
    digestLabel: "Ja, inkludér nyheder fra gruppen i min daglige email",
    // Anything but "pushOverride" is worded as email. That holds as long as NotificationChannel
    // has just these two values.
    channel: (field: NotificationChannel) =>
      field === "pushOverride" ? "Push-notifikationer" : "Email-notifikationer",
    /** Null follows the account's own settings. */
    channelChoice: (value: boolean | null) => {
      // Null has to be caught before the line below. It counts as false there, so a member who
      // follows the account's settings would read "Altid fra".
      if (value === null) return "Følg mine indstillinger";
      // Only true and false reach this line, and both are choices of their own for this group,
      // hence "Altid".
      return value ? "Altid til" : "Altid fra";
    },
    reset: "Nulstil",
    settingNotSaved: "Indstillingen blev ikke gemt",
    settingsLoadFailed: "Indstillingerne kunne ikke hentes.",
    loadingSettings: "Henter indstillinger …",

    loadingMorePosts: "Indlæser flere opslag",
    postsLoadFailed: "Opslagene kunne ikke indlæses. Træk ned for at prøve igen.",
    newPostInGroup: "Lav et nyt opslag i gruppen",
    writeSomething: "Skriv noget…",
    privateNoticeTitle: "Privat gruppe",
    requestReceived: "Din anmodning er modtaget og afventer godkendelse fra en administrator.",
    requestAccess: "Anmod om adgang for at se opslag og deltage i diskussioner.",
    welcomeLabel: "Velkomsthilsen",
    // The greeting to the reader, with the group's name in it. `welcomeFrom` instead names whoever
    // the greeting comes from.
    welcomeTo: (name: string) => `Velkommen til ${name}`,
    welcomeFrom: (name: string) => `Velkomsthilsen fra ${name}`,
    welcomeDefault:
      "Her kan gruppen dele opslag, billeder og dokumenter med hinanden. Skriv gerne en hilsen i tråden.",

    searchMembers: "Søg efter medlemmer...",
    // Puts the search text in quotes as it was typed. For an empty search `noMembers` is the text
    // that fits, since this one would show an empty pair of quotes.
    noMembersNamed: (query: string) => `Ingen medlemmer hedder "${query}"`,
    noMembers: "Ingen medlemmer",
    /** `shown` is the count with its word: "23 medlemmer". */
    membersTotal: (shown: string, _n: number) => `${shown} i alt`,
    aiBot: "AI-bot",
    theGroupsBot: "Gruppens AI-bot",

    searchSubgroups: "Søg efter undergruppe…",
    // Danish uses "match" for one and for several, so there is no case for the singular: "1
    // match", "12 match". English has to tell them apart.
    matches: (shown: string) => `${shown} match`,
    noSubgroupsMatch: (query: string) => `Ingen undergrupper matcher “${query}”.`,
    noSubgroupsYet: "Ingen undergrupper endnu",

    galleryIntro: "Her finder du billeder og videoer, der er delt i diskussionerne.",
    // The index is printed as it comes, so it has to count from 1: kind "Billede", index 3 and
    // total 12 begin the text with "Billede 3 af 12".
    galleryItem: (kind: string, index: number, total: number, name: string) =>
      `${kind} ${index} af ${total}, delt af ${name}`,
    goToPost: "Gå til opslag",
    noMediaYet: "Ingen billeder eller videoer delt endnu",

    customEmojis: "Brugerdefinerede emojis",
    emojisIntro: "Gruppens egne emojis — brug dem i opslag, kommentarer og reaktioner.",
    emojisOff: "Brugerdefinerede emojis er slået fra i denne gruppe",
    whoCanAddEmojis: "Hvem kan tilføje emojis?",
    adminsOnly: "Kun administratorer",
    allMembers: "Alle medlemmer",
    addEmoji: "Tilføj emoji",
    searchEmojis: "Søg efter emoji…",
    // The part about uploading is added only for someone who may add emojis. Without that right
    // the sentence ends after "endnu" and doesn't point to something the reader can't use.
    noEmojisYet: (canAdd: boolean) =>
      `Ingen brugerdefinerede emojis endnu${canAdd ? " — upload den første ovenfor" : ""}`,
    noEmojisMatch: "Ingen emojis matcher din søgning",
    // The colons are added here, so the code has to come without them: "hval" is read as ":hval:",
    // while ":hval:" would get double colons.
    emojiA11y: (code: string, name: string) => `:${code}:, tilføjet af ${name}`,
    addedBy: (name: string) => `Tilføjet af ${name}`,
    // Names the emoji, so that the delete buttons of several emojis can be told apart. The title
    // of the question, `deleteEmojiTitle`, leaves the code out and the body brings it back.
    deleteEmoji: (code: string) => `Slet :${code}:`,
    deleteEmojiTitle: "Slet emoji?",
    deleteEmojiBody: (code: string) => `:${code}: fjernes fra gruppen.`,
    emojiDeleteFailed: "Emojien kunne ikke slettes",
    changeNotSaved: "Ændringen blev ikke gemt",
    chooseImage: "Vælg billede",
    chooseOtherImage: "Vælg et andet billede",
    shortcode: "Shortcode",
    shortcodePlaceholder: "emoji_navn",
    // Needs a known reason. Where there is none to pass, `shortcodeUnavailable` says the same
    // without a reason.
    shortcodeConflict: (kind: ShortcodeConflict) => CONFLICTS.da[kind],
    shortcodeUnavailable: "Denne shortcode er ikke tilgængelig.",
    imageUploadFailed: "Billedet kunne ikke lægges op. Prøv igen.",
    emojiCreateFailed: "Kunne ikke oprette emoji — tjek at navnet er unikt og gyldigt",
    creating: "Opretter…",
    add: "Tilføj",
  },
  en: {
    loading: "Loading",
    somethingWentWrong: "Something went wrong.",
    notFound: "The group doesn't exist",
    linkOutdated: "The link may be out of date.",
    loadFailed: "Couldn't load the group",
    checkInternet: "Check your internet connection and try again.",

    // The parameters have no types from here on: they are inferred from the Danish functions.
    // Change a signature there first, and the compiler then points to the calls and texts that no
    // longer fit.
    privacy: (level) => PRIVACY_NAMES.en[level],
    privacyText: (level) => PRIVACY_TEXTS.en[level],
    // The label comes with its word, so it has to be in the same language as the block: "23
    // members" gives "Members: 23 members".
    membersA11y: (label) => `Members: ${label}`,
    created: (date) => `Created ${date}`,
    parentGroup: (path) => `Parent group: ${path}`,
    role: (role) => ROLES.en[role],
    tab: (key) => TABS.en[key],
    groupChatTab: "Chat",

    join: "Join",
    requestToJoin: "Request to join",
    acceptInvitation: "Accept invitation",
    requestSent: "Request sent",
    requestFailed: "Couldn't send the request",
    joinFailed: "You couldn't join",
    withdrawTitle: "Withdraw the request?",
    withdrawBody: (name) =>
      `Your request to join ${name} will be deleted, and the admins won't see it any more. You can always ask again.`,
    withdraw: "Withdraw",
    withdrawFailed: "Couldn't withdraw the request.",
    leaveTitle: "Leave the group?",
    leaveBody: (name) =>
      `You'll no longer be a member of ${name}, and you won't be able to write in the group. You can ask to join again later.`,
    leaveGroup: "Leave the group",
    leaveFailed: "You couldn't leave the group.",
    membership: "Membership",
    notifications: "Notifications",
    shareGroup: "Share the group",
    shareLink: "Share link to group",
    inviteTo: (name) => `Send an invitation to ${name}`,

    applyTitle: "Apply for membership",
    applyIntro: "Please answer the following questions",
    answerTo: (question) => `Answer: ${question}`,
    sendApplication: "Send application",

    about: "About",
    rules: "Rules",
    info: "Info",
    groups: "Groups",
    partOf: (path) => `Part of ${path}`,
    // Only exactly 1 takes the singular: 0 gives "0 subgroups" and 1 gives "1 subgroup". The
    // number is printed without separators for thousands.
    subgroups: (n) => (n === 1 ? "1 subgroup" : `${n} subgroups`),
    admins: "Admins",
    moderators: "Moderators",

    notificationsFromGroup: "Notifications from the group",
    whenQuestion: "When do you want Kavro notifications?",
    toggleLabel: (key) => TOGGLE_LABELS.en[key],
    toggleHint: (key) => TOGGLE_HINTS.en[key],
    mutedStatus: "The group is muted. You get no notifications from it.",
    digestQuestion: "Include the group in the daily email?",
    digestLabel: "Yes, include news from the group in my daily email",
    // Words the name of the channel; its present setting comes from `channelChoice`.
    channel: (field) => (field === "pushOverride" ? "Push notifications" : "Email notifications"),
    channelChoice: (value) => {
      // As in Danish, null has to be handled first, or following the account's settings would read
      // as "Always off".
      if (value === null) return "Follow my settings";
      return value ? "Always on" : "Always off";
    },
    reset: "Reset",
    settingNotSaved: "The setting wasn't saved",
    settingsLoadFailed: "Couldn't load the settings.",
    loadingSettings: "Loading settings …",

    loadingMorePosts: "Loading more posts",
    postsLoadFailed: "Couldn't load the posts. Pull down to try again.",
    newPostInGroup: "Create a new post in the group",
    writeSomething: "Write something…",
    privateNoticeTitle: "Private group",
    requestReceived: "Your request has been received and is waiting for an admin to approve it.",
    requestAccess: "Request to join to see posts and take part in discussions.",
    welcomeLabel: "Welcome message",
    welcomeTo: (name) => `Welcome to ${name}`,
    welcomeFrom: (name) => `Welcome message from ${name}`,
    welcomeDefault:
      "Here the group can share posts, photos and documents with each other. Feel free to say hello in the thread.",

    searchMembers: "Search members…",
    noMembersNamed: (query) => `No members called "${query}"`,
    noMembers: "No members",
    // Leaves out the second parameter, which TypeScript allows for a function with fewer
    // parameters. `shown` already carries the right word, so "1 member" becomes "1 member in
    // total".
    membersTotal: (shown) => `${shown} in total`,
    aiBot: "AI bot",
    theGroupsBot: "The group's AI bot",

    searchSubgroups: "Search subgroups…",
    // `shown` is text, so the singular is found by comparing with "1" and not with a number. "1"
    // gives "1 match", while "0" and "12" give "matches".
    matches: (shown) => (shown === "1" ? "1 match" : `${shown} matches`),
    noSubgroupsMatch: (query) => `No subgroups match “${query}”.`,
    noSubgroupsYet: "No subgroups yet",

    galleryIntro: "Here you'll find the photos and videos shared in the discussions.",
    // Keeps the kind in the singular since it names one item: "Video 2 of 5". Greenlandic turns
    // this around and names the whole set first.
    galleryItem: (kind, index, total, name) => `${kind} ${index} of ${total}, shared by ${name}`,
    goToPost: "Go to post",
    noMediaYet: "No photos or videos shared yet",

    customEmojis: "Custom emojis",
    emojisIntro: "The group's own emojis — use them in posts, comments and reactions.",
    emojisOff: "Custom emojis are turned off in this group",
    whoCanAddEmojis: "Who can add emojis?",
    adminsOnly: "Admins only",
    allMembers: "All members",
    addEmoji: "Add emoji",
    searchEmojis: "Search emojis…",
    // The dash belongs to the optional part, so the sentence ends neatly when `canAdd` is false.
    noEmojisYet: (canAdd) => `No custom emojis yet${canAdd ? " — upload the first one above" : ""}`,
    noEmojisMatch: "No emojis match your search",
    emojiA11y: (code, name) => `:${code}:, added by ${name}`,
    addedBy: (name) => `Added by ${name}`,
    deleteEmoji: (code) => `Delete :${code}:`,
    deleteEmojiTitle: "Delete emoji?",
    // Takes the bare code, like `deleteEmoji`: "whale" gives ":whale: will be removed from the
    // group."
    deleteEmojiBody: (code) => `:${code}: will be removed from the group.`,
    emojiDeleteFailed: "Couldn't delete the emoji",
    changeNotSaved: "The change wasn't saved",
    chooseImage: "Choose image",
    chooseOtherImage: "Choose another image",
    shortcode: "Shortcode",
    shortcodePlaceholder: "emoji_name",
    shortcodeConflict: (kind) => CONFLICTS.en[kind],
    shortcodeUnavailable: "This shortcode isn't available.",
    imageUploadFailed: "Couldn't upload the image. Try again.",
    emojiCreateFailed: "Couldn't create the emoji — check that the name is unique and valid",
    creating: "Creating…",
    add: "Add",
  },
  kl: {
    loading: "Utaqqilaarit",
    somethingWentWrong: "Ajutoorpoq.",
    notFound: "Eqimattat nassaarineqanngillat",
    linkOutdated: "Linki atorunnaarsimassaaq.",
    loadFailed: "Eqimattat aaneqarsinnaanngillat",
    checkInternet: "Internettimut attaveqarnerit misissoruk, taava misileeqqigit.",

    privacy: (level) => PRIVACY_NAMES.kl[level],
    privacyText: (level) => PRIVACY_TEXTS.kl[level],
    // The name of the list comes first and the finished count follows after a colon, so the label
    // needs no case ending here.
    membersA11y: (label) => `Ilaasortat: ${label}`,
    created: (date) => `Pilersinneqarpoq ${date}`,
    parentGroup: (path) => `Eqimattat pingaarnerit: ${path}`,
    role: (role) => ROLES.kl[role],
    tab: (key) => TABS.kl[key],
    groupChatTab: "Eqimattat oqaloqatigiinnerat",

    join: "Ilaasortanngorit",
    requestToJoin: "Ilaasortanngornissamut qinnuteqarit",
    acceptInvitation: "Qaaqqusissut akueriuk",
    requestSent: "Qinnuteqaat nassiunneqarpoq",
    requestFailed: "Qinnuteqaat nassiunneqarsinnaanngilaq",
    joinFailed: "Ilaasortanngorsinnaanngilatit",
    withdrawTitle: "Qinnuteqaat peerniarpiuk?",
    // The group's name is set in front with a colon instead of inside the sentence. That way it
    // needs no case ending, whatever the name is.
    withdrawBody: (name) =>
      `${name}: ilaasortanngornissamut qinnuteqaatit peerneqassaaq, aqutsisullu takusinnaajunnaassavaat. Qinnuteqaqqissinnaajuarputit.`,
    withdraw: "Peeruk",
    withdrawFailed: "Qinnuteqaat peerneqarsinnaanngilaq.",
    leaveTitle: "Eqimattat qimanniarpigit?",
    // Built like `withdrawBody`: the name stands alone before the colon, and the sentence after it
    // speaks of the group without naming it.
    leaveBody: (name) =>
      `${name}: ilaasortaajunnaassaatit, eqimattanilu allassinnaajunnaassallutit. Kingusinnerusukkut ilaasortanngoqqinnissamut qinnuteqarsinnaavutit.`,
    leaveGroup: "Eqimattat qimakkit",
    leaveFailed: "Eqimattat qimassinnaanngilatit.",
    membership: "Ilaasortaaneq",
    notifications: "Nalunaarutit",
    shareGroup: "Eqimattat siammarterikkit",
    shareLink: "Eqimattat linkiat siammarteruk",
    inviteTo: (name) => `${name}-mut qaaqqusissut nassiuguk`,

    applyTitle: "Ilaasortanngornissamut qinnuteqarit",
    applyIntro: "Apeqqutit makku akikkit",
    answerTo: (question) => `Akissut: ${question}`,
    sendApplication: "Qinnuteqaat nassiuguk",

    about: "Pillugu",
    rules: "Malittarisassat",
    info: "Paasissutissat",
    groups: "Eqimattat",
    partOf: (path) => `Ilagaat: ${path}`,
    // The number comes after the words and the words stay the same, so 1 needs no case of its own:
    // "Eqimattat ataaniittut 1".
    subgroups: (n) => `Eqimattat ataaniittut ${n}`,
    admins: "Aqutsisut",
    moderators: "Nakkutilliisut",

    notificationsFromGroup: "Eqimattanit nalunaarutit",
    whenQuestion: "Qaqugukkut Kavro-mit nalunaarfigineqarusuppit?",
    toggleLabel: (key) => TOGGLE_LABELS.kl[key],
    toggleHint: (key) => TOGGLE_HINTS.kl[key],
    mutedStatus: "Eqimattat nipaqanngillat. Maannga nalunaarfigineqassanngilatit.",
    digestQuestion: "Eqimattat ullut tamaasa e-mailimut ilaassappat?",
    digestLabel: "Aap, eqimattanit nutaarsiassat ullut tamaasa e-mailinnut ilanngukkit",
    // The same two-way choice as in the other languages: what isn't push is worded as email.
    channel: (field) => (field === "pushOverride" ? "Push-nalunaarutit" : "E-mailikkut nalunaarutit"),
    channelChoice: (value) => {
      // Null comes first here too, since the test below can't tell it from false.
      if (value === null) return "Inissiiffikka malikkit";
      return value ? "Ikumajuartoq" : "Qamingajuartoq";
    },
    reset: "Aallaqqaataanut utertiguk",
    settingNotSaved: "Inissiiffik toqqorneqanngilaq",
    settingsLoadFailed: "Inissiiffiit aaneqarsinnaanngillat.",
    loadingSettings: "Inissiiffiit aaneqarput …",

    loadingMorePosts: "Allagarsiussat amerlanerit aaneqarput",
    postsLoadFailed: "Allagarsiussat aaneqarsinnaanngillat. Misileeqqinniarlutit ammut tummarsiguk.",
    newPostInGroup: "Eqimattani allagarsiussamik nutaamik allagit",
    writeSomething: "Allagit…",
    privateNoticeTitle: "Eqimattat matoqqasut",
    requestReceived: "Qinnuteqaatit tiguneqarpoq, aqutsisumillu akuerineqarnissaa utaqqineqarpoq.",
    requestAccess:
      "Allagarsiussat takujumallugit oqallinnermilu peqataajumallutit ilaasortanngornissamut qinnuteqarit.",
    welcomeLabel: "Tikilluaqqusissut",
    // The name needs a case ending here. Both forms of it are handed to `klCase`, so that the
    // choice between "-mut" and "-imut" is made in one place and not in each text.
    welcomeTo: (name) => `${klCase(name, "-mut", "-imut")} tikilluarit`,
    // The name follows a colon and stays as it is, so this text does without `klCase`, unlike
    // `welcomeTo` above.
    welcomeFrom: (name) => `Tikilluaqqusissut: ${name}`,
    welcomeDefault:
      "Maani eqimattat allagarsiussanik, assinik allakkianillu siammarterisinnaapput. Tikilluaqqusigit allagarsiussami.",

    searchMembers: "Ilaasortanik ujaasigit...",
    // The ending goes on the search text itself and so ends up inside the quotes, because the
    // quotes surround the whole result of `klCase`.
    noMembersNamed: (query) => `Ilaasortani "${klCase(query, "-mik", "-imik")}" ateqartoqanngilaq`,
    noMembers: "Ilaasortaqanngilaq",
    // Ignores `shown` and builds from the number, which is why the signature carries `n` though
    // Danish and English don't use it. The noun comes first and changes with the count: 1 gives
    // "Ilaasortaq 1.", and any other number, 0 included, takes the plural and an ending from
    // `klNum`.
    membersTotal: (_, n) => (n === 1 ? "Ilaasortaq 1." : `Ilaasortat katillutik ${klNum(n, "-t", "-it")}.`),
    aiBot: "AI-botti",
    theGroupsBot: "Eqimattat AI-bottiat",

    searchSubgroups: "Eqimattanik ataaniittunik ujaasigit…",
    matches: (shown) => `Naapertuuttut ${shown}`,
    // Uses the same endings as the search for members, again inside the quotes.
    noSubgroupsMatch: (query) =>
      `Eqimattani ataaniittuni “${klCase(query, "-mik", "-imik")}” ateqartoqanngilaq.`,
    noSubgroupsYet: "Suli eqimattanik ataaniittoqanngilaq",

    galleryIntro: "Maani assit videotillu oqallinnerni siammarterneqarsimasut nassaarisinnaavatit.",
    // Names the set before the item: with "Asseq", index 3 and total 12, the text starts with
    // "Assit", then the total 12 with its ending, then "ilaat 3". This is why the kind is put in
    // the plural and why the total comes before the index. The name takes the ending for the one
    // who shared it.
    galleryItem: (kind, index, total, name) =>
      `${kindsInGreenlandic(kind)} ${klNum(total, "-t", "-it")} ilaat ${index}, ${klCase(name, "-p", "-ip")} siammarnera`,
    goToPost: "Allagarsiussamut ingerlagit",
    noMediaYet: "Suli assinik videonilluunniit siammarterisoqanngilaq",

    customEmojis: "Eqimattat emojii",
    emojisIntro: "Eqimattat namminneq emojii — allagarsiussani, oqaaseqaatini qisuariaatinilu atukkit.",
    emojisOff: "Emojit namminerisat eqimattani matuneqarput",
    whoCanAddEmojis: "Kikkut emojinik ilanngussisinnaappat?",
    adminsOnly: "Aqutsisut kisimik",
    allMembers: "Ilaasortat tamarmik",
    addEmoji: "Emoji ilanngukkiuk",
    searchEmojis: "Emojimik ujaasigit…",
    // The same condition as in the other languages: only those who may add emojis are pointed to
    // the place above.
    noEmojisYet: (canAdd) =>
      `Suli emojinik namminerisanik peqanngilaq${canAdd ? " — siulleq qulaani ilanngukkiuk" : ""}`,
    noEmojisMatch: "Ujaasinermut emojit naapertuutinngillat",
    // The code stays bare between its colons, and only the name takes an ending. The second half
    // is the same wording as `addedBy`, so keep the two alike.
    emojiA11y: (code, name) => `:${code}:, ${klCase(name, "-p", "-ip")} ilanngussaa`,
    addedBy: (name) => `${klCase(name, "-p", "-ip")} ilanngussaa`,
    deleteEmoji: (code) => `:${code}: peeruk`,
    deleteEmojiTitle: "Emoji peerniarpiuk?",
    deleteEmojiBody: (code) => `:${code}: eqimattanit peerneqassaaq.`,
    emojiDeleteFailed: "Emoji peerneqarsinnaanngilaq",
    changeNotSaved: "Allannguut toqqorneqanngilaq",
    chooseImage: "Asseq toqqaruk",
    chooseOtherImage: "Asseq alla toqqaruk",
    shortcode: "Shortcode",
    shortcodePlaceholder: "emoji_aqqa",
    // Reads the Greenlandic row of CONFLICTS, so a new kind of conflict needs its text there and
    // no change here.
    shortcodeConflict: (kind) => CONFLICTS.kl[kind],
    shortcodeUnavailable: "Shortcode taanna atorneqarsinnaanngilaq.",
    imageUploadFailed: "Asseq nassiunneqarsinnaanngilaq. Misileeqqigit.",
    emojiCreateFailed:
      "Emoji pilersinneqarsinnaanngilaq — misissoruk aqqa atorneqareersimannginnersoq atorneqarsinnaanersorlu",
    creating: "Pilersinneqarpoq…",
    add: "Ilanngukkiuk",
  },
});
