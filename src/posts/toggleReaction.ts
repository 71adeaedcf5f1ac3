import { notifyManager } from "@tanstack/react-query";
import { hasReacted, withToggled } from "@/emoji/reactions/reactions";
import type { ReactionSummary } from "@/emoji/records";
import type { Api } from "@/session/api/createApi";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { patchPostEverywhere } from "./cachedPosts";
import { reactorsKey } from "./keys";

type ReactionApi = Pick<Api, "setReaction" | "removeReaction">;

interface Toggling {
  chain: WriteChain;
  /** With all changes of the user, those that the server hasn't confirmed included. */
  summary: ReactionSummary;
}

/** By post or comment, the user's changes that are on their way. Every place that shows the record shows them. */
const toggling = new Map<number, Toggling>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach((listener) => listener());
onWipe(() => {
  toggling.clear();
  tell();
});

export function onReactionChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** The reactions as the user has left them; undefined while nothing is on its way, as the record tells them then. */
export function unsentReactions(id: number): ReactionSummary | undefined {
  return toggling.get(id)?.summary;
}

/**
 * Adds the user's reaction or takes it back, at once on screen and in its turn on the server. Fails as the request
 * does, when the reactions are back to what the server last said.
 */
export async function toggleReaction(
  api: ReactionApi,
  id: number,
  reactions: ReactionSummary,
  { emoji, url = null }: { emoji: string; url?: string | null },
): Promise<void> {
  const { chain, summary } = toggling.get(id) ?? { chain: new WriteChain(), summary: reactions };
  const add = !hasReacted(summary.counts, emoji);
  const own: Toggling = { chain, summary: withToggled(summary, emoji, url, add) };
  toggling.set(id, own);
  tell();

  const { answer } = chain.add(() => (add ? api.setReaction(id, emoji) : api.removeReaction(id, emoji)));
  try {
    const { data } = await answer;
    patchPostEverywhere(id, { reactions: data.reactions });
    queryClient.removeQueries({ queryKey: reactorsKey(id) });
  } finally {
    // Only after the records above have been drawn, or the old reactions would show for a moment.
    notifyManager.schedule(() => {
      if (toggling.get(id) !== own) return;
      toggling.delete(id);
      tell();
    });
  }
}
