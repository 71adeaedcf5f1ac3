/*
 * Holds the texts of the verification page in Danish, English and Greenlandic, under the same keys
 * in each. `VerificationScreen` draws the explanation of MitID, `Verified` the proof and its
 * removal, `NotVerified` the invitation. Some texts depend on how these put them together: the
 * benefits carry no bullet and `intro` ends without a line break, because `NotVerified` adds both.
 * `remove` labels the row as well as the button of the confirmation, so its words must suit both
 * places, and `removeFailed` serves both for a removal that the profile contradicts and for the
 * error text given to `submit`.
 */
import { defineMessages } from "@/ui/text/locales";

/** The settings page on the user's proof of who they are. */
export const verificationMessages = defineMessages({
  da: {
    mitidHeading: "MitID-identitetsverificering",
    badgeExplained: "Dit badge vises på din profil og fortæller andre, at du er en rigtig person.",
    verified: "Din identitet er verificeret",
    // Takes a date that is ready to be shown: `Verified` has put it through `formatLongDate` with
    // the user's locale, so nothing is formatted here. Given "3. maj 2024", the hint reads
    // "Bekræftet med MitID · 3. maj 2024". The type of the parameter is written out in this
    // language only; a change to what is passed in starts here and must be followed in the other
    // two.
    confirmedWithMitid: (date: string) => `Bekræftet med MitID · ${date}`,

    remove: "Fjern verificering",
    removing: "Fjerner…",
    removeExplained:
      "Vil du ikke længere være verificeret, kan du fjerne verificeringen igen. Badget forsvinder fra din profil, og du kan verificere dig på ny med MitID bagefter — også på en anden konto.",
    removeConfirmTitle: "Fjern din MitID-verificering?",
    removeConfirmBody:
      "Dit verificerede badge forsvinder fra din profil. Du kan altid verificere dig igen med MitID.",
    removeFailed: "Verificeringen kunne ikke fjernes. Prøv igen.",

    intro:
      "Bekræft din identitet med MitID for at vise andre, at du er en rigtig person. Verificering sker sikkert via Idura og deler kun at du er verificeret — ikke dine personoplysninger.",
    benefitBadge: "Få et verificeret badge på din profil",
    benefitTrust: "Øg tilliden i grupper og diskussioner",
    benefitApproval: "Hurtigere godkendelse i lukkede grupper",
    notVerified: "Ikke verificeret endnu",
    notVerifiedHint: "Verificer din identitet for at få et badge på din profil",
    verifyWithMitid: "Verificér med MitID",

    whatIsMitid: "Hvad er MitID?",
    mitidExplained:
      "MitID er Danmarks officielle digitale identitetsløsning. Vi bruger MitID til at bekræfte, at du er den, du udgiver dig for at være — uden at gemme dine personoplysninger. Verificeringen sker via Idura og er fuldt GDPR-kompatibel.",
  },
  en: {
    mitidHeading: "MitID identity verification",
    badgeExplained: "Your badge is shown on your profile and tells others that you're a real person.",
    verified: "Your identity is verified",
    // The date follows a dot instead of standing in a sentence, so the text needs no preposition
    // that would have to agree with the way the date is written. Given "3 May 2024", it reads
    // "Confirmed with MitID · 3 May 2024".
    confirmedWithMitid: (date) => `Confirmed with MitID · ${date}`,

    remove: "Remove verification",
    removing: "Removing…",
    removeExplained:
      "If you no longer want to be verified, you can remove the verification. The badge disappears from your profile, and you can verify yourself with MitID again afterwards — also on another account.",
    removeConfirmTitle: "Remove your MitID verification?",
    removeConfirmBody:
      "Your verified badge disappears from your profile. You can always verify yourself with MitID again.",
    removeFailed: "The verification couldn't be removed. Please try again.",

    intro:
      "Confirm your identity with MitID to show others that you're a real person. The verification is done securely through Idura and only shares that you're verified — not your personal data.",
    benefitBadge: "Get a verified badge on your profile",
    benefitTrust: "Build trust in groups and discussions",
    benefitApproval: "Faster approval in closed groups",
    notVerified: "Not verified yet",
    notVerifiedHint: "Verify your identity to get a badge on your profile",
    verifyWithMitid: "Verify with MitID",

    whatIsMitid: "What is MitID?",
    mitidExplained:
      "MitID is Denmark's official digital identity. We use MitID to confirm that you are who you say you are — without storing your personal data. The verification is done through Idura and complies fully with the GDPR.",
  },
  kl: {
    mitidHeading: "MitID atorlugu kinaassutsimik uppernarsaaneq",
    badgeExplained:
      "Ilisarnaatit profilinni takuneqarsinnaavoq, inuttullu piviusutut ilisimatitsissutigaatit.",
    verified: "Kinaassutsit uppernarsineqarpoq",
    // Set apart by the dot, the date takes no case ending, and `klCase` isn't needed as it is for
    // the event names in `whoCanMessageMessages`. Were the date moved into the sentence, it would
    // need one.
    confirmedWithMitid: (date) => `MitID atorlugu uppernarsineqarpoq · ${date}`,

    remove: "Uppernarsaaneq peeruk",
    removing: "Peerneqarpoq…",
    removeExplained:
      "Uppernarsimajunnaarusukkuit uppernarsaaneq peersinnaavat. Ilisarnaat profilinnit peerneqassaaq, kingornalu MitID atorlugu uppernarseqqissinnaavutit — aamma kontomi allami.",
    removeConfirmTitle: "MitID atorlugu uppernarsaaneq peerniarpiuk?",
    removeConfirmBody:
      "Ilisarnaatit profilinnit peerneqassaaq. MitID atorlugu qaqugukkulluunniit uppernarseqqissinnaavutit.",
    removeFailed: "Uppernarsaaneq peerneqarsinnaanngilaq. Misileeqqigit.",

    intro:
      "MitID atorlugu kinaassutsit uppernarsaruk, inuttut piviusuusutit allanut takutinniarlugu. Uppernarsaaneq Idura aqqutigalugu isumannaatsumik ingerlanneqassaaq, uppernarsimanerillu kisimi ilisimatitsissutigineqassaaq — paasissutissatit namminerisatit pinnagit.",
    benefitBadge: "Profilinni uppernarsimasutut ilisarnaateqalerit",
    benefitTrust: "Eqimattani oqallinnernilu tatigineqarnerulerit",
    benefitApproval: "Eqimattani matoqqasuni sukkanerusumik akuerineqartarit",
    notVerified: "Suli uppernarsineqanngilaq",
    notVerifiedHint: "Profilinni ilisarnaateqalerniaruit kinaassutsit uppernarsaruk",
    verifyWithMitid: "MitID atorlugu uppernarsaruk",

    whatIsMitid: "MitID suua?",
    mitidExplained:
      "MitID tassaavoq Danmarkimi kinaassutsimut uppernarsaat digitaliusoq pisortatigoortoq. MitID atorparput kinaassutsit uppernarsarniarlugu — paasissutissatit namminerisatit toqqunngikkaluarlugit. Uppernarsaaneq Idura aqqutigalugu ingerlanneqartarpoq GDPR-imullu naapertuulluni.",
  },
});
