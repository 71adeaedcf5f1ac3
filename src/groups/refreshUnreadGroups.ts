import { steadyNow } from "@/platform/steadyClock";
import { queryClient } from "@/session/cache/queryClient";
import { onWipe } from "@/session/cache/wipe";
import { myGroupsKey } from "./keys";
import type { GroupSummary } from "./records";

const AT_MOST_EVERY_MS = 30_000;

let refreshedAt = 0;
let next: ReturnType<typeof setTimeout> | undefined;
onWipe(() => clearTimeout(next));

/** Brings the groups' counts of unread posts up to date, after posts were marked as read. */
export function refreshUnreadGroups(): void {
  clearTimeout(next);
  const wait = refreshedAt + AT_MOST_EVERY_MS - steadyNow();
  if (wait > 0) {
    // No other marks may follow that would have the groups read.
    next = setTimeout(refreshUnreadGroups, wait);
    return;
  }
  const groups = queryClient.getQueryData<GroupSummary[]>(myGroupsKey);
  if (!groups?.some(({ unreadCount }) => unreadCount > 0)) return;
  refreshedAt = steadyNow();
  void queryClient.invalidateQueries({ queryKey: myGroupsKey });
}
