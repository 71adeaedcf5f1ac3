import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { LinearGradient } from "expo-linear-gradient";
import { Pressable } from "@/platform/Pressable";
import { BODY_LINE } from "@/richText/body/bodyType";
import { useLook } from "@/ui/look";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface FoldProps {
  /** Only a long text is folded. */
  long: boolean;
  /** The lines that show while it is folded. */
  lines: number;
  expanded: boolean;
  onToggle: () => void;
  /** The colour behind the text, into which its last line fades. */
  fadeTo: string;
  children: ReactNode;
}

/** A text of which only the beginning shows until the reader wants more. */
export function Fold({ long, lines, expanded, onToggle, fadeTo, children }: FoldProps) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const { fontScale } = useWindowDimensions();
  const line = BODY_LINE * fontScale * useLook().scale;
  if (!long) return children;
  return (
    <View>
      <View style={!expanded && { maxHeight: lines * line, overflow: "hidden" }}>
        {children}
        {!expanded && (
          <LinearGradient colors={[clearOf(fadeTo), fadeTo]} style={[styles.fade, { height: line }]} />
        )}
      </View>
      <Pressable
        onPress={onToggle}
        hitSlop={{ top: 8, bottom: 8 }}
        accessibilityRole="button"
        aria-expanded={expanded}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Text style={[styles.label, { color: theme.primary }]}>{expanded ? t.showLess : t.showMore}</Text>
      </Pressable>
    </View>
  );
}

/** The same colour, fully clear. */
export function clearOf(colour: string): string {
  return /^#[0-9a-f]{6}$/i.test(colour) ? `${colour}00` : "transparent";
}

const styles = StyleSheet.create({
  fade: { position: "absolute", left: 0, right: 0, bottom: 0, pointerEvents: "none" },
  button: { alignSelf: "flex-start", minHeight: 28, justifyContent: "center" },
  pressed: { opacity: 0.7 },
  label: { fontSize: 14, fontWeight: "500" },
});
