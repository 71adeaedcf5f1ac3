import { rowSwitchState, Switch } from "@/ui/controls/Switch";
import { Label, type LabelProps } from "./Label";
import { Row } from "./Row";
import { useHeldChange } from "./useHeldChange";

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
  const { shown, change } = useHeldChange(value, onChange, failure);
  return (
    <Row>
      <Label label={label} hint={hint} icon={icon} dimmed={disabled} aria-hidden />
      <Switch
        value={shown}
        onValueChange={change}
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={accessibilityHint}
        {...rowSwitchState(disabled, locked)}
      />
    </Row>
  );
}
