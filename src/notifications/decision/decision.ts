import { encoded } from "@/session/api/seg";
import type { NotificationRow } from "../records";

/** How a moderator has taken something away: a hidden post can still be seen by its author. */
export type Removal = "hidden" | "deleted";

interface Decision {
  isComment: boolean;
  removal: Removal | null;
  /** The group's rule that the moderator named. */
  rule: { position: number; title: string } | null;
  note: string | null;
  /** Where the author can still see what was hidden. */
  threadPath: string | null;
}

/** What a notification says of a moderator's decision. What doesn't have the expected form counts as left out. */
export function decisionOf({ template, group, postId, commentId }: NotificationRow): Decision {
  const { isComment, removal, rulePosition, ruleTitle, reviewNote } = template.params;
  const comment = commentId && commentId !== postId ? `#kommentar-${commentId}` : "";
  return {
    isComment: isComment === true,
    removal: removal === "hidden" || removal === "deleted" ? removal : null,
    rule:
      typeof rulePosition === "number" && isText(ruleTitle)
        ? { position: rulePosition, title: ruleTitle }
        : null,
    note: isText(reviewNote) ? reviewNote : null,
    threadPath:
      removal === "hidden" && group && postId
        ? `/grupper/${encoded(group.slug)}/opslag/${postId}${comment}`
        : null,
  };
}

function isText(value: unknown): value is string {
  return typeof value === "string" && value !== "";
}
