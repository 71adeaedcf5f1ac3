import { useState } from "react";

/** Whether `now` has been true at least once: for what is built when it is first needed, and then kept. */
export function useHasBeen(now: boolean): boolean {
  const [been, setBeen] = useState(now);
  if (now && !been) setBeen(true);
  return been;
}
