/*
 * Draws a toolbar with one button for each entry of `FORMAT_TOOLS`, in that order. It neither
 * knows the text nor changes it: the sets of active and blocked tools come in, and the id of a
 * pressed tool goes out. A tool's sign is either a piece of text or the name of an icon, and both
 * take the same colour.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { FORMAT_TOOLS, type ToolId } from "./formatTools";

interface FormatRowProps {
  /** Those that hold where the caret is. */
  active?: ReadonlySet<ToolId>;
  /**
   * Tools that can't be used now: faded to 0.4 and deaf to presses.
   */
  blocked?: ReadonlySet<ToolId>;
  /**
   * The button doesn't light up by itself; that takes a new `active` from the caller.
   */
  onPress: (tool: ToolId) => void;
  style?: StyleProp<ViewStyle>;
  /**
   * Of the area that can be pressed; the coloured plate within it stays 32 high.
   */
  height?: number;
}

/**
 * One shared empty set for both defaults, so that no new one is made at each draw. Its type keeps
 * it from being filled by mistake.
 */
const NONE: ReadonlySet<ToolId> = new Set();

/** The format tools of a long text. */
export function FormatRow({ active = NONE, blocked = NONE, onPress, style, height = 44 }: FormatRowProps) {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  return (
    <View accessibilityRole="toolbar" aria-label={t.formatting} style={[styles.row, style]}>
      {FORMAT_TOOLS.map(({ id, glyph, label }) => {
        // The two are independent: a tool that is active and blocked keeps its primary colour and
        // plate, but faded. Being blocked also goes before being pressed when the opacity is
        // chosen.
        const isActive = active.has(id);
        const isBlocked = blocked.has(id);
        const color = isActive ? theme.primary : theme.muted;
        return (
          <Pressable
            key={id}
            onPress={() => onPress(id)}
            disabled={isBlocked}
            accessibilityRole="button"
            aria-label={t[label]}
            aria-selected={isActive}
            aria-disabled={isBlocked}
            style={({ pressed }) => [styles.tool, { height, opacity: isBlocked ? 0.4 : pressed ? 0.6 : 1 }]}
          >
            <View style={[styles.plate, isActive && { backgroundColor: theme.primaryMuted }]}>
              {typeof glyph === "string" ? (
                <Text
                  maxFontSizeMultiplier={CHROME_SCALE}
                  style={[styles.glyph, { color }, id === "italic" && styles.italic]}
                >
                  {glyph}
                </Text>
              ) : (
                <Ionicons name={glyph.icon} size={20} color={color} />
              )}
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * `glyph` makes each text sign bold; `italic` is added for the tool with that id alone, so its
 * sign shows what it does.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", justifyContent: "space-between" },
  tool: { minWidth: 44, flexShrink: 1, alignItems: "center", justifyContent: "center" },
  plate: {
    minWidth: 34,
    height: 32,
    paddingHorizontal: 6,
    borderRadius: 8,
    alignItems: "center",
    justifyContent: "center",
  },
  glyph: { fontSize: 17, fontWeight: "700" },
  italic: { fontStyle: "italic" },
});
