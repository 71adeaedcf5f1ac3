import { memo } from "react";
import { Text } from "react-native";
import type { TextRun } from "./GrowingInput";

/** A long text has hundreds of runs, and a letter changes one of them. */
export const FieldRun = memo(function FieldRun({ text, style }: TextRun) {
  return <Text style={style}>{text}</Text>;
});
