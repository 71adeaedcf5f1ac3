import { useState } from "react";
import { PullRefresh } from "@/ui/headers/PullRefresh";
import { useLatest } from "@/ui/useLatest";

/** The pull-to-refresh control of a list that runs several loads together; each load tells of its own failure. */
export function useRefresh(...loads: (() => Promise<unknown>)[]) {
  const [refreshing, setRefreshing] = useState(false);
  // The arguments are a new array each time; through it the control, and any list that takes it, would be new too.
  const refresh = useLatest(async () => {
    setRefreshing(true);
    await Promise.allSettled(loads.map(async (load) => load()));
    setRefreshing(false);
  });
  return <PullRefresh refreshing={refreshing} onRefresh={refresh} />;
}
