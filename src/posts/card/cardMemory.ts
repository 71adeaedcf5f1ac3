import type { Instant } from "@/session/records";
import type { IdSet } from "../thread/threadGaps";

/** What was new on a post when the user came to it. */
export interface FrozenBaseline {
  since: Instant | null;
  count: number;
}

/** What a card remembers of its post while the list draws it anew, or takes it away and brings it back. */
export interface CardMemoryEntry {
  frozen?: FrozenBaseline;
  /** The long text is unfolded. */
  expanded?: boolean;
  /** Comments that the user has unfolded. */
  revealed?: IdSet;
  /** The card shows the whole thread, not only its beginning. */
  thread?: boolean;
}

/** By post. It belongs to the list, which may empty it. */
export type CardMemory = Map<number, CardMemoryEntry>;

export function remember(memory: CardMemory | undefined, postId: number, fields: CardMemoryEntry): void {
  memory?.set(postId, { ...memory.get(postId), ...fields });
}
