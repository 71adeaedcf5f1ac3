/*
 * Holds the texts for the audience switch in Danish, English and Greenlandic, as plain strings
 * built by functions. The Danish entries carry the parameter types, which the other languages take
 * over. A null parent falls back to a general word for the group above. Callers have to skip the
 * sentences about withdrawals and descendants when there is nothing to count, as the flip page
 * does.
 */
import { klNum } from "@/ui/text/greenlandicEndings";
import { defineMessages } from "@/ui/text/locales";
import { klInParent } from "./klInParent";

/**
 * The texts of the page that names who would have to leave a sub-group, once only members of the group above it may
 * stay. `parent` is that group's name, where it is known.
 */
export const flipMessages = defineMessages({
  da: {
    flipTitle: (parent: string | null) => `Skift til kun medlemmer af ${parent ?? "overgruppen"}?`,
    flipBody: (parent: string | null) =>
      `Disse medlemmer er ikke med i ${parent ?? "overgruppen"} og bliver fjernet fra gruppen:`,
    // Closes the list of names, so n counts the people who aren't listed and not the total.
    unnamed: (n: number) => `og ${n} mere`,
    // Kinds with a count of zero drop out, and "og" joins what is left: 1 and 2 give "1 ansøgning
    // og 2 invitationer trækkes også tilbage." With two zeros the sentence would have no subject.
    withdrawn: (applications: number, invitations: number) => {
      const parts = [
        applications > 0 && `${applications} ${applications === 1 ? "ansøgning" : "ansøgninger"}`,
        invitations > 0 && `${invitations} ${invitations === 1 ? "invitation" : "invitationer"}`,
      ];
      return `${parts.filter(Boolean).join(" og ")} trækkes også tilbage.`;
    },
    descendants: (n: number) =>
      n === 1
        ? "1 medlemskab i en undergruppe fjernes også."
        : `${n} medlemskaber i undergrupper fjernes også.`,
    // With nobody to remove, the button names the switch alone instead of "fjern 0".
    flipConfirm: (n: number) => (n > 0 ? `Skift og fjern ${n}` : "Skift"),
    // Stands in for the title and the whole page when the administrator would be removed too.
    notParentMember: (parent: string | null) =>
      `Du er ikke medlem af ${parent ?? "overgruppen"}, så du kan ikke gøre gruppen kun for dens medlemmer.`,
  },
  en: {
    flipTitle: (parent) => `Change to members of ${parent ?? "the parent group"} only?`,
    flipBody: (parent) =>
      `These members aren't in ${parent ?? "the parent group"} and will be removed from the group:`,
    unnamed: (n) => `and ${n} more`,
    withdrawn: (applications, invitations) => {
      const parts = [
        applications > 0 && `${applications} ${applications === 1 ? "application" : "applications"}`,
        invitations > 0 && `${invitations} ${invitations === 1 ? "invitation" : "invitations"}`,
      ];
      // The verb goes by the sum, not by either count: 1 application alone takes "is", while 1
      // application and 1 invitation take "are".
      const verb = applications + invitations === 1 ? "is" : "are";
      return `${parts.filter(Boolean).join(" and ")} ${verb} withdrawn too.`;
    },
    descendants: (n) =>
      n === 1
        ? "1 membership in a subgroup is removed too."
        : `${n} memberships in subgroups are removed too.`,
    flipConfirm: (n) => (n > 0 ? `Change and remove ${n}` : "Change"),
    notParentMember: (parent) =>
      `You aren't a member of ${parent ?? "the parent group"}, so you can't limit the group to its members.`,
  },
  kl: {
    flipTitle: (parent) => `${parent ?? "Eqimattat pingaarnerit"}: ilaasortanut kisimik ammassappat?`,
    // The raw parent goes to klInParent, null included, with the general word as second argument,
    // because the name has to be fitted into the sentence and can't simply be inserted.
    flipBody: (parent) =>
      `Ilaasortat uku ${klInParent(parent, "eqimattani pingaarnerni")} ilaasortaanngillat, eqimattanillu peerneqassapput:`,
    // klNum takes the number with both endings, so the Greenlandic texts have no n === 1 branch of
    // their own.
    unnamed: (n) => `aamma allat ${klNum(n, "-t", "-it")}`,
    // The counts follow a colon here, so one sentence frame serves any mix of them: no verb has to
    // agree.
    withdrawn: (applications, invitations) => {
      const parts = [
        applications > 0 && `qinnuteqaatit ${klNum(applications, "-t", "-it")}`,
        invitations > 0 && `qaaqqusissutit ${klNum(invitations, "-t", "-it")}`,
      ];
      return `Aamma peerneqassapput: ${parts.filter(Boolean).join(" aamma ")}.`;
    },
    descendants: (n) =>
      `Eqimattani ataaniittuni ilaasortaanerit ${klNum(n, "-t", "-it")} aamma peerneqassapput.`,
    // As in the other languages, zero needs its own text without a number.
    flipConfirm: (n) => (n > 0 ? `Allanngortiguk, ${klNum(n, "-t", "-it")} peerlugit` : "Allanngortiguk"),
    notParentMember: (parent) =>
      `${klInParent(parent)} ilaasortaanngilatit, taamaattumik eqimattat taakku ilaasortaannut kisimik ammarsinnaanngilatit.`,
  },
});
