/*
 * Holds the texts around sign-in and lost connections in the three languages da, en and kl. Fixed
 * texts are plain strings; those that depend on a reason are functions that look it up in one of
 * two tables, and those with a link or an address inside return a list of parts for the caller to
 * draw. OfflineScreen and OfflineToast take their texts from here through useT, so a key renamed
 * here has to be renamed there too.
 */
import type { ReactNode } from "react";
import type { LoginFailure, SignedOutNotice } from "@/session/records";
import { defineMessages, type Locale } from "@/ui/text/locales";

/** Turns a piece of a sentence into a link; as parts of a list, the elements need keys. */
type LinkPart = (text: string) => ReactNode;

/**
 * Read by language first and reason second: ERRORS.en.rateLimited is the text about too many
 * attempts. The type demands a text for each pair, so a reason added to LoginFailure, or a new
 * language, won't compile until the table is filled in. The entry unknown is a reason like the
 * others and no automatic fallback: the caller has to pass it.
 */
const ERRORS: Record<Locale, Record<LoginFailure, string>> = {
  da: {
    invalidCredentials: "Login fejlede. Tjek e-mailadresse og adgangskode.",
    invalidCode:
      "Koden er forkert eller udløbet. Prøv igen, bed om en ny kode, eller log ind med adgangskode.",
    linkGone: "Linket er udløbet eller allerede brugt.",
    rateLimited: "For mange forsøg. Vent et øjeblik og prøv igen.",
    offline: "Ingen forbindelse. Tjek dit netværk og prøv igen.",
    unknown: "Noget gik galt. Prøv igen.",
  },
  en: {
    invalidCredentials: "Sign-in failed. Check your email address and password.",
    invalidCode:
      "The code is wrong or has expired. Try again, ask for a new code, or sign in with your password.",
    linkGone: "The link has expired or has already been used.",
    rateLimited: "Too many attempts. Wait a moment and try again.",
    offline: "No connection. Check your network and try again.",
    unknown: "Something went wrong. Try again.",
  },
  kl: {
    invalidCredentials: "Isissutaasartoq ajutoorpoq. E-mailip adressia isissutissarlu misissukkit.",
    invalidCode:
      "Kode kukkuvoq atorunnaarsimalluniluunniit. Misileeqqigit, kodemik nutaamik piumagit imaluunniit isissutissat atorlugu iserit.",
    linkGone: "Linki atorunnaareerpoq imaluunniit atorneqareerpoq.",
    rateLimited: "Misiliinerit amerlavallaarput. Utaqqilaarit misileeqqillutillu.",
    offline: "Attaveqanngilaq. Internettimut attaveqarnerit misissoruk, taava misileeqqigit.",
    unknown: "Ajutoorpoq. Misileeqqigit.",
  },
};

/**
 * Built like ERRORS, but keyed by why the user stands at the sign-in again rather than by why an
 * attempt failed. The reason linkGone exists in both tables with the same wording, so a change to
 * that text has to be made twice in each language.
 */
const NOTICES: Record<Locale, Record<SignedOutNotice, string>> = {
  da: {
    loggedOut: "Du er blevet logget ud. Log ind igen.",
    loginBroken: "Noget gik galt med login. Log ind igen.",
    accountDeleted: "Din konto er slettet.",
    linkGone: "Linket er udløbet eller allerede brugt.",
  },
  en: {
    loggedOut: "You've been signed out. Sign in again.",
    loginBroken: "Something went wrong with sign-in. Sign in again.",
    accountDeleted: "Your account has been deleted.",
    linkGone: "The link has expired or has already been used.",
  },
  kl: {
    loggedOut: "Anisinneqarputit. Iseqqigit.",
    loginBroken: "Iserniarneq iluatsinngilaq. Iseqqigit.",
    accountDeleted: "Kontot peerneqarpoq.",
    linkGone: "Linki atorunnaareerpoq imaluunniit atorneqareerpoq.",
  },
};

/** The screens before sign-in show the Danish texts; what shows later follows the account's language. */
export const loginMessages = defineMessages({
  da: {
    welcomeBack: "Velkommen tilbage",
    email: "E-mail",
    password: "Adgangskode",
    forgotPassword: "Jeg har glemt min adgangskode",
    signingIn: "Logger ind...",
    signIn: "Log ind",
    privacyPolicy: "Privatlivspolitik",
    signInWithoutPassword: "Log ind uden adgangskode",
    sending: "Sender...",
    checkEmail: "Tjek din mail",
    orEnterCode: "Eller skriv koden fra mailen",
    otherWays: "Log ind med engangskoden eller din adgangskode",
    alreadySignedIn: "Du er allerede logget ind",
    invitationHeld: "Du har fået en invitation. Log ind, så åbner den bagefter.",
    invitationNewcomer: "Ny på Kavro? Opret din konto via invitationen",
    codeNoAccount:
      "Uden en konto kommer der ingen mail. Kavro er kun for inviterede endnu, men du kan tilmelde dig ventelisten nedenfor.",
    code: "Kode",
    sendAgain: "Send igen",
    changeEmail: "Brug en anden e-mail",
    codeResent: "Vi har sendt en ny mail.",
    usePasswordInstead: "Log ind med adgangskode",
    noConnection: "Ingen forbindelse",
    serverUnreachable: "Kavro kunne ikke nå serveren. Tjek dit netværk.",
    offlineShowingKept: "Ingen forbindelse — viser det sidst hentede",
    notSavedTitle: "Ikke gemt på telefonen",
    notSavedText:
      "Du er offline, og det her har appen ikke hentet før. Det kommer frem, når du er online igen.",
    offlineTitle: "Du er offline",
    offlineText: "Du ser det, appen sidst hentede. Nyt kommer frem, når du er online igen.",
    // Gives five parts in reading order: text, link, text, link, full stop. The caller supplies
    // two functions that turn the words into links, so the wording stays here and the targets stay
    // with the caller. Nothing puts spaces between the parts when they are drawn, so the strings
    // carry their own at the ends. The parameter types are written out in this language alone; the
    // other two leave them off.
    footer: (learnMore: LinkPart, waitingList: LinkPart) => [
      "Vi er i gang med at bygge et nyt hjem til det digitale civilsamfund. Vi er ikke åbent for nye medlemmer endnu, men du kan ",
      learnMore("lære mere om Kavro her"),
      " eller ",
      waitingList("tilmelde dig ventelisten"),
      ".",
    ],
    // A list and not a template string, because address may be an element, which would turn into
    // [object Object] inside a string. The sentence is conditional on purpose of meaning: it
    // neither confirms nor denies that the account exists, and a new wording should keep that.
    linkSent: (address: ReactNode) => [
      "Hvis der findes en konto med den adresse, har vi sendt et link til ",
      address,
      ". Åbn mailen og tryk på linket.",
    ],
    // The language is fixed by the block this stands in, so the caller passes just the reason:
    // offline gives the Danish text that begins with Ingen forbindelse. A value outside
    // LoginFailure would give undefined, as there is no default.
    error: (reason: LoginFailure) => ERRORS.da[reason],
    // Takes a SignedOutNotice and not a LoginFailure. The two share the name linkGone, but
    // rateLimited, for one, has no text here.
    notice: (kind: SignedOutNotice) => NOTICES.da[kind],
  },
  en: {
    welcomeBack: "Welcome back",
    email: "Email",
    password: "Password",
    forgotPassword: "I've forgotten my password",
    signingIn: "Signing in…",
    signIn: "Sign in",
    privacyPolicy: "Privacy policy",
    signInWithoutPassword: "Sign in without a password",
    sending: "Sending…",
    checkEmail: "Check your email",
    orEnterCode: "Or enter the code from the email",
    otherWays: "Sign in with the one-time code or your password",
    alreadySignedIn: "You're already signed in",
    invitationHeld: "You have an invitation. Log in, and it opens afterwards.",
    invitationNewcomer: "New to Kavro? Create your account through the invitation",
    codeNoAccount:
      "Without an account, no email comes. Kavro is invitation-only for now, but you can join the waiting list below.",
    code: "Code",
    sendAgain: "Send again",
    changeEmail: "Use a different email",
    codeResent: "We've sent a new email.",
    usePasswordInstead: "Sign in with password",
    noConnection: "No connection",
    serverUnreachable: "Kavro couldn't reach the server. Check your network.",
    offlineShowingKept: "No connection — showing what was last loaded",
    notSavedTitle: "Not saved on this phone",
    notSavedText:
      "You're offline, and the app hasn't loaded this before. It will appear when you're back online.",
    offlineTitle: "You're offline",
    offlineText: "You're seeing what the app last loaded. New things appear when you're back online.",
    // The first argument wraps the words about learning more and the second those about the
    // waiting list, as in Danish. Swapping the arguments would still compile, since both have the
    // same type, but each link would then lead to the other's target.
    footer: (learnMore, waitingList) => [
      "We're building a new home for digital civil society. We're not open to new members yet, but you can ",
      learnMore("learn more about Kavro here"),
      " or ",
      waitingList("sign up for the waiting list"),
      ".",
    ],
    // The address stands alone as the second of three parts. The full stop after it opens the
    // third, so a caller that adds its own punctuation would double it.
    linkSent: (address) => [
      "If there's an account with that address, we've sent a link to ",
      address,
      ". Open the email and tap the link.",
    ],
    // Has to name the table of its own language: ERRORS.da would compile just as well here and
    // show Danish among English texts.
    error: (reason) => ERRORS.en[reason],
    // For accountDeleted this gives a plain string, which can be drawn or spoken as it is, unlike
    // the lists above.
    notice: (kind) => NOTICES.en[kind],
  },
  kl: {
    welcomeBack: "Kingumut tikilluarit",
    email: "E-mail",
    password: "Isissutissaq",
    forgotPassword: "Isissutissara puigorpara",
    signingIn: "Isertinneqarputit...",
    signIn: "Iserit",
    privacyPolicy: "Namminermut paasissutissat pillugit politikki",
    signInWithoutPassword: "Isissutissaq atornagu iserit",
    sending: "Nassiunneqarpoq...",
    checkEmail: "E-mailit misissukkit",
    orEnterCode: "Imaluunniit e-mailimeersoq kodi allaguk",
    otherWays: "Kodi imaluunniit isissutissaq atorlugu iserit",
    alreadySignedIn: "Isereerputit",
    invitationHeld: "Qaaqqusaavutit. Iserit, taava kingorna ammassaaq.",
    invitationNewcomer: "Kavro-mi nutaajuvit? Qaaqqusummut kontoliorit",
    codeNoAccount:
      "Kontoqanngitsoq e-mailimik pisinnaanngilaq. Kavro taamaallaat qaaqqusaasunoortuuvoq, utaqqisunulli ilanngussinnaavutit.",
    code: "Kodi",
    sendAgain: "Nassiuteqqiguk",
    changeEmail: "E-mail alla atoruk",
    codeResent: "E-mailimik nutaamik nassiussaqarpugut.",
    usePasswordInstead: "Isissutissaq atorlugu iserit",
    noConnection: "Attaveqanngilaq",
    serverUnreachable: "Kavro serverimut attaveqarsinnaanngilaq. Internettimut attaveqarnerit misissoruk.",
    offlineShowingKept: "Attaveqanngilaq — toqqorneqarsimasut takutinneqarput",
    notSavedTitle: "Oqarasuaammi matumani toqqorneqanngilaq",
    notSavedText: "Attaveqanngilaq, una suli aaneqanngilaq. Takutinneqassaaq attaveqaqqikkuit.",
    offlineTitle: "Attaveqanngilaq",
    offlineText: "Toqqorneqarsimasut takutinneqarput. Nutaat takutinneqassapput attaveqaqqikkuit.",
    // The same five parts, though the sentences are built differently. Since the links are placed
    // within each language's list, a translation may move them without any change to the caller.
    footer: (learnMore, waitingList) => [
      "Innuttaaqatigiinnut digitalikkut angerlarsimaffimmik nutaamik sanaartorpugut. Ilaasortanut nutaanut suli ammanngilagut, kisianni ",
      learnMore("Kavro pillugu uani paasisaqarnerusinnaavutit"),
      " imaluunniit ",
      waitingList("utaqqisutut nalunaarsinnaavutit"),
      ".",
    ],
    // Here the first part ends in a colon and a space that lead up to the address, where the other
    // languages let it finish the sentence. The colon belongs to the text and not to the caller.
    linkSent: (address) => [
      "Najugaq taanna kontoqarfiuppat linkimik uunga nassiussaqarpugut: ",
      address,
      ". E-maili ammaruk linkilu tooruk.",
    ],
    // A reason whose translation is missing from the kl table is a type error there, not a silent
    // change to another language here.
    error: (reason) => ERRORS.kl[reason],
    // Looked up at the call, so the table stays the one place where these four notices are worded.
    notice: (kind) => NOTICES.kl[kind],
  },
});
