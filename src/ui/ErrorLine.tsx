import type { StyleProp, TextStyle } from "react-native";
import { LiveRegion } from "./LiveRegion";
import { Text } from "./Text";
import { softHyphens } from "./text/softHyphens";
import { useTheme } from "./theme";
import { useTextScale } from "./useTextScale";

interface Props {
  /** Nothing is shown without one; the line itself is there from the beginning, so that readers say it when it comes. */
  text: string | null | false;
  /** That of the column it stands in. */
  gap?: number;
  style?: StyleProp<TextStyle>;
}

/** Says what went wrong, also aloud. */
export function ErrorLine({ text, gap, style }: Props) {
  const theme = useTheme();
  const isEnlarged = useTextScale() > 1;
  return (
    <LiveRegion gap={gap}>
      {!!text && (
        <Text role="alert" android_hyphenationFrequency="normal" style={[style, { color: theme.danger }]}>
          {isEnlarged ? softHyphens(text) : text}
        </Text>
      )}
    </LiveRegion>
  );
}
