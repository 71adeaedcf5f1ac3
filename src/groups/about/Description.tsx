/*
 * Shows a group's description as rich text and cuts it off after about four lines when it is long,
 * with a button to unfold it. Length is judged on the plain text, while the fold is a height limit
 * on the view around the full body. Links and profiles in the text open through the app's own
 * `openPath`.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { BlockBody } from "@/richText/body/BlockBody";
import { BODY_LINE } from "@/richText/body/bodyType";
import { plainText } from "@/richText/plainText";
import type { RichBlock } from "@/richText/records";
import { useShell } from "@/shell/useShell";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";

/**
 * Counted in characters, and exactly 220 isn't long yet. A shorter text is shown whole, however
 * many lines its blocks take.
 */
const LONG = 220;
const LINES_WHEN_FOLDED = 4;

/** A long description begins folded. */
export function Description({ blocks }: { blocks: readonly RichBlock[] }) {
  const theme = useTheme();
  const { showMore, showLess } = useT(commonMessages);
  const { openPath } = useShell();
  // Kept only while the component is mounted, so a description that is mounted anew is folded
  // again.
  const [unfolded, setUnfolded] = useState(false);
  const long = plainText(blocks).length > LONG;
  // Grows with the user's text size. With a fixed height, larger text would be cut off after fewer
  // than four lines.
  const maxHeight = LINES_WHEN_FOLDED * BODY_LINE * useTextScale();
  return (
    <View>
      <View style={long && !unfolded && [styles.folded, { maxHeight }]}>
        <BlockBody
          blocks={blocks}
          fallback=""
          color={theme.muted}
          selectable
          links={{ onOpenPath: openPath, onOpenProfile: (userId) => openPath(`/profil/${userId}`) }}
        />
      </View>
      {long && (
        <Pressable
          accessibilityRole="button"
          aria-expanded={unfolded}
          onPress={() => setUnfolded(!unfolded)}
          style={styles.button}
        >
          <Text style={[styles.label, { color: theme.primary }]}>{unfolded ? showLess : showMore}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  folded: { overflow: "hidden" },
  button: { minHeight: 44, justifyContent: "center", alignSelf: "flex-start" },
  label: { fontSize: 15, fontWeight: "500" },
});
