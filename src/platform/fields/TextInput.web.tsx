import { useCallback, useLayoutEffect, useRef } from "react";
import { TextInput as BrowserTextInput } from "react-native";
import { handOver } from "../handOver";
import { tellHint } from "../spoken/readerHint";
import type { TextInputProps } from "./TextInput";

/** The toolkit's own field keeps its hint from a browser's readers. */
export function TextInput({ ref, accessibilityHint, ...props }: TextInputProps) {
  const element = useRef<unknown>(null);
  const describe = useCallback(
    (field: BrowserTextInput | null) => {
      element.current = field;
      tellHint(field, accessibilityHint);
      return handOver(ref, field);
    },
    [ref, accessibilityHint],
  );
  // Who turns to a text that stands there already goes on at its end, as on the phone.
  useLayoutEffect(() => {
    if (element.current instanceof HTMLTextAreaElement) element.current.setSelectionRange(1e9, 1e9);
  }, []);
  return <BrowserTextInput {...props} ref={describe} />;
}
