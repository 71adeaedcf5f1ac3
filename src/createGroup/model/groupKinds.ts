import { CREATE_DEFAULTS, type GroupCreateFields } from "./groupFields";

/** The kinds of group that have settings of their own. */
export const KIND_IDS = ["venner", "forening", "interesse", "begivenhed", "lokal"] as const;
export type KindId = (typeof KIND_IDS)[number];

/** What the user chooses among, in this order. */
export const KIND_CHOICES = [...KIND_IDS, "andet"] as const;
export type Kind = (typeof KIND_CHOICES)[number];

/** What the proposed sub-groups are called, in the user's language. */
export interface SubGroupNames {
  board: string;
  organisers: string;
}

/** All settings that suit a kind of group. */
export function kindFields(kind: Kind, { board, organisers }: SubGroupNames): GroupCreateFields {
  const differences: Record<Kind, Partial<GroupCreateFields>> = {
    venner: { privacyLevel: "secret_group", chat: true, emojisWhoCanAdd: "members", publicPosts: false },
    forening: {
      hiddenTabs: ["medier"],
      documentsWhoCanUpload: "moderators_only",
      emojisWhoCanAdd: "members",
      subGroups: [board],
    },
    interesse: { privacyLevel: "public_group", chat: true, emojisWhoCanAdd: "members", anonymousPosts: true },
    begivenhed: { privacyLevel: "public_group", hiddenTabs: ["dokumenter"], subGroups: [organisers] },
    lokal: { privacyLevel: "public_group", requiresApproval: true, hiddenTabs: ["medier", "undergrupper"] },
    andet: {},
  };
  return { ...CREATE_DEFAULTS, ...differences[kind] };
}
