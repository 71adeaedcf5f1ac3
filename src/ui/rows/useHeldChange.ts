import { useState } from "react";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";

/**
 * A setting that shows its new value at once, until the owner's own value changes. When it can't be saved, it goes back
 * and the user is told.
 */
export function useHeldChange<Value>(
  value: Value,
  onChange: (value: Value) => unknown,
  failure?: string,
): { shown: Value; change: (value: Value) => Promise<void> } {
  const t = useT(settingsMessages);
  const toast = useToast();
  const [held, setHeld] = useState<{ to: Value } | null>(null);
  const [ownValue, setOwnValue] = useState(value);
  if (value !== ownValue) {
    setOwnValue(value);
    setHeld(null);
  }

  const change = async (to: Value) => {
    const changed = { to };
    setHeld(changed);
    try {
      await onChange(to);
    } catch {
      // A newer change may be on its way, and stays.
      setHeld((now) => (now === changed ? null : now));
      toast(failure ?? t.changeNotSaved);
    }
  };
  return { shown: held ? held.to : value, change };
}
