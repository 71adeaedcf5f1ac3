import { useState } from "react";
import { PullRefresh } from "@/ui/headers/PullRefresh";
import { useLatest } from "@/ui/useLatest";

/** The pull-to-refresh control of a list that runs several loads together; each load tells of its own failure. */
export function useRefresh(...loads: (() => Promise<unknown>)[]) {
  const [refreshing, setRefreshing] = useState(false);
  // `loads` is a new array at every drawing, which would make the control new too, and with it the list.
  const refresh = useLatest(async () => {
    setRefreshing(true);
    await Promise.allSettled(loads.map(async (load) => load()));
    setRefreshing(false);
  });
  return <PullRefresh refreshing={refreshing} onRefresh={refresh} />;
}
