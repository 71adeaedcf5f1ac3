import { useRef, useState } from "react";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";

/**
 * A setting that shows its new value at once, until the owner's own value changes. When it can't be saved, it goes back
 * and the user is told, unless they have changed it again by then. While a change is on its way, the owner may still
 * learn of the one before it: that isn't shown.
 */
export function useHeldChange<Value>(
  value: Value,
  onChange: (value: Value) => unknown,
  failure?: string,
): { shown: Value; change: (value: Value) => Promise<void> } {
  const t = useT(settingsMessages);
  const toast = useToast();
  const [held, setHeld] = useState<{ to: Value; sending: boolean } | null>(null);
  const [ownValue, setOwnValue] = useState(value);
  if (value !== ownValue) {
    setOwnValue(value);
    if (!held?.sending || held.to === value) setHeld(null);
  }

  const newest = useRef<unknown>(null);
  const change = async (to: Value) => {
    const changed = { to, sending: true };
    newest.current = changed;
    // A newer change may be on its way, and stays.
    const end = (left: typeof held) => setHeld((now) => (now === changed ? left : now));
    setHeld(changed);
    try {
      await onChange(to);
      end({ to, sending: false });
    } catch (error) {
      end(null);
      const isWanted = newest.current === changed && !(error instanceof NoLongerWanted);
      if (isWanted) toast(failure ?? t.changeNotSaved);
    }
  };
  return { shown: held ? held.to : value, change };
}
