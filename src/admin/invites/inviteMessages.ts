/*
 * Holds one set of texts in Danish (da), English (en) and Greenlandic (kl), as plain strings, or
 * as functions where a name, a time or a count goes into the sentence. The da block writes out the
 * parameter types; en and kl leave them to be inferred from context. Nothing here formats a time,
 * so a caller hands it over as text that is ready to be shown. Word order and endings differ
 * between the languages, so whole sentences stand here and not pieces to be joined elsewhere.
 */
import { defineMessages, klCase } from "@/ui/text/locales";

/** The texts of the page on which a group's administrators invite others to it. */
export const inviteMessages = defineMessages({
  da: {
    invitePerson: "Inviter en person",
    inviteHelp:
      "Søg efter en person, du deler en gruppe med — eller skriv en e-mailadresse for at invitere nogen udefra.",
    namePlaceholder: "Navn eller e-mailadresse…",
    nameLabel: "Navn eller e-mailadresse",
    sendInvitationTo: (address: string) => `Send invitation til ${address}`,
    noPeopleFound: "Ingen personer fundet",
    // invitationSent below tells the same without a name, and fits where an empty one would leave
    // a gap before the full stop.
    invitationSentTo: (name: string) =>
      `Invitation sendt til ${name}. Brugeren skal acceptere for at blive medlem.`,
    invitationSent: "Invitation sendt.",
    somethingWentWrong: "Noget gik galt. Prøv igen.",

    openLink: "Åbent invitationslink",
    openLinkHelp:
      "Et link, alle kan bruge til at oprette en konto og blive medlem. Del det, hvor folk er — og slet det, når det har gjort sit.",
    // Takes the bare number, because none, one and several need different sentences: 12 gives "12
    // personer er kommet ind via linket."
    joinCount: (count: number) => {
      // Zero is caught first; otherwise it would fall to the plural below and read "0 personer".
      if (count === 0) return "Ingen er kommet ind via linket endnu.";
      // The number goes in without separators, so 1200 is shown as "1200 personer".
      return count === 1
        ? "1 person er kommet ind via linket."
        : `${count} personer er kommet ind via linket.`;
    },
    shareLink: "Del link",
    copied: "Kopieret!",
    couldNotCopyLink: "Kunne ikke kopiere linket.",
    couldNotFetchLink: "Kunne ikke hente linket.",
    createLink: "Opret link",
    couldNotCreateLink: "Kunne ikke oprette linket.",
    deleteLink: "Slet link",
    deleteLinkTitle: "Slet invitationslinket?",
    deleteLinkBody:
      "Linket holder op med at virke med det samme, også for dem, der allerede har fået det. De, der allerede er kommet ind, bliver i gruppen. Du kan lave et nyt bagefter.",
    couldNotDeleteLink: "Kunne ikke slette linket. Prøv igen.",

    pendingInvitations: "Afventende invitationer",
    pendingInvitationsHelp: "Tryk for at kopiere linket. Stryg for at gensende eller slette.",
    invitationsLoadFailed: "Invitationerne kunne ikke hentes.",
    theInvitation: "invitationen",
    // The time has to be finished text in the reader's language: "5. feb." gives "Sendt 5. feb."
    sentOn: (time: string) => `Sendt ${time}`,
    // It can't be built from sentOn, whose verb has a capital, as the verb stands in mid-sentence
    // here. Both parameters are strings, so swapped arguments would pass the type check and only
    // be noticed when read.
    sentA11y: (who: string, time: string) => `${who}, sendt ${time}`,
    copyLink: "Kopiér link",
    copiesInviteLink: "Kopierer invitationens link",
    resend: "Gensend",
    invitationResent: "Invitation gensendt.",
    waitBeforeResend: "Vent lidt før du gensender igen.",
    invitationNoLongerValid: "Invitationen er ikke længere gyldig.",
    deleteInvitationTitle: "Slet invitationen?",
    // The sentence opens with who, so the value is shown where a sentence begins. useInviteActions
    // passes the name that it was given for the invitation.
    deleteInvitationBody: (who: string) =>
      `${who} kan ikke længere bruge invitationen. Du kan sende en ny bagefter.`,
    couldNotDeleteInvitation: "Kunne ikke slette invitationen.",
  },
  en: {
    invitePerson: "Invite a person",
    inviteHelp:
      "Search for a person you share a group with — or type an e-mail address to invite somebody new.",
    namePlaceholder: "Name or e-mail address…",
    nameLabel: "Name or e-mail address",
    // A parameter that is added in da has to be worked into the en and kl texts by hand: in
    // TypeScript a function that takes fewer parameters still fits the type, so nothing would
    // point out that one is left unused.
    sendInvitationTo: (address) => `Send an invitation to ${address}`,
    noPeopleFound: "No people found",
    invitationSentTo: (name) => `Invitation sent to ${name}. They have to accept it to become a member.`,
    invitationSent: "Invitation sent.",
    somethingWentWrong: "Something went wrong. Please try again.",

    openLink: "Open invitation link",
    openLinkHelp:
      "A link that anyone can use to create an account and become a member. Share it where people are — and delete it when it has done its job.",
    // The cases are split as in da, but here the verb changes along with the noun: 1 takes "has"
    // and 2 takes "have". Swapping the noun alone wouldn't do.
    joinCount: (count) => {
      if (count === 0) return "Nobody has joined through the link yet.";
      return count === 1
        ? "1 person has joined through the link."
        : `${count} people have joined through the link.`;
    },
    shareLink: "Share link",
    copied: "Copied!",
    couldNotCopyLink: "Couldn't copy the link.",
    couldNotFetchLink: "Couldn't load the link.",
    createLink: "Create link",
    couldNotCreateLink: "Couldn't create the link.",
    deleteLink: "Delete link",
    deleteLinkTitle: "Delete the invitation link?",
    deleteLinkBody:
      "The link stops working at once, also for those who already have it. Those who have already joined stay in the group. You can make a new one afterwards.",
    couldNotDeleteLink: "Couldn't delete the link. Please try again.",

    pendingInvitations: "Pending invitations",
    pendingInvitationsHelp: "Tap to copy the link. Swipe to resend or delete.",
    invitationsLoadFailed: "Couldn't load the invitations.",
    theInvitation: "the invitation",
    sentOn: (time) => `Sent ${time}`,
    sentA11y: (who, time) => `${who}, sent ${time}`,
    copyLink: "Copy link",
    copiesInviteLink: "Copies the invitation's link",
    resend: "Resend",
    invitationResent: "Invitation resent.",
    waitBeforeResend: "Wait a little before you resend again.",
    invitationNoLongerValid: "The invitation is no longer valid.",
    deleteInvitationTitle: "Delete the invitation?",
    deleteInvitationBody: (who) =>
      `${who} can no longer use the invitation. You can send a new one afterwards.`,
    couldNotDeleteInvitation: "Couldn't delete the invitation.",
  },
  kl: {
    invitePerson: "Inuk qaaqquuk",
    inviteHelp:
      "Inummik eqimattani peqatigisannik ujaasigit — imaluunniit avataaneersumik qaaqqusissaguit e-mailia allaguk.",
    namePlaceholder: "Ateq imaluunniit e-mail…",
    nameLabel: "Ateq imaluunniit e-mail",
    // Greenlandic marks the recipient by an ending on the word itself, so the address goes through
    // klCase with both forms of that ending, -mut and -imut, and doesn't stand bare as in da and
    // en.
    sendInvitationTo: (address) => `${klCase(address, "-mut", "-imut")} qaaqqusissut nassiuguk`,
    noPeopleFound: "Inuk nassaarineqanngilaq",
    // The name is a recipient here too, so it takes the same pair of endings as in
    // sendInvitationTo.
    invitationSentTo: (name) =>
      `${klCase(name, "-mut", "-imut")} qaaqqusissut nassiunneqarpoq. Ilaasortanngussaguni atuisup akuerisariaqarpaa.`,
    invitationSent: "Qaaqqusissut nassiunneqarpoq.",
    somethingWentWrong: "Ajutoorpoq. Misileeqqigit.",

    openLink: "Qaaqqusissutip linkia ammasoq",
    openLinkHelp:
      "Linki kikkunnit tamanit kontoliornermut ilaasortanngornermullu atorneqarsinnaasoq. Inunnut siammarteruk — atorfissaarukkulu peeruk.",
    // One and several differ in both noun and verb, "Inuk … ilanngussimavoq" against "Inuit …
    // ilanngussimapput", so each has its full sentence. The number follows the noun: 12 gives
    // "Inuit 12 linki aqqutigalugu ilanngussimapput."
    joinCount: (count) => {
      if (count === 0) return "Suli kimilluunniit linki aqqutigalugu ilanngussisoqanngilaq.";
      return count === 1
        ? "Inuk 1 linki aqqutigalugu ilanngussimavoq."
        : `Inuit ${count} linki aqqutigalugu ilanngussimapput.`;
    },
    shareLink: "Linki siammarteruk",
    copied: "Assilineqarpoq!",
    couldNotCopyLink: "Linki assilineqarsinnaanngilaq.",
    couldNotFetchLink: "Linki aaneqarsinnaanngilaq.",
    createLink: "Linki pilersiguk",
    couldNotCreateLink: "Linki pilersinneqarsinnaanngilaq.",
    deleteLink: "Linki peeruk",
    deleteLinkTitle: "Qaaqqusissutip linkia peerniarpiuk?",
    deleteLinkBody:
      "Linki ingerlaannaq atorunnaassaaq, aamma pissarsereersunut. Ilaasortanngoreersut eqimattaniiginnassapput. Kingorna nutaamik pilersitsisinnaavutit.",
    couldNotDeleteLink: "Linki peerneqarsinnaanngilaq. Misileeqqigit.",

    pendingInvitations: "Qaaqqusissutit utaqqisut",
    pendingInvitationsHelp:
      "Linki assiliniarlugu tooruk. Nassiuteqqinniarlugu peerniarluguluunniit sanimut tummarsiguk.",
    invitationsLoadFailed: "Qaaqqusissutit aaneqarsinnaanngillat.",
    theInvitation: "qaaqqusissut",
    // The time comes first and the verb last, so the text that is passed in begins the sentence,
    // where da and en end with it.
    sentOn: (time) => `${time} nassiunneqarpoq`,
    // A comma sets the name apart from the rest, so it takes no ending and needs no klCase.
    sentA11y: (who, time) => `${who}, ${time} nassiunneqarpoq`,
    copyLink: "Linki assiliuk",
    copiesInviteLink: "Qaaqqusissutip linkia assilissavaa",
    resend: "Nassiuteqqiguk",
    invitationResent: "Qaaqqusissut nassiuteqqinneqarpoq.",
    waitBeforeResend: "Utaqqilaarit nassiuteqqitsinnak.",
    invitationNoLongerValid: "Qaaqqusissut atorunnaareerpoq.",
    deleteInvitationTitle: "Qaaqqusissut peerniarpiuk?",
    // The person is the one who acts here, which Greenlandic marks by -p or -ip. The -mut pair of
    // the texts above would make a recipient of them.
    deleteInvitationBody: (who) =>
      `${klCase(who, "-p", "-ip")} qaaqqusissut atorsinnaajunnaassavaa. Kingorna nutaamik nassiussisinnaavutit.`,
    couldNotDeleteInvitation: "Qaaqqusissut peerneqarsinnaanngilaq.",
  },
});
