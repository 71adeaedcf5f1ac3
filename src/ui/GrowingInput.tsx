import type { StyleProp, TextStyle } from "react-native";
import {
  GrowingInput as PlatformGrowingInput,
  type GrowingInputProps as PlatformProps,
} from "@/platform/fields/GrowingInput";
import { useLook, type Look } from "./look";
import { useTheme } from "./theme";
import { typeset } from "./typography";

/** A stretch of a field's text; one without a style looks like the field. */
export interface TextRun {
  text: string;
  style?: TextStyle;
}

export type GrowingInputProps = Omit<PlatformProps, "runs"> & {
  /** The same text in parts, some of which have a look of their own. */
  runs?: readonly TextRun[];
};

/** A field for several lines, as high as its text, parts of which can have a look of their own. */
export function GrowingInput({ style, runs, placeholderTextColor, ...props }: GrowingInputProps) {
  const look = useLook();
  const theme = useTheme();
  const drawn = typeset([BASE, style], look, {
    allowFontScaling: props.allowFontScaling,
    maxFontSizeMultiplier: props.maxFontSizeMultiplier,
  });
  return (
    <PlatformGrowingInput
      {...props}
      {...drawn}
      runs={runs?.map(({ text, style: own }) => ({ text, style: own && runStyle(own, look) }))}
      placeholderTextColor={placeholderTextColor ?? theme.placeholder}
    />
  );
}

const BASE: TextStyle = { includeFontPadding: false, textAlignVertical: "top" };

/** What a run's style was last drawn as: one that is given again draws nothing anew. */
const runStyles = new WeakMap<TextStyle, { look: Look; drawn: StyleProp<TextStyle> }>();

function runStyle(style: TextStyle, look: Look): StyleProp<TextStyle> {
  const last = runStyles.get(style);
  if (last?.look === look) return last.drawn;
  const { style: drawn } = typeset(style, look, { nested: true });
  runStyles.set(style, { look, drawn });
  return drawn;
}
