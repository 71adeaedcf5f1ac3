import { steadyNow } from "@/platform/steadyClock";
import { queryClient } from "@/session/cache/queryClient";
import { myGroupsKey } from "./keys";
import type { GroupSummary } from "./records";

const AT_MOST_EVERY_MS = 30_000;

let refreshedAt = 0;

/** Brings the groups' counts of unread posts up to date, after posts were marked as read. */
export function refreshUnreadGroups(now = steadyNow()): void {
  if (now - refreshedAt < AT_MOST_EVERY_MS) return;
  const groups = queryClient.getQueryData<GroupSummary[]>(myGroupsKey);
  if (!groups?.some(({ unreadCount }) => unreadCount > 0)) return;
  refreshedAt = now;
  void queryClient.invalidateQueries({ queryKey: myGroupsKey });
}
