import { useState } from "react";

/** Whether something has been so at least once: for what costs nothing until it is first needed. */
export function useEver(now: boolean): boolean {
  const [ever, setEver] = useState(now);
  if (now && !ever) setEver(true);
  return ever;
}
