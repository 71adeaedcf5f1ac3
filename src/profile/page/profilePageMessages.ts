/*
 * Holds the texts of the profile pages in Danish, English and Greenlandic, under the same keys.
 * Components read them through `useT(profilePageMessages)`. Plain strings are shown as they are,
 * while the functions take a count, a name or an id and put it in its place. `useBlocking` draws
 * its questions and toasts from here, `useRouteWishes` the MitID failures, and `ProfileScreen` the
 * loading and failure texts.
 */
import { defineMessages } from "@/ui/text/locales";

/**
 * The Danish functions declare their parameter types; the other two languages leave them out and
 * have them inferred, so a change of parameters starts in `da`. A key added to one language
 * belongs in all three.
 */
export const profilePageMessages = defineMessages({
  da: {
    loading: "Indlæser profil",
    notFound: "Profilen findes ikke",
    notFoundHint: "Linket er måske forældet. Profiladresser er ændret fra brugernavn til id.",
    rateLimited: "Prøv igen om et øjeblik",
    rateLimitedHint: "Der er hentet for meget fra din konto på kort tid. Vent lidt, så virker siden igen.",
    loadFailed: "Profilen kunne ikke indlæses",
    loadFailedHint: "Tjek din internetforbindelse og prøv igen.",

    sendMessage: "Send besked",
    replyToRequest: "Svar på anmodning",
    sharedGroups: "Fælles grupper",
    // Gets the number of groups left over after the listed ones: 7 gives "+7 flere".
    // `SharedGroups` shows it only above 0.
    moreGroups: (n: number) => `+${n} flere`,

    /** Where somebody has no name. */
    person: "Personen",
    block: "Bloker",
    // Only null brings the fallback word, since `??` lets an empty string through; `useBlocking`
    // turns an empty name into null before it calls.
    blockTitle: (name: string | null) => `Bloker ${name ?? "Personen"}?`,
    // The fallback word is written out in each of these functions and not read from `person`, so a
    // change of wording has to be made in all of them.
    blockBody: (name: string | null) =>
      `${name ?? "Personen"} kan ikke længere sende dig beskeder. Du kan fjerne blokeringen igen herfra.`,
    // Shown once the server has accepted the block, not when the user confirms the question.
    blocked: (name: string | null) => `${name ?? "Personen"} er blokeret`,
    blockFailed: "Personen kunne ikke blokeres. Prøv igen.",
    unblock: "Fjern blokering",
    unblockTitle: (name: string | null) => `Fjern blokering af ${name ?? "Personen"}?`,
    unblockBody: (name: string | null) => `${name ?? "Personen"} kan igen sende dig beskeder.`,
    unblocked: "Blokeringen er fjernet",
    unblockFailed: "Blokeringen kunne ikke fjernes. Prøv igen.",

    welcome: "Velkommen til Kavro!",
    welcomeIntro: "Tilføj et profilbillede og en kort bio, så andre kan lære dig at kende.",
    editProfile: "Rediger profil",
    identityVerification: "Identitetsverificering",
    identityVerificationIntro:
      "Bekræft din identitet med MitID for at vise andre, at du er en rigtig person.",
    mitidCprTaken: "Dette CPR-nummer er allerede knyttet til en anden konto.",
    mitidNoCpr: "MitID returnerede ikke et CPR-nummer. Tjek dine Idura-indstillinger.",
    mitidFailed: "MitID-verificering fejlede. Prøv igen.",

    admin: "Administration",
    signOut: "Log ud",
    // The id is text: "42" gives "opdatering 42".
    update: (id: string) => `opdatering ${id}`,
  },
  en: {
    loading: "Loading profile",
    notFound: "This profile doesn't exist",
    notFoundHint: "The link may be outdated. Profile addresses have changed from username to id.",
    rateLimited: "Try again in a moment",
    rateLimitedHint:
      "Too much has been loaded from your account in a short time. Wait a little, and the page will work again.",
    loadFailed: "Couldn't load the profile",
    loadFailedHint: "Check your internet connection and try again.",

    sendMessage: "Send message",
    replyToRequest: "Reply to request",
    sharedGroups: "Groups in common",
    moreGroups: (n) => `+${n} more`,

    person: "This person",
    block: "Block",
    // The fallback is in lower case because it stands inside the sentence; `blocked` opens with it
    // and so has a capital.
    blockTitle: (name) => `Block ${name ?? "this person"}?`,
    // "They" and a name both go with "can", so the sentence needs no second form.
    blockBody: (name) =>
      `${name ?? "They"} can no longer send you messages. You can remove the block again from here.`,
    blocked: (name) => `${name ?? "This person"} has been blocked`,
    blockFailed: "Couldn't block this person. Please try again.",
    unblock: "Unblock",
    unblockTitle: (name) => `Unblock ${name ?? "this person"}?`,
    unblockBody: (name) => `${name ?? "They"} can send you messages again.`,
    unblocked: "The block has been removed",
    unblockFailed: "Couldn't remove the block. Please try again.",

    welcome: "Welcome to Kavro!",
    welcomeIntro: "Add a profile picture and a short bio so others can get to know you.",
    editProfile: "Edit profile",
    identityVerification: "Identity verification",
    identityVerificationIntro: "Confirm your identity with MitID to show others that you're a real person.",
    mitidCprTaken: "This CPR number is already linked to another account.",
    mitidNoCpr: "MitID didn't return a CPR number. Check your Idura settings.",
    mitidFailed: "MitID verification failed. Please try again.",

    admin: "Administration",
    signOut: "Sign out",
    update: (id) => `update ${id}`,
  },
  kl: {
    loading: "Profili aaneqarpoq",
    notFound: "Profili nassaarineqanngilaq",
    notFoundHint: "Linki atorunnaarsimasinnaavoq. Profilit najugaanni atuisup aqqa id-mik taarserneqarpoq.",
    rateLimited: "Utaqqilaarit misileeqqillutillu",
    rateLimitedHint:
      "Kontonnit sivikitsumi amerlavallaartut aaneqarput. Utaqqilaarit, taava qupperneq atoqqissinnaalissaaq.",
    loadFailed: "Profili aaneqarsinnaanngilaq",
    loadFailedHint: "Internettimut attaveqarnerit misissoruk, taava misileeqqigit.",

    sendMessage: "Oqariartuummik nassiussigit",
    replyToRequest: "Qinnuteqaat akiuk",
    sharedGroups: "Eqimattat ataatsimoorussat",
    moreGroups: (n) => `+${n} allat`,

    person: "Inuk",
    block: "Asseruk",
    // The name opens the sentence here, so the fallback keeps its capital, unlike in the English
    // title.
    blockTitle: (name) => `${name ?? "Inuk"} assersorniarpiuk?`,
    blockBody: (name) =>
      `${name ?? "Inuk"} ilinnut oqariartuutinik nassitseqqissinnaassanngilaq. Assersuineq maanngaanniit peeqqissinnaavat.`,
    blocked: (name) => `${name ?? "Inuk"} assersorneqarpoq`,
    blockFailed: "Inuk assersorneqarsinnaanngilaq. Misileeqqigit.",
    unblock: "Assersuineq peeruk",
    // A colon sets the name apart from the question, so it goes in unchanged.
    unblockTitle: (name) => `${name ?? "Inuk"}: assersuineq peerniarpiuk?`,
    unblockBody: (name) => `${name ?? "Inuk"} ilinnut oqariartuutinik nassitseqqissinnaavoq.`,
    unblocked: "Assersuineq peerneqarpoq",
    unblockFailed: "Assersuineq peerneqarsinnaanngilaq. Misileeqqigit.",

    welcome: "Kavro-mut tikilluarit!",
    welcomeIntro:
      "Profilip assinganik naatsumillu oqaluttuamik ilanngussigit, taava allat ilisarisinnaalissavaatsit.",
    editProfile: "Profilit aaqqissoruk",
    identityVerification: "Kinaassutsimik uppernarsaaneq",
    identityVerificationIntro: "Inuunerit allanut takutinniarlugu MitID atorlugu kinaassutsit uppernarsaruk.",
    mitidCprTaken: "CPR-normu kontomut allamut atorneqareerpoq.",
    mitidNoCpr: "MitID CPR-normumik akinngilaq. Idura-mi inissiiffitit misissukkit.",
    mitidFailed: "MitID atorlugu uppernarsaaneq iluatsinngilaq. Misileeqqigit.",

    admin: "Aqutsineq",
    signOut: "Anigit",
    // The id comes last, as in the other two languages.
    update: (id) => `nutarterneq ${id}`,
  },
});
