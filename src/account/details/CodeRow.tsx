import { FieldRow } from "@/ui/rows/FieldRow";

interface Props {
  label: string;
  value: string;
  onChangeText: (code: string) => void;
}

/** The field for a code that has just been sent by e-mail. */
export function CodeRow(props: Props) {
  return (
    <FieldRow
      {...props}
      keyboardType="number-pad"
      textContentType="oneTimeCode"
      autoComplete="one-time-code"
      maxLength={32}
      autoFocus
    />
  );
}
