/*
 * Holds the wording of a group's settings in Danish, English and Greenlandic: cover, name and
 * description, membership, what members may do, and deletion. Nearly everything is a fixed text.
 * Two entries are functions, because their sentence depends on the group: the note that approval
 * is required, and the warning before deletion. The texts for an action come as a set, one each
 * for the running, finished and failed state, so a change to how an action is described usually
 * touches several keys in all three languages.
 */
import { defineMessages } from "@/ui/text/locales";

/** The texts of a group's settings, and of the small pages for its name, its description and its end. */
export const groupSettingsMessages = defineMessages({
  da: {
    cover: "Cover",
    coverA11y: "Gruppens coverbillede",
    changeCover: "Skift cover",
    uploading: "Uploader...",
    coverUpdated: "Coverbillede er opdateret.",

    name: "Navn",
    groupName: "Gruppenavn",
    about: "Om gruppen",
    saveFailed: "Kunne ikke gemme indstillinger",
    privacyFailed: "Kunne ikke skifte synlighed. Prøv igen.",

    membership: "Medlemskab",
    // Explains why approval can't be turned off at these levels. There are only two wordings: true
    // gives "skjulte" and false gives "private". A public group has none, so the caller must not
    // show this text for one, or it would be called private.
    approvalRequired: (hidden: boolean) =>
      `Godkendelse er påkrævet for ${hidden ? "skjulte" : "private"} grupper.`,
    requiresApproval: "Kræver godkendelse",
    applicationQuestions: "Ansøgningsspørgsmål",
    applicationQuestionsHint: "Ansøgere skal besvare disse spørgsmål",

    allowAnonymous: "Tillad anonyme opslag",
    allowAnonymousHelp: "Medlemmer kan vælge at skjule deres navn på opslag",
    allowPublicPosts: "Tillad offentlige opslag og begivenheder",
    allowPublicPostsHelp:
      "Den, der skriver et opslag eller opretter en begivenhed, kan gøre netop det synligt for alle med linket. Kommentarerne er stadig kun for medlemmer og for en begivenheds deltagere. Slår du det fra, bliver alle offentlige opslag og begivenheder private igen.",
    membersMayUpload: "Medlemmer må lægge filer op",
    membersMayUploadHelp:
      "Er den slået fra, er det kun moderatorer og administratorer, der kan lægge filer i gruppens dokumenter",

    dangerZone: "Farezone",
    deleteGroup: "Slet gruppe",
    deleteGroupHelp:
      "Sletter gruppen permanent sammen med alle opslag, medlemskaber og indhold. Kan ikke fortrydes.",
    // The name goes in unchanged, without quotes or an ending. Among these texts this is the one
    // that shows the name, while `typeNameToConfirm` asks for it without repeating it, so somebody
    // who has to type it can read it here. It also lists events, which the shorter
    // `deleteGroupHelp` leaves out.
    deleteGroupWarning: (name: string) =>
      `Dette sletter ${name} permanent — alle opslag, begivenheder, medlemskaber og indhold forsvinder. Handlingen kan ikke fortrydes.`,
    typeNameToConfirm: "Skriv gruppens navn for at bekræfte:",
    deleting: "Sletter...",
    groupDeleted: "Gruppen er slettet",
    deleteGroupFailed: "Kunne ikke slette gruppen. Prøv igen.",
  },
  en: {
    cover: "Cover",
    coverA11y: "The group's cover image",
    changeCover: "Change cover",
    uploading: "Uploading...",
    coverUpdated: "The cover image has been updated.",

    name: "Name",
    groupName: "Group name",
    about: "About the group",
    saveFailed: "Couldn't save the settings",
    privacyFailed: "Couldn't change the visibility. Try again.",

    membership: "Membership",
    // The flag has the same meaning as in Danish: true reads "hidden groups", false reads "private
    // groups". Turning the two words round would still compile.
    approvalRequired: (hidden) => `Approval is required for ${hidden ? "hidden" : "private"} groups.`,
    requiresApproval: "Requires approval",
    applicationQuestions: "Application questions",
    applicationQuestionsHint: "Applicants must answer these questions",

    allowAnonymous: "Allow anonymous posts",
    allowAnonymousHelp: "Members can choose to hide their name on posts",
    allowPublicPosts: "Allow public posts and events",
    allowPublicPostsHelp:
      "Whoever writes a post or creates an event can make just that one visible to everyone with the link. Its comments are still only for members and for an event's attendees. If you turn this off, all public posts and events become private again.",
    membersMayUpload: "Members may upload files",
    membersMayUploadHelp:
      "When this is off, only moderators and administrators can add files to the group's documents",

    dangerZone: "Danger zone",
    deleteGroup: "Delete group",
    deleteGroupHelp:
      "Deletes the group permanently together with all posts, memberships and content. This can't be undone.",
    // Has to name the same losses as the other languages: posts, events, memberships and content.
    // Somebody agrees to the deletion on the strength of this sentence.
    deleteGroupWarning: (name) =>
      `This deletes ${name} permanently — all posts, events, memberships and content disappear. This can't be undone.`,
    typeNameToConfirm: "Type the group's name to confirm:",
    deleting: "Deleting...",
    groupDeleted: "The group has been deleted",
    deleteGroupFailed: "Couldn't delete the group. Try again.",
  },
  kl: {
    cover: "Asseq qalliutaq",
    coverA11y: "Eqimattat assingat qalliutaq",
    changeCover: "Asseq qalliutaq taarsiguk",
    uploading: "Nassiunneqarpoq...",
    coverUpdated: "Asseq qalliutaq taarsinneqarpoq.",

    name: "Aqqa",
    groupName: "Eqimattat aqqat",
    about: "Pillugu",
    saveFailed: "Inissiiffiit toqqorneqarsinnaanngillat",
    privacyFailed: "Takuneqarsinnaanera allanngortinneqarsinnaanngilaq. Misileeqqigit.",

    membership: "Ilaasortaaneq",
    // Both words already carry the ending -nut, to agree with "Eqimattanut" before them. Another
    // word put in here needs that ending too, since nothing adds it afterwards.
    approvalRequired: (hidden) =>
      `Eqimattanut ${hidden ? "toqqortanut" : "matoqqasunut"} akuersissut piumasaqaataavoq.`,
    requiresApproval: "Akuersissut piumasaqaataavoq",
    applicationQuestions: "Qinnuteqartunut apeqqutit",
    applicationQuestionsHint: "Qinnuteqartut apeqqutit uku akissavaat",

    allowAnonymous: "Allagarsiussat ateqanngitsut akuerikkit",
    allowAnonymousHelp: "Ilaasortat allagarsiussaminni aqqat isertorsinnaavaat",
    allowPublicPosts: "Allagarsiussat pisussallu tamanut ammasut akuerikkit",
    allowPublicPostsHelp:
      "Allagarsiussamik allattup pisussamilluunniit pilersitsisup taanna linkimik peqartunut tamanut ammarsinnaavaa. Oqaaseqaatit suli ilaasortanut pisussamilu peqataasunut kisimik ammassapput. Qamikkukku allagarsiussat pisussallu tamanut ammasut tamarmik matoqqaleqqissapput.",
    membersMayUpload: "Ilaasortat filinik ilanngussisinnaapput",
    membersMayUploadHelp:
      "Qaminneqarsimappat nakkutilliisut aqutsisullu kisimik eqimattat allakkiaannut filinik ilanngussisinnaapput",

    dangerZone: "Mianersorfissaq",
    deleteGroup: "Eqimattat peerukkit",
    deleteGroupHelp:
      "Eqimattat allagarsiussat, ilaasortaanerit imarisaallu tamaasa ilanngullugit ataavartumik peerneqassapput. Utertinneqarsinnaanngilaq.",
    // The name opens the sentence as its subject, so it needs no ending and doesn't go through
    // `klCase`, unlike the names in the visibility warnings. Moving it elsewhere in the sentence
    // could make an ending necessary.
    deleteGroupWarning: (name) =>
      `${name} ataavartumik peerneqassaaq — allagarsiussat, pisussat, ilaasortaanerit imarisaallu tamarmik tammassapput. Utertinneqarsinnaanngilaq.`,
    typeNameToConfirm: "Uppernarsarniarlugu eqimattat aqqat allaguk:",
    deleting: "Peerneqarput...",
    groupDeleted: "Eqimattat peerneqarput",
    deleteGroupFailed: "Eqimattat peerneqarsinnaanngillat. Misileeqqigit.",
  },
});
