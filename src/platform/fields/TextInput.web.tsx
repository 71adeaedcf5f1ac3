import { useCallback } from "react";
import { TextInput as BrowserTextInput } from "react-native";
import { handOver } from "../handOver";
import { tellHint } from "../spoken/readerHint";
import type { TextInputProps } from "./TextInput";

/** The toolkit's own field keeps its hint from a browser's readers. */
export function TextInput({ ref, accessibilityHint, ...props }: TextInputProps) {
  const describe = useCallback(
    (field: BrowserTextInput | null) => {
      tellHint(field, accessibilityHint);
      return handOver(ref, field);
    },
    [ref, accessibilityHint],
  );
  return <BrowserTextInput {...props} ref={describe} />;
}
