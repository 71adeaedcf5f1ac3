import { Row } from "./Row";
import { RowLabel, type RowLabelProps } from "./RowLabel";
import { RowValue } from "./RowValue";
import { spoken } from "./spoken";

/** A fact that can be read and copied, but not changed. */
export function ValueRow({ value, ...label }: RowLabelProps & { value?: string }) {
  return (
    <Row accessible aria-label={spoken(label.label, value, label.hint)}>
      <RowLabel {...label} />
      {!!value && <RowValue value={value} selectable />}
    </Row>
  );
}
