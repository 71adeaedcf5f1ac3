import { memo } from "react";
import { unstable_createElement } from "react-native";
import type { TextRun } from "./GrowingInput";

/** The toolkit's `Text` is drawn anew whenever the text around it is, and a long text has hundreds of runs. */
export const FieldRun = memo(function FieldRun({ text, style }: TextRun) {
  return unstable_createElement("span", { style, children: text });
});
