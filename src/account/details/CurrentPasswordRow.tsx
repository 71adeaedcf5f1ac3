import { FieldRow } from "@/ui/rows/FieldRow";

interface Props {
  label: string;
  placeholder?: string;
  value: string;
  onChangeText: (password: string) => void;
  sending: boolean;
  autoFocus?: boolean;
}

/** The field for the password that the user has now. */
export function CurrentPasswordRow(props: Props) {
  return <FieldRow {...props} secureTextEntry textContentType="password" autoComplete="current-password" />;
}
