import { useState } from "react";
import { rowSwitchState, Switch } from "@/ui/controls/Switch";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { Label, type LabelProps } from "./Label";
import { Row } from "./Row";

interface Props extends LabelProps {
  value: boolean;
  /** Saves the new value; when it fails, the switch goes back. */
  onChange: (value: boolean) => unknown;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** What the user is told when the change wasn't saved. */
  failure?: string;
  disabled?: boolean;
  /** Something else holds the switch where it is. */
  locked?: boolean;
}

/** A row whose switch moves at once, and back when the change can't be saved. */
export function SwitchRow({
  label,
  hint,
  icon,
  value,
  onChange,
  accessibilityLabel = label,
  accessibilityHint = hint,
  failure,
  disabled = false,
  locked = false,
}: Props) {
  const { shown, flip } = useFlip(value, onChange, failure);
  return (
    <Row>
      <Label label={label} hint={hint} icon={icon} dimmed={disabled} aria-hidden />
      <Switch
        value={shown}
        onValueChange={flip}
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={accessibilityHint}
        {...rowSwitchState(disabled, locked)}
      />
    </Row>
  );
}

function useFlip(value: boolean, onChange: Props["onChange"], failure: string | undefined) {
  const t = useT(settingsMessages);
  const toast = useToast();
  // The flip whose value is shown until the owner's own value changes.
  const [pending, setPending] = useState<{ to: boolean } | null>(null);
  const [ownValue, setOwnValue] = useState(value);
  if (value !== ownValue) {
    setOwnValue(value);
    setPending(null);
  }

  const flip = async (to: boolean) => {
    const flipped = { to };
    setPending(flipped);
    try {
      await onChange(to);
    } catch {
      // A newer flip may be on its way, and stays.
      setPending((now) => (now === flipped ? null : now));
      toast(failure ?? t.changeNotSaved);
    }
  };
  return { shown: pending ? pending.to : value, flip };
}
