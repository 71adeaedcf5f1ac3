/*
 * Gives the event form its texts in Danish, English and Greenlandic, under the same keys in each
 * language. All are fixed strings except signupJoinsGroup, which builds its sentence around a
 * group's name. Some texts lean on others: overMidnightHint quotes endOtherDay word for word, so a
 * new wording of that label must go into the hint of the same language too. Others come in pairs
 * for different situations: discardEvent texts speak of an event not yet created and
 * discardChanges texts of unsaved edits, while groupDisallowsPublic speaks of one group and
 * groupsDisallowPublic of several. The star and "(optional)" belong to the strings themselves, so
 * sender, without a star, stands beside senderLabel.
 */
import { defineMessages, klCase } from "@/ui/text/locales";

/** The form with which an event is made and edited. */
export const eventFormMessages = defineMessages({
  da: {
    titleLabel: "Titel *",
    titlePlaceholder: "Hvad hedder begivenheden?",
    titleMissing: "Skriv en titel.",
    descriptionLabel: "Beskrivelse",
    descriptionAria: "Beskrivelse af begivenheden",

    startLabel: "Start *",
    endLabel: "Slut",
    endOtherDay: "Slutter en anden dag",
    endSameDay: "Samme dag",
    startMissing: "Vælg hvornår begivenheden starter.",
    startInPast: "Starttidspunktet ligger i fortiden.",
    endBeforeStart: "Slut ligger før start.",
    overMidnightHint: "Over midnat? Vælg «Slutter en anden dag».",
    dateUnreadable: "Datoen kunne ikke læses. Vælg start og slut igen.",

    locationLabel: "Sted",
    locationPlaceholder: "Tilføj et sted",
    locationUrlLabel: "Link til sted (valgfrit)",

    coverImage: "Coverbillede",
    addCover: "Tilføj cover",
    uploading: "Uploader...",

    capacityLabel: "Maks. antal deltagere (valgfrit)",
    capacityPlaceholder: "Ubegrænset",
    publicEvent: "Offentlig begivenhed",
    groupsLoading: "Henter dine grupper…",
    groupsUnreadable: "Dine grupper kunne ikke hentes. Begivenheden bliver ikke offentlig.",
    visibleToEveryone: "Synlig for alle, også ikke-medlemmer",
    visibleByLink: "Alle med linket kan se begivenheden. Snakken er for medlemmer og deltagere.",
    visibleByLinkIfAllowed:
      "Alle med linket kan se begivenheden, hvis gruppen tillader offentlige begivenheder.",
    groupDisallowsPublic:
      "Gruppen tillader ikke offentlige begivenheder, så den er kun synlig for medlemmer.",
    groupsDisallowPublic:
      "Grupperne tillader ikke offentlige begivenheder, så den er kun synlig for medlemmer.",

    openSignup: "Åben tilmelding",
    openSignupHelp:
      "Alle, der kan se begivenheden, kan tilmelde sig, også uden at være medlem. Har de ikke en Kavro-konto, oprettes der en til dem, når de bekræfter tilmeldingen på mail.",
    signupPageLink: "Link til tilmeldingssiden",
    signupPageLinkAfterSave: "Når du har gemt, finder du linket til tilmeldingssiden på begivenhedens side.",
    // The parameter's type is written out here, while the other two languages leave it out and
    // take it from context. The name closes the sentence unchanged: "Haven" gives "Tilmeldte
    // bliver også medlem af Haven". signupJoinsGroupLabel holds the same words without the name,
    // for use as a label, so the two should be reworded together. An empty name leaves the
    // sentence hanging after "af"; signupCandidates in groupChoices.ts does yield an empty name
    // for a chosen group found neither among the user's own groups nor on the saved event.
    signupJoinsGroup: (group: string) => `Tilmeldte bliver også medlem af ${group}`,
    signupJoinsGroupLabel: "Tilmeldte bliver også medlem af",
    signupJoinsNoGroup: "Ingen gruppe",
    signupJoinIsRequest: "Gruppen godkender sine medlemmer, så det bliver en anmodning om medlemskab.",

    groupsLabel: "Grupper *",
    groupsIntro: "Vælg hvilke grupper begivenheden tilhører",
    noGroupsYet: "Du er ikke medlem af nogen grupper endnu.",
    sender: "Afsender",
    senderLabel: "Afsender *",
    senderMissing: "Vælg hvilken gruppe der sender begivenheden.",
    addMoreGroups: "Tilføj flere grupper",

    saveFailed: "Begivenheden kunne ikke gemmes. Prøv igen.",
    discardEventTitle: "Kassér begivenheden?",
    discardEventBody:
      "Begivenheden er ikke oprettet endnu. Hvis du lukker nu, mister du det, du har udfyldt.",
    discardChangesTitle: "Kassér dine ændringer?",
    discardChangesBody: "Dine ændringer er ikke gemt endnu. Hvis du lukker nu, mister du dem.",
    discard: "Kassér",
    keepEditing: "Fortsæt redigering",
  },
  en: {
    titleLabel: "Title *",
    titlePlaceholder: "What is the event called?",
    titleMissing: "Enter a title.",
    descriptionLabel: "Description",
    descriptionAria: "Description of the event",

    startLabel: "Start *",
    endLabel: "End",
    endOtherDay: "Ends on another day",
    endSameDay: "Same day",
    startMissing: "Choose when the event starts.",
    startInPast: "The start time is in the past.",
    endBeforeStart: "The end is before the start.",
    overMidnightHint: "Past midnight? Choose “Ends on another day”.",
    dateUnreadable: "The date couldn't be read. Choose the start and the end again.",

    locationLabel: "Place",
    locationPlaceholder: "Add a place",
    locationUrlLabel: "Link to the place (optional)",

    coverImage: "Cover image",
    addCover: "Add cover",
    uploading: "Uploading...",

    capacityLabel: "Maximum number of attendees (optional)",
    capacityPlaceholder: "Unlimited",
    publicEvent: "Public event",
    groupsLoading: "Loading your groups…",
    groupsUnreadable: "Couldn't load your groups. The event won't be public.",
    visibleToEveryone: "Visible to everyone, including non-members",
    visibleByLink: "Anyone with the link can see the event. The discussion is for members and attendees.",
    visibleByLinkIfAllowed: "Anyone with the link can see the event if the group allows public events.",
    groupDisallowsPublic: "The group doesn't allow public events, so only members can see it.",
    groupsDisallowPublic: "The groups don't allow public events, so only members can see it.",

    openSignup: "Open sign-up",
    openSignupHelp:
      "Anyone who can see the event can sign up, even without being a member. If they don't have a Kavro account, one is created for them when they confirm the sign-up by email.",
    signupPageLink: "Link to the sign-up page",
    signupPageLinkAfterSave:
      "Once you have saved, you'll find the link to the sign-up page on the event's page.",
    // English needs no ending on the name, so it goes in exactly as it stands: "Harbour" gives
    // "People who sign up also become members of Harbour". Nothing is trimmed or quoted on the
    // way. TypeScript accepts a function that takes fewer parameters than its type allows, so if
    // the Danish text is ever given a second value, the compiler will not ask for it here or in
    // the Greenlandic text; the value would just be absent from the sentence. Change all three
    // together.
    signupJoinsGroup: (group) => `People who sign up also become members of ${group}`,
    signupJoinsGroupLabel: "People who sign up also become members of",
    signupJoinsNoGroup: "No group",
    signupJoinIsRequest: "The group approves its members, so it becomes a membership request.",

    groupsLabel: "Groups *",
    groupsIntro: "Choose which groups the event belongs to",
    noGroupsYet: "You're not a member of any groups yet.",
    sender: "From",
    senderLabel: "From *",
    senderMissing: "Choose which group the event comes from.",
    addMoreGroups: "Add more groups",

    saveFailed: "Couldn't save the event. Please try again.",
    discardEventTitle: "Discard the event?",
    discardEventBody:
      "The event hasn't been created yet. If you close now, you lose what you have filled in.",
    discardChangesTitle: "Discard your changes?",
    discardChangesBody: "Your changes haven't been saved yet. If you close now, you lose them.",
    discard: "Discard",
    keepEditing: "Keep editing",
  },
  kl: {
    titleLabel: "Qulequtaq *",
    titlePlaceholder: "Pisussaq qanoq ateqarpa?",
    titleMissing: "Qulequtaq allaguk.",
    descriptionLabel: "Nassuiaat",
    descriptionAria: "Pisussamut nassuiaat",

    startLabel: "Aallartinnera *",
    endLabel: "Naanera",
    endOtherDay: "Ullormi allami naassaaq",
    endSameDay: "Ulloq taanna",
    startMissing: "Pisussaq qaqugu aallartissanersoq toqqaruk.",
    startInPast: "Aallartinnissaa qaangiutereerpoq.",
    endBeforeStart: "Naanera aallartinnerata siorniippoq.",
    overMidnightHint: "Unnuap qeqqa qaangerlugu? “Ullormi allami naassaaq” toqqaruk.",
    dateUnreadable: "Ulloq atuarneqarsinnaanngilaq. Aallartinnera naaneralu toqqaqqikkit.",

    locationLabel: "Sumiiffik",
    locationPlaceholder: "Sumiiffik ilanngukkiuk",
    locationUrlLabel: "Sumiiffimmut linki (piumagukku)",

    coverImage: "Asseq qalleq",
    addCover: "Asseq qalleq ilanngukkiuk",
    uploading: "Nassiunneqarpoq...",

    capacityLabel: "Peqataasut amerlanerpaaffissaat (piumagukku)",
    capacityPlaceholder: "Killeqanngilaq",
    publicEvent: "Pisussaq tamanut ammasoq",
    groupsLoading: "Eqimattatit aaneqarput…",
    groupsUnreadable: "Eqimattatit aaneqarsinnaanngillat. Pisussaq tamanut ammassanngilaq.",
    visibleToEveryone: "Tamanit takuneqarsinnaavoq, aamma ilaasortaanngitsunit",
    visibleByLink:
      "Linkimik pillit tamarmik pisussaq takusinnaavaat. Oqallinneq ilaasortanut peqataasunullu ammavoq.",
    visibleByLinkIfAllowed:
      "Eqimattat pisussanik tamanut ammasunik akuersisimappata linkimik pillit tamarmik pisussaq takusinnaavaat.",
    groupDisallowsPublic:
      "Eqimattat pisussanik tamanut ammasunik akuersinngillat, taamaattumik ilaasortat kisimik takusinnaavaat.",
    groupsDisallowPublic:
      "Eqimattat taakku pisussanik tamanut ammasunik akuersinngillat, taamaattumik ilaasortat kisimik takusinnaavaat.",

    openSignup: "Nalunaarneq ammasoq",
    openSignupHelp:
      "Pisussamik takusinnaasut tamarmik nalunaarsinnaapput, aamma ilaasortaanngikkaluarunik. Kavro-mi kontoqanngikkunik nalunaarnertik e-mailikkut uppernarsarpassuk kontomik pilersinneqassapput.",
    signupPageLink: "Nalunaarfimmut linki",
    signupPageLinkAfterSave: "Toqqorukku nalunaarfimmut linki pisussap qupperneraniissaaq.",
    // Greenlandic says what the group is joined to with an ending on the name rather than with a
    // separate word, so the name can't be put in raw as in Danish and English. klCase gets the
    // name with both forms of that ending, "-mut" and "-imut", and its result stands in the middle
    // of the sentence, before the verb. Inserting the name directly would lose the link between
    // the group and the membership. signupJoinsGroupLabel gets by without klCase because its own
    // word "ukununnga" carries the ending, which leaves the names it introduces uninflected.
    signupJoinsGroup: (group) => `Nalunaartut aamma ${klCase(group, "-mut", "-imut")} ilaasortanngussapput`,
    signupJoinsGroupLabel: "Nalunaartut aamma ukununnga ilaasortanngussapput",
    signupJoinsNoGroup: "Eqimattaqanngilaq",
    signupJoinIsRequest:
      "Eqimattat ilaasortatik akuerisarpaat, taamaattumik ilaasortanngornissamut qinnuteqaatinngussaaq.",

    groupsLabel: "Eqimattat *",
    groupsIntro: "Pisussaq eqimattanut sorlernut atassanersoq toqqaruk",
    noGroupsYet: "Suli eqimattani ilaasortaanngilatit.",
    sender: "Nassiussisoq",
    senderLabel: "Nassiussisoq *",
    senderMissing: "Eqimattat sorliit pisussamik nassiussissanersut toqqaruk.",
    addMoreGroups: "Eqimattat allat ilanngukkit",

    saveFailed: "Pisussaq toqqorneqarsinnaanngilaq. Misileeqqigit.",
    discardEventTitle: "Pisussaq peerniarpiuk?",
    discardEventBody: "Pisussaq suli pilersinneqanngilaq. Massakkut matuguit immersukkatit annaassavatit.",
    discardChangesTitle: "Allannguutitit peerniarpigit?",
    discardChangesBody: "Allannguutitit suli toqqorneqanngillat. Massakkut matuguit annaassavatit.",
    discard: "Peekkit",
    keepEditing: "Aaqqissuineq nangiguk",
  },
});
