import { View, type StyleProp, type TextStyle, type ViewStyle } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToTop } from "./HidingHeader";

interface Props {
  title: string;
  face: TextStyle;
  style: StyleProp<ViewStyle>;
  /** Keeps the text to a bar that doesn't grow with it: enlarged less, and made smaller when it is long. */
  fit?: boolean;
}

const FIT = { maxFontSizeMultiplier: 1.2, adjustsFontSizeToFit: true, minimumFontScale: 0.75 } as const;

/** The title of a header that the client draws; in a hiding header a tap on it scrolls the list to its top. */
export function HeaderTitle({ title, face, style, fit = false }: Props) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const toTop = useToTop();
  const text = (
    <Text numberOfLines={1} {...(fit && FIT)} style={[face, { color: theme.text }]}>
      {title}
    </Text>
  );
  if (!toTop) {
    return (
      <View accessible accessibilityRole="header" style={style}>
        {text}
      </View>
    );
  }
  return (
    <Pressable accessibilityRole="header" accessibilityHint={t.scrollsToTop} onPress={toTop} style={style}>
      {text}
    </Pressable>
  );
}
