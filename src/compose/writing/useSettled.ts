import { useEffect, useState } from "react";
import { inLookTime } from "@/ui/forms/useSettledDraft";
import { until } from "@/ui/store";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import type { Writing, Written } from "./Writing";

/**
 * What was sent without an answer may be there: then it doesn't stand there any more, as something to be sent. `hasArrived`
 * looks when the screen opens, and whenever `read` changes: the list in which it would be, once that has come. Gives
 * whether it has looked: a field that keeps its own text isn't shown before.
 */
export function useSettled<More extends object>(
  writing: Writing<More>,
  hasArrived: (written: Written<More>) => Promise<boolean>,
  read: unknown = true,
): boolean {
  const showToast = useToast();
  const { arrivedAfterAll } = useT(commonMessages);
  const [hasLooked, setLooked] = useState(() => writing.state.get().field.unanswered === null);
  // Its writer has gone on with what is found later than that: the next press finds it again.
  const hasArrivedInTime = async (written: Written<More>) => (await inLookTime(hasArrived(written))) ?? false;
  const settle = useLatest(async (one: Writing<More>) => {
    await until(one.state, ({ field }) => !field.isAway);
    if (await one.settle(hasArrivedInTime)) showToast(arrivedAfterAll);
    setLooked(true);
  });
  useEffect(() => {
    if (read) void settle(writing);
  }, [writing, settle, read]);
  return hasLooked;
}
