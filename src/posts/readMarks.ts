import { refreshUnreadGroups } from "@/groups/refreshUnreadGroups";
import type { Api } from "@/session/api/createApi";
import { onWipe } from "@/session/cache/wipe";
import type { Instant } from "@/session/records";

type MarkApi = Pick<Api, "markPostsRead">;

const SEND_AFTER_MS = 2000;

/** By post, how far the server has been told, or is about to be told, that the user has seen it. */
const reported = new Map<number, Instant>();
/** What waits for the next request, in the order in which the posts were seen. */
const waiting = new Map<number, Instant>();
let timer: ReturnType<typeof setTimeout> | undefined;

onWipe(() => {
  clearTimeout(timer);
  timer = undefined;
  reported.clear();
  waiting.clear();
});

/** Tells the server that the user has seen a post and its comments up to `seenAt`, with other posts' marks or `now`. */
export function markSeen(api: MarkApi, postId: number, seenAt: Instant, now = false): void {
  const before = reported.get(postId);
  if (before !== undefined && before >= seenAt) return;
  reported.set(postId, seenAt);
  waiting.set(postId, seenAt);
  if (now) void sendMarks(api);
  else timer ??= setTimeout(() => void sendMarks(api), SEND_AFTER_MS);
}

async function sendMarks(api: MarkApi): Promise<void> {
  clearTimeout(timer);
  timer = undefined;
  const marks = [...waiting].map(([id, seenAt]) => ({ id, seenAt }));
  waiting.clear();
  try {
    await api.markPostsRead(marks);
  } catch {
    // The posts are marked again when they are next seen. A mark made meanwhile stands.
    for (const { id, seenAt } of marks) if (reported.get(id) === seenAt) reported.delete(id);
    return;
  }
  refreshUnreadGroups();
}
