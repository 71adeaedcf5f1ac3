/*
 * Invalidates the query of the group list on two occasions: when the activity value changes, and
 * when the app comes to the foreground. Neither happens while `active` is false.
 */
import { useEffect, useRef } from "react";
import { useQueryClient } from "@tanstack/react-query";
import { myGroupsKey } from "@/groups/keys";
import { onForeground } from "@/platform/appState";
import type { Me } from "@/session/records";

/** Keeps the user's group list current: `activity` changes when something happens in one of the groups. */
export function useLiveGroupCounts(activity: Me["groupActivity"], active: boolean): void {
  const cache = useQueryClient();
  const seen = useRef(activity);

  useEffect(() => {
    const before = seen.current;
    // Noted while inactive too, so that a change from that time sets off no reload once `active`
    // turns true.
    seen.current = activity;
    // The first value after null or undefined is a starting point, not a change.
    const known = before !== undefined && before !== null;
    if (active && known && before !== activity) {
      void cache.invalidateQueries({ queryKey: myGroupsKey, exact: true });
    }
  }, [activity, active, cache]);

  useEffect(() => {
    if (!active) return;
    return onForeground((foreground) => {
      if (foreground) void cache.invalidateQueries({ queryKey: myGroupsKey, exact: true });
    });
  }, [active, cache]);
}
