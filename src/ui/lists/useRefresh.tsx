import { useEffect, useRef, useState } from "react";
import { PullRefresh } from "@/ui/headers/PullRefresh";

/** The pull-to-refresh control of a list that runs several loads together; each load tells of its own failure. */
export function useRefresh(...loads: (() => Promise<unknown>)[]) {
  const [refreshing, setRefreshing] = useState(false);
  // The arguments are a new array each time; through it the control, and any list that takes it, would be new too.
  const latest = useRef(loads);
  useEffect(() => {
    latest.current = loads;
  });
  const refresh = async () => {
    setRefreshing(true);
    await Promise.allSettled(latest.current.map(async (load) => load()));
    setRefreshing(false);
  };
  return <PullRefresh refreshing={refreshing} onRefresh={refresh} />;
}
