import { startTransition, useState } from "react";
import { markTap } from "@/ui/waiting/loadClock";
import type { Group, GroupTabKey } from "../records";
import { tabsFor } from "./tabsFor";

/**
 * Which tab the page shows: the one that was asked for, or the first while the group doesn't offer that. `settled`
 * says that the record is no old copy, which may lack a tab that the group has by now.
 */
export function useTabChoice(group: Group, routeTab: GroupTabKey, settled: boolean) {
  const [requested, setRequested] = useState(routeTab);
  const tabs = tabsFor(group);
  const active = tabs.find((key) => key === requested) ?? tabs[0] ?? "om";
  // A viewer who is let in later still gets the tab that the link named.
  if (settled && group.can.readContent && active !== requested) setRequested(active);

  const pick = (key: GroupTabKey) => {
    markTap();
    // The row marks the tab at once, however long its content takes to draw.
    startTransition(() => setRequested(key));
  };
  return { tabs, active, pick };
}
