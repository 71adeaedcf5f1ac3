import { Label, type LabelProps } from "./Label";
import { Row } from "./Row";
import { RowValue } from "./RowValue";
import { spoken } from "./spoken";

/** A fact that can be read and copied, but not changed. */
export function ValueRow({ value, ...label }: LabelProps & { value?: string }) {
  return (
    <Row accessible aria-label={spoken(label.label, value, label.hint)}>
      <Label {...label} />
      {!!value && <RowValue value={value} fact />}
    </Row>
  );
}
