import type { AudiencePreview } from "./records";

/** What a switch to members only would undo, counted for the screen that asks before it. */
export interface FlipSummary {
  /** The names of the members who would go. */
  active: string[];
  applications: number;
  invitations: number;
  /** Memberships that would end but aren't listed. */
  unnamed: number;
  descendants: number;
  actorRemoved: boolean;
  /** Nothing would be undone. */
  empty: boolean;
}

export function flipSummary(preview: AudiencePreview): FlipSummary {
  const withStatus = (status: string) => preview.removed.filter((entry) => entry.status === status);
  return {
    active: withStatus("active").map((entry) => entry.user.name ?? ""),
    applications: withStatus("pending").length,
    invitations: withStatus("invited").length + preview.withdrawnInviteCount,
    unnamed: Math.max(0, preview.removedCount - preview.removed.length),
    descendants: preview.descendantRemovedCount,
    actorRemoved: preview.actorRemoved,
    empty:
      preview.removedCount === 0 &&
      preview.descendantRemovedCount === 0 &&
      preview.withdrawnInviteCount === 0 &&
      !preview.actorRemoved,
  };
}
