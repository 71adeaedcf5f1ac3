/*
 * Holds the Danish, English and Greenlandic texts for posts and comments: the card, its menus and
 * sheets, polls, link previews, attachments and the post screen. Fixed texts are plain strings,
 * and those with a name, number or date in them are functions, so that each language decides its
 * own word order and plural. Labels for menu actions and the moderation sheet lie in typed tables
 * of their own, one per language, and are reached through menu and moderation. Numbers are
 * inserted as they come, and only the Greenlandic texts reshape a date.
 */
import { defineMessages, klCase } from "@/ui/text/locales";

/** What the menu of a post or a comment offers. */
export type PostAction =
  | "edit"
  | "hide"
  | "unhide"
  | "pin"
  | "unpin"
  | "makePublic"
  | "makePrivate"
  | "participants"
  | "addToDocuments"
  | "flag"
  | "delete";

/** What the moderation sheet does. */
export type ModerationMode = "delete" | "hide" | "flag";

/**
 * The words of one sheet from start to end: the title and description ask, confirm stands on the
 * button until it is pressed, pending takes its place, and error tells of a failure.
 */
interface ModerationTexts {
  title: string;
  /**
   * For hiding it also says who can still see the post, so a change to that rule has to be made in
   * three languages.
   */
  description: string;
  confirm: string;
  /** The button while the request runs. */
  pending: string;
  /**
   * Each one ends by asking the user to try again, so it suits a request that can simply be
   * repeated.
   */
  error: string;
}

/**
 * Needs a label for each action: a new member of PostAction won't compile until all three menu
 * tables have it, so a lookup by action can't come back undefined.
 */
type MenuTexts = Readonly<Record<PostAction, string>>;
type ModerationTable = Readonly<Record<ModerationMode, ModerationTexts>>;

/**
 * A label says what a press will do, not how things are. For a hidden post the action reads "Vis
 * igen", while the word for its state, "Skjult", is a separate text in postMessages.
 */
const menuDa: MenuTexts = {
  edit: "Rediger",
  hide: "Skjul",
  unhide: "Vis igen",
  pin: "Fastgør",
  unpin: "Frigør",
  makePublic: "Gør offentligt",
  makePrivate: "Gør privat igen",
  participants: "Skriv til deltagerne",
  addToDocuments: "Tilføj til dokumenter",
  flag: "Anmeld",
  delete: "Slet",
};
/**
 * The wording can differ from the key: flag reads "Report", and participants reads "Message the
 * participants". Code has to go by the key, not by the label.
 */
const menuEn: MenuTexts = {
  edit: "Edit",
  hide: "Hide",
  unhide: "Show again",
  pin: "Pin",
  unpin: "Unpin",
  makePublic: "Make public",
  makePrivate: "Make private again",
  participants: "Message the participants",
  addToDocuments: "Add to documents",
  flag: "Report",
  delete: "Delete",
};
/**
 * The "again" of unhide and makePrivate is a word of its own in Danish and English. Here it is
 * built into the verb, so these labels can't be put together from parts.
 */
const menuKl: MenuTexts = {
  edit: "Aaqqissoruk",
  hide: "Isertoruk",
  unhide: "Takuteqqiguk",
  pin: "Aalajangersimatiguk",
  unpin: "Aalajangersimajunnaarsiguk",
  makePublic: "Tamanut ammaruk",
  makePrivate: "Matoqqatiteqqiguk",
  participants: "Peqataasunut allagit",
  addToDocuments: "Allakkianut ilanngukkiuk",
  flag: "Nalunaarutigiuk",
  delete: "Peeruk",
};

/**
 * Deleting and hiding speak of a post, so they don't fit a comment, for which postMessages has
 * deleteCommentTitle and its companions. The texts for flag name neither.
 */
const moderationDa: ModerationTable = {
  delete: {
    title: "Slet opslag?",
    description: "Er du sikker på, at du vil slette dette opslag?",
    confirm: "Slet",
    pending: "Sletter…",
    error: "Opslaget kunne ikke slettes. Prøv igen.",
  },
  hide: {
    title: "Skjul opslag?",
    description: "Opslaget skjules for alle andre end forfatteren og gruppens moderatorer.",
    confirm: "Skjul",
    pending: "Skjuler…",
    error: "Opslaget kunne ikke skjules. Prøv igen.",
  },
  flag: {
    title: "Anmeld",
    description: "Hvad er problemet?",
    confirm: "Send anmeldelse",
    pending: "Sender...",
    error: "Anmeldelsen kunne ikke sendes. Prøv igen.",
  },
};
const moderationEn: ModerationTable = {
  delete: {
    title: "Delete post?",
    description: "Are you sure you want to delete this post?",
    confirm: "Delete",
    pending: "Deleting…",
    error: "Couldn't delete the post. Try again.",
  },
  hide: {
    title: "Hide post?",
    description: "The post will be hidden from everyone except the author and the group's moderators.",
    confirm: "Hide",
    pending: "Hiding…",
    error: "Couldn't hide the post. Try again.",
  },
  flag: {
    title: "Report",
    description: "What's the problem?",
    confirm: "Send report",
    pending: "Sending…",
    error: "Couldn't send the report. Try again.",
  },
};
/**
 * Confirm is an order and pending a statement that the work is going on: "Peeruk" becomes
 * "Peerneqarpoq…". The two have to be kept apart in each mode.
 */
const moderationKl: ModerationTable = {
  delete: {
    title: "Allagarsiussaq peerniarpiuk?",
    description: "Allagarsiussaq una peerumallugu qularutiginngiliuk?",
    confirm: "Peeruk",
    pending: "Peerneqarpoq…",
    error: "Allagarsiussaq peerneqarsinnaanngilaq. Misileeqqigit.",
  },
  hide: {
    title: "Allagarsiussaq isertorniarpiuk?",
    description: "Allagarsiussaq allattumut eqimattanilu nakkutilliisunut kisimi takuneqarsinnaassaaq.",
    confirm: "Isertoruk",
    pending: "Isertorneqarpoq…",
    error: "Allagarsiussaq isertorneqarsinnaanngilaq. Misileeqqigit.",
  },
  flag: {
    title: "Nalunaarutigiuk",
    description: "Suna ajornartorsiutaava?",
    confirm: "Nalunaarut nassiuguk",
    pending: "Nassiunneqarpoq...",
    error: "Nalunaarut nassiunneqarsinnaanngilaq. Misileeqqigit.",
  },
};

/** A Danish date inside a Greenlandic sentence. */
const klDate = (date: string) => date.replace(" kl. ", " nal. ");

/** The texts of everything that shows a post or a comment. */
export const postMessages = defineMessages({
  da: {
    // The post card
    hidden: "Skjult",
    textCopied: "Tekst kopieret",
    copied: "Kopieret ✓",
    unhideFailed: "Opslaget kunne ikke vises igen. Prøv igen.",
    pinFailed: "Opslaget kunne ikke fastgøres. Prøv igen.",
    unpinFailed: "Opslaget kunne ikke frigøres. Prøv igen.",
    makePublicFailed: "Opslaget kunne ikke gøres offentligt. Prøv igen.",
    makePrivateFailed: "Opslaget kunne ikke gøres privat. Prøv igen.",
    confirmPublicTitle: "Gør opslaget offentligt?",
    confirmPublicBody:
      "Alle med linket kan så læse opslaget — også folk uden for gruppen, og uden at logge ind. Navne, billeder og personer, der er nævnt i opslaget, bliver synlige for alle. Kommentarerne er stadig kun for medlemmer.",
    publicBadge: "Offentligt",
    publicBadgeHint: "Alle med linket kan se dette opslag",
    cannotReact: "Du kan ikke reagere på dette opslag",
    cannotComment: "Du kan ikke kommentere dette opslag",
    // Exactly one takes the singular and everything else the plural, zero included: 1 gives "1
    // billede", 0 gives "0 billeder" and 3 gives "3 billeder".
    images: (n: number) => (n === 1 ? `${n} billede` : `${n} billeder`),
    video: "Video",
    audio: "Lyd",
    file: "Fil",
    poll: "Afstemning",
    reactions: (n: number) => `${n} reaktioner`,
    // The same words as gapComments, but under a key of its own, since that one stands for
    // comments folded away.
    comments: (n: number) => (n === 1 ? `${n} kommentar` : `${n} kommentarer`),
    opensPost: "Åbner opslaget",
    removeReaction: "Fjern reaktion",
    comment: "Kommenter",
    share: "Del",
    sharePost: "Del opslaget",
    sentTo: (name: string) => `Sendt til ${name}`,
    // Reads like openFile in all three languages; the two keys let one be reworded without the
    // other.
    openGroup: (name: string) => `Åbn ${name}`,
    fromGroup: (name: string) => `Fra ${name}`,
    edited: "redigeret",
    pinned: "Fastgjort",
    postActions: "Handlinger for dette opslag",
    publishedWhenVideoReady: "Udgives, når videoen er klar",
    videoFailedOnly: "Videoen kunne ikke behandles, og der er ikke andet i opslaget end den.",
    videoFailedRemove: "Videoen kunne ikke behandles. Fjern den, så bliver opslaget slået op.",

    // Its menus and sheets
    menu: (action: PostAction) => menuDa[action],
    reported: "Anmeldt ✓",
    // Gives all five texts of a mode at once, so a sheet can take title, button and error from one
    // lookup and not mix modes.
    moderation: (mode: ModerationMode) => moderationDa[mode],
    authorIsTold: "Forfatteren får besked om afgørelsen.",
    citeRule: " Du kan henvise til den regel, der er brudt.",
    breaksRule: "Bryder en regel? (valgfrit)",
    optionalReason: "Valgfri begrundelse...",
    copyLink: "Kopiér link",
    moreShareOptions: "Flere muligheder…",
    shareToGroup: "Del i en gruppe",
    sendAsMessage: "Send som besked",
    sendNote: "Tilføj en besked (valgfrit)",
    noGroupToShareIn: "Der er ingen anden gruppe, du kan skrive i.",

    // The author line
    anonymous: "Anonym",
    youAnonymous: "Dig (anonymt)",
    writtenByBot: "Skrevet af en AI-bot, ikke en person",
    howBotAnswered: "Se hvordan botten nåede frem til svaret",
    // Names the group above, so the role isn't taken for one in the group itself.
    parentGroupAdmin: (name: string) => `Administrator i overgruppen ${name}`,
    profile: "Profil",

    // Link previews
    group: "Gruppe",
    membersCount: (n: number) => `${n} medlemmer`,
    invitation: "Invitation",
    invitedTo: (name: string) => `Du er inviteret til ${name}`,
    document: "Dokument",
    event: "Begivenhed",
    post: "Opslag",
    postBy: (name: string) => `Opslag af ${name}`,

    // Reactions
    react: "Reagér",
    seeWhoReacted: "Se hvem der har reageret",

    // Polls
    resultOnCloseAt: (date: string) => `Resultatet vises, når afstemningen lukker ${date}`,
    resultOnClose: "Resultatet vises, når afstemningen lukker",
    resultStaffOnly: "Resultatet er kun for administratorer",
    resultOnVote: "Resultatet vises, når du har stemt",
    resultHidden: "Resultatet er skjult",
    votes: (n: number) => (n === 1 ? `${n} stemme` : `${n} stemmer`),
    chooseSeveral: "Vælg flere",
    votersVisible: "Alle kan se, hvem der har stemt",
    updating: "Opdaterer...",
    pollClosed: "Afstemningen er lukket",
    closes: (date: string) => `Lukker ${date}`,
    // The number isn't rounded here: 33 reads "33 procent", but 33.333 would be shown with all its
    // decimals. The caller has to round it.
    optionPercent: (option: string, percent: number) => `${option}, ${percent} procent`,
    vote: "Stem",
    changeAnswer: "Skift svar",
    removeVote: "Fjern stemme",

    // Folded comments
    gapComments: (n: number) => (n === 1 ? `${n} kommentar` : `${n} kommentarer`),
    // The count stands in brackets after the word, so the text needs no singular: "Vis svar (1)"
    // and "Vis svar (4)".
    gapReplies: (n: number) => `Vis svar (${n})`,

    // Comments and their menu
    newComment: "Ny",
    commentDeleted: "Denne kommentar er blevet slettet",
    editedSuffix: " · redigeret",
    deleteCommentTitle: "Slet kommentar?",
    deleteCommentBody: "Er du sikker på, at du vil slette denne kommentar?",
    deleteCommentFailed: "Kommentaren kunne ikke slettes. Prøv igen.",

    // The post screen
    joinToReadComments: "Bliv medlem for at læse kommentarerne",
    postGone: "Opslaget findes ikke længere",
    postLoadFailed: "Opslaget kunne ikke hentes",
    postGoneHint: "Det kan være slettet, eller du har ikke adgang til det.",
    noCommentsYet: "Ingen kommentarer endnu — vær den første!",
    commentsLoadFailed: "Kommentarerne kunne ikke hentes. Tryk for at prøve igen.",

    // Filing an attachment among the group's documents
    pickFileToFile: "Vælg den fil, der skal i dokumenterne.",
    // The full stop comes right after the name, so a file called plan.pdf gives "Vælg en mappe til
    // plan.pdf."
    pickFolderFor: (name: string) => `Vælg en mappe til ${name}.`,
    addingToDocuments: "Tilføjer filen…",
    alreadyInDocuments: "Filen ligger allerede i gruppens dokumenter.",
    noFolder: "Direkte i Dokumenter",
    addedToDocuments: "Filen ligger nu i gruppens dokumenter.",
    addToDocumentsFailed: "Filen kunne ikke tilføjes. Prøv igen.",

    // Pictures, videos and files
    image: "Billede",
    // Nothing is added to the position, so it has to be counted from one: the first of five
    // pictures is 1 and gives "Vis billede 1 af 5". An index straight from an array would be one
    // too low.
    showImage: (position: number, total: number) => `Vis billede ${position} af ${total}`,
    playVideoN: (position: number, total: number) => `Afspil video ${position} af ${total}`,
    playYouTube: "Afspil video fra YouTube",
    youTube: "YouTube",
    // Names the file, so that several attachments under one post can be told apart.
    openFile: (name: string) => `Åbn ${name}`,
    shareFile: (name: string) => `Del ${name}`,
    shareImage: "Del billede",
  },
  en: {
    hidden: "Hidden",
    textCopied: "Text copied",
    copied: "Copied ✓",
    unhideFailed: "Couldn't show the post again. Try again.",
    pinFailed: "Couldn't pin the post. Try again.",
    unpinFailed: "Couldn't unpin the post. Try again.",
    makePublicFailed: "Couldn't make the post public. Try again.",
    makePrivateFailed: "Couldn't make the post private. Try again.",
    confirmPublicTitle: "Make the post public?",
    confirmPublicBody:
      "Anyone with the link can then read the post — also people outside the group, and without signing in. Names, pictures and people mentioned in the post become visible to everyone. The comments are still only for members.",
    publicBadge: "Public",
    publicBadgeHint: "Anyone with the link can see this post",
    cannotReact: "You can't react to this post",
    cannotComment: "You can't comment on this post",
    // The types of the parameters are written out in the Danish texts alone and are inferred here,
    // so a new parameter starts there.
    images: (n) => (n === 1 ? "1 image" : `${n} images`),
    video: "Video",
    audio: "Audio",
    file: "File",
    poll: "Poll",
    // Has a singular: 1 gives "1 reaction", while 0 and 2 give "0 reactions" and "2 reactions".
    reactions: (n) => (n === 1 ? "1 reaction" : `${n} reactions`),
    comments: (n) => (n === 1 ? "1 comment" : `${n} comments`),
    opensPost: "Opens the post",
    removeReaction: "Remove reaction",
    comment: "Comment",
    share: "Share",
    sharePost: "Share the post",
    sentTo: (name) => `Sent to ${name}`,
    openGroup: (name) => `Open ${name}`,
    fromGroup: (name) => `From ${name}`,
    edited: "edited",
    pinned: "Pinned",
    postActions: "Actions for this post",
    publishedWhenVideoReady: "Will be published when the video is ready",
    videoFailedOnly: "The video couldn't be processed, and there is nothing else in the post.",
    videoFailedRemove: "The video couldn't be processed. Remove it, and the post will be published.",

    // The keys are the same in each language, so a menu is built once from its actions, and only
    // the labels change with the language.
    menu: (action) => menuEn[action],
    reported: "Reported ✓",
    // Hands out the table's own object, not a copy. Readonly covers the modes but not the texts
    // inside them, so callers must leave those alone.
    moderation: (mode) => moderationEn[mode],
    authorIsTold: "The author is told about the decision.",
    citeRule: " You can refer to the rule that was broken.",
    breaksRule: "Does it break a rule? (optional)",
    optionalReason: "Optional reason…",
    copyLink: "Copy link",
    moreShareOptions: "More options…",
    shareToGroup: "Share in a group",
    sendAsMessage: "Send as a message",
    sendNote: "Add a message (optional)",
    noGroupToShareIn: "There is no other group you can post in.",

    anonymous: "Anonymous",
    youAnonymous: "You (anonymous)",
    writtenByBot: "Written by an AI bot, not a person",
    howBotAnswered: "See how the bot arrived at the answer",
    parentGroupAdmin: (name) => `Admin in the parent group ${name}`,
    profile: "Profile",

    group: "Group",
    membersCount: (n) => (n === 1 ? "1 member" : `${n} members`),
    invitation: "Invitation",
    invitedTo: (name) => `You're invited to ${name}`,
    document: "Document",
    event: "Event",
    post: "Post",
    // With "by" the name needs no genitive, which would vary for names that end in s.
    postBy: (name) => `Post by ${name}`,

    react: "React",
    seeWhoReacted: "See who reacted",

    // The date comes straight after "closes", already written out by the caller, so it has to read
    // well there without a preposition.
    resultOnCloseAt: (date) => `The result will be shown when the poll closes ${date}`,
    resultOnClose: "The result will be shown when the poll closes",
    resultStaffOnly: "The result is only for administrators",
    resultOnVote: "The result will be shown when you have voted",
    resultHidden: "The result is hidden",
    votes: (n) => (n === 1 ? "1 vote" : `${n} votes`),
    chooseSeveral: "Choose several",
    votersVisible: "Everyone can see who has voted",
    updating: "Updating…",
    pollClosed: "The poll is closed",
    closes: (date) => `Closes ${date}`,
    // The comma sets the option's text apart from its share, whatever the option ends with: "Yes,
    // 40 per cent".
    optionPercent: (option, percent) => `${option}, ${percent} per cent`,
    vote: "Vote",
    changeAnswer: "Change answer",
    removeVote: "Remove vote",

    // Only a number of comments, while gapReplies is an invitation to open them.
    gapComments: (n) => (n === 1 ? `${n} comment` : `${n} comments`),
    gapReplies: (n) => `Show replies (${n})`,

    newComment: "New",
    commentDeleted: "This comment has been deleted",
    editedSuffix: " · edited",
    deleteCommentTitle: "Delete comment?",
    deleteCommentBody: "Are you sure you want to delete this comment?",
    deleteCommentFailed: "Couldn't delete the comment. Try again.",

    joinToReadComments: "Join to read the comments",
    postGone: "The post no longer exists",
    postLoadFailed: "Couldn't load the post",
    postGoneHint: "It may have been deleted, or you don't have access to it.",
    noCommentsYet: "No comments yet — be the first!",
    commentsLoadFailed: "Couldn't load the comments. Tap to try again.",

    pickFileToFile: "Choose the file to add.",
    // The name is the file's, not the folder's; noFolder is the text for filing it without one.
    pickFolderFor: (name) => `Choose a folder for ${name}.`,
    addingToDocuments: "Adding the file…",
    alreadyInDocuments: "The file is already in the group's documents.",
    noFolder: "Directly in Documents",
    addedToDocuments: "The file is now in the group's documents.",
    addToDocumentsFailed: "The file could not be added. Try again.",

    image: "Image",
    // Neither number is checked, so "Show image 6 of 5" would come out just as given.
    showImage: (position, total) => `Show image ${position} of ${total}`,
    playVideoN: (position, total) => `Play video ${position} of ${total}`,
    playYouTube: "Play video from YouTube",
    youTube: "YouTube",
    openFile: (name) => `Open ${name}`,
    shareFile: (name) => `Share ${name}`,
    shareImage: "Share image",
  },
  kl: {
    hidden: "Isertorneqarpoq",
    textCopied: "Allagaq assilineqarpoq",
    copied: "Assilineqarpoq ✓",
    unhideFailed: "Allagarsiussaq takuteqqinneqarsinnaanngilaq. Misileeqqigit.",
    pinFailed: "Allagarsiussaq aalajangersimatinneqarsinnaanngilaq. Misileeqqigit.",
    unpinFailed: "Allagarsiussaq suli aalajangersimavoq. Misileeqqigit.",
    makePublicFailed: "Allagarsiussaq tamanut ammarneqarsinnaanngilaq. Misileeqqigit.",
    makePrivateFailed: "Allagarsiussaq matoqqatinneqarsinnaanngilaq. Misileeqqigit.",
    confirmPublicTitle: "Allagarsiussaq tamanut ammarniarpiuk?",
    confirmPublicBody:
      "Linkimik peqartut tamarmik allagarsiussaq atuarsinnaalissavaat — aamma eqimattani ilaasortaanngitsut, iseratik. Atit, assit inuillu allagarsiussami taaneqartut tamanut takuneqarsinnaalissapput. Oqaaseqaatit suli ilaasortanut kisimik ammassapput.",
    publicBadge: "Tamanut ammavoq",
    publicBadgeHint: "Linkimik peqartut tamarmik allagarsiussaq una takusinnaavaat",
    cannotReact: "Allagarsiussaq una qisuariarfigisinnaanngilat",
    cannotComment: "Allagarsiussaq una oqaaseqarfigisinnaanngilat",
    // The noun comes before the number and changes with it: "asseq 1", but "assit 0" and "assit
    // 3". A count put in front of a translated word wouldn't do here.
    images: (n) => (n === 1 ? "asseq 1" : `assit ${n}`),
    video: "Video",
    audio: "Nipi",
    file: "Fili",
    poll: "Taasineq",
    reactions: (n) => (n === 1 ? "qisuariarneq 1" : `qisuariarnerit ${n}`),
    comments: (n) => (n === 1 ? "oqaaseqaat 1" : `oqaaseqaatit ${n}`),
    opensPost: "Allagarsiussaq ammarpaa",
    removeReaction: "Qisuariarneq peeruk",
    comment: "Oqaaseqarit",
    share: "Siammaruk",
    sharePost: "Allagarsiussaq siammaruk",
    // Greenlandic puts the "to" on the end of the name. klCase gets both forms of the ending, with
    // and without the linking i, because which one fits depends on the name.
    sentTo: (name) => `${klCase(name, "-mut", "-imut")} nassiunneqarpoq`,
    // Here the name is what the verb acts on and stands without an ending, so klCase isn't needed.
    openGroup: (name) => `${name} ammaruk`,
    // The whole text is the name with the ending for "from"; no other word stands beside it.
    fromGroup: (name) => klCase(name, "-mit", "-imit"),
    edited: "aaqqissorneqarpoq",
    pinned: "Aalajangersimavoq",
    postActions: "Allagarsiussamut iliuutsit",
    publishedWhenVideoReady: "Video piareerpat saqqummiunneqassaaq",
    videoFailedOnly: "Video suliarineqarsinnaanngilaq, allagarsiussamilu allamik imaqanngilaq.",
    videoFailedRemove: "Video suliarineqarsinnaanngilaq. Peeruk, taava allagarsiussaq saqqummiunneqassaaq.",

    menu: (action) => menuKl[action],
    reported: "Nalunaarutigineqarpoq ✓",
    moderation: (mode) => moderationKl[mode],
    authorIsTold: "Allattoq aalajangernermik ilisimatinneqassaaq.",
    citeRule: " Malittarisassaq unioqqutinneqartoq innersuussutigisinnaavat.",
    breaksRule: "Malittarisassaq unioqqutinneqarpa? (namminneq toqqagassaq)",
    optionalReason: "Peqqutaasoq (namminneq toqqagassaq)...",
    copyLink: "Linki assiliuk",
    moreShareOptions: "Periarfissat amerlanerit…",
    shareToGroup: "Eqimattani siammaruk",
    sendAsMessage: "Oqariartuutitut nassiuguk",
    sendNote: "Oqariartuut ilanngukkiuk (namminneq toqqagassaq)",
    noGroupToShareIn: "Eqimattanik allanik allaffigisinnaasannik peqanngilaq.",

    anonymous: "Ateqanngitsoq",
    youAnonymous: "Illit (ateqanngitsutut)",
    writtenByBot: "AI-botimit allanneqarpoq, inummit pinnani",
    howBotAnswered: "Bottip qanoq akissummut apuussimanera takuuk",
    // Before a colon the name needs no ending, which a running sentence would have asked for.
    parentGroupAdmin: (name) => `Eqimattat pingaarnerit ${name}: aqutsisoq`,
    profile: "Profili",

    group: "Eqimattat",
    membersCount: (n) => (n === 1 ? "ilaasortaq 1" : `ilaasortat ${n}`),
    invitation: "Qaaqqusissut",
    invitedTo: (name) => `${klCase(name, "-mut", "-imut")} qaaqquneqarputit`,
    document: "Allakkiaq",
    event: "Pisussaq",
    post: "Allagarsiussaq",
    // The owner's ending goes on the name here, so this passes -p and -ip where sentTo passes -mut
    // and -imut.
    postBy: (name) => `${klCase(name, "-p", "-ip")} allagarsiussaa`,

    react: "Qisuariarit",
    seeWhoReacted: "Kikkut qisuariarsimanersut takukkit",

    // The date stands in the middle of the sentence, where Danish and English have it last. klDate
    // turns its " kl. " into " nal. ": "3. maj kl. 14.00" becomes "3. maj nal. 14.00".
    resultOnCloseAt: (date) => `Taasineq ${klDate(date)} matuppat inernera takutinneqassaaq`,
    resultOnClose: "Taasineq matuppat inernera takutinneqassaaq",
    resultStaffOnly: "Inernera aqutsisunut kisimi takuneqarsinnaavoq",
    resultOnVote: "Taaseeruit inernera takutinneqassaaq",
    resultHidden: "Inernera isertorneqarpoq",
    votes: (n) => (n === 1 ? "taasineq 1" : `taasinerit ${n}`),
    chooseSeveral: "Arlallit toqqakkit",
    votersVisible: "Kikkut taasisimanersut tamanit takuneqarsinnaavoq",
    updating: "Nutarterneqarpoq...",
    pollClosed: "Taasineq matuvoq",
    // A date without " kl. ", spaces included, passes through klDate unchanged, so a day with no
    // time can be given too. Only the first match is replaced, which is enough for one date.
    closes: (date) => `${klDate(date)} matussaaq`,
    optionPercent: (option, percent) => `${option}, ${percent} procenti`,
    vote: "Taasigit",
    changeAnswer: "Akissut allanngortiguk",
    removeVote: "Taasineq peeruk",

    gapComments: (n) => (n === 1 ? "oqaaseqaat 1" : `oqaaseqaatit ${n}`),
    gapReplies: (n) => `Akissutit takukkit (${n})`,

    newComment: "Nutaaq",
    commentDeleted: "Oqaaseqaat una peerneqarpoq",
    editedSuffix: " · aaqqissorneqarpoq",
    deleteCommentTitle: "Oqaaseqaat peerniarpiuk?",
    deleteCommentBody: "Oqaaseqaat una peerumallugu qularutiginngiliuk?",
    deleteCommentFailed: "Misileeqqigit.",

    joinToReadComments: "Oqaaseqaatit atuarniarlugit ilaasortanngorit",
    postGone: "Allagarsiussaq peerneqarpoq",
    postLoadFailed: "Allagarsiussaq aaneqarsinnaanngilaq",
    postGoneHint: "Peerneqarsimasinnaavoq, imaluunniit isersinnaatitaanngilatit.",
    noCommentsYet: "Suli oqaaseqaateqanngilaq — siulliugit!",
    commentsLoadFailed: "Oqaaseqaatit aaneqarsinnaanngillat. Misileeqqinniaruit tooruk.",

    pickFileToFile: "Fili allakkianut ilanngunneqartussaq toqqaruk.",
    // The name follows a colon and so stays as it is; a case ending would run into a suffix such
    // as .pdf.
    pickFolderFor: (name) => `Mappimik toqqaagit: ${name}`,
    addingToDocuments: "Fili ilanngunneqarpoq…",
    alreadyInDocuments: "Fili eqimattat allakkiaanniireerpoq.",
    noFolder: "Allakkiani toqqaannartumik",
    addedToDocuments: "Fili massakkut eqimattat allakkiaanniippoq.",
    addToDocumentsFailed: "Fili ilanngunneqarsinnaanngilaq. Misileeqqigit.",

    image: "Asseq",
    // The slash stands for "of": the second of five gives "Asseq 2/5 takutiguk".
    showImage: (position, total) => `Asseq ${position}/${total} takutiguk`,
    playVideoN: (position, total) => `Video ${position}/${total} isiginnaaruk`,
    playYouTube: "YouTube-imeersoq video isiginnaaruk",
    youTube: "YouTube",
    // The file name comes first and is left bare, just as the group's is in openGroup.
    openFile: (name) => `${name} ammaruk`,
    shareFile: (name) => `${name} siammaruk`,
    shareImage: "Asseq siammaruk",
  },
});
