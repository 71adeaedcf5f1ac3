import { useEffect, useRef } from "react";
import { useAuthMaybe } from "./useAuth";

/** Keeps the account's badges in step with a list that counts the same things. An absent count isn't known yet. */
export function useBadgeFollows(visible: boolean, count: number | null | undefined): void {
  const refreshMe = useAuthMaybe()?.refreshMe;
  const lastCount = useRef(count);

  useEffect(() => {
    if (visible) void refreshMe?.();
  }, [visible, refreshMe]);

  useEffect(() => {
    const before = lastCount.current;
    lastCount.current = count;
    const changed = typeof before === "number" && typeof count === "number" && before !== count;
    if (visible && changed) void refreshMe?.();
  }, [visible, count, refreshMe]);
}
