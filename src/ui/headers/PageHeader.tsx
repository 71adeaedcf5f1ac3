/*
 * Puts an optional way back, the title and the page's actions in one row on the theme's ground
 * colour. The title's place takes the width that is left over. Without a title an empty box fills
 * that place, so the actions still stand at the end.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { EDGE } from "@/ui/layout";
import { useTheme } from "@/ui/theme";
import { DISPLAY } from "@/ui/typography";
import { HeaderBack } from "./HeaderBack";
import { HeaderTitle } from "./HeaderTitle";
import { GLYPH_INSET, HEADER_BUTTON, PAGE_HEADER_BOTTOM, PAGE_HEADER_TOP } from "./measures";
import type { WayBack } from "./useWayBack";

interface Props {
  /**
   * An empty string counts as no title.
   */
  title?: string;
  /** For a page that isn't the first of its tab. */
  back?: WayBack;
  children?: ReactNode;
}

/** A large title with the page's actions at its end. */
export function PageHeader({ title, back, children }: Props) {
  const theme = useTheme();
  return (
    <View style={[styles.header, { backgroundColor: theme.ground }]}>
      {back && (
        <View style={styles.back}>
          <HeaderBack onPress={back.go} />
        </View>
      )}
      {title ? (
        <HeaderTitle title={title} face={styles.face} style={styles.title} />
      ) : (
        <View style={styles.title} />
      )}
      <View style={styles.actions}>{children}</View>
    </View>
  );
}

/**
 * The paddings and the fixed height of `actions` give 10 + 36 + 8 = 54, which is `PAGE_HEADER_H`,
 * even without children. Change them only together with that measure.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: EDGE,
    paddingTop: PAGE_HEADER_TOP,
    paddingBottom: PAGE_HEADER_BOTTOM,
  },
  // Where the other headers have it.
  back: { marginStart: 16 - EDGE, marginEnd: -8 },
  title: { flex: 1 },
  face: { ...DISPLAY, fontSize: 24 },
  actions: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    height: HEADER_BUTTON,
    marginEnd: -GLYPH_INSET,
  },
});
