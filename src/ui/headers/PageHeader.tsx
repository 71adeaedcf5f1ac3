import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { EDGE } from "@/ui/layout";
import { useTheme } from "@/ui/theme";
import { DISPLAY } from "@/ui/typography";
import { HeaderTitle } from "./HeaderTitle";
import { GLYPH_INSET, HEADER_BUTTON, PAGE_HEADER_BOTTOM, PAGE_HEADER_TOP } from "./measures";

/** A large title with the page's actions at its end. */
export function PageHeader({ title, children }: { title?: string; children?: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.header, { backgroundColor: theme.ground }]}>
      {title ? (
        <HeaderTitle title={title} face={styles.face} style={styles.title} />
      ) : (
        <View style={styles.title} />
      )}
      <View style={styles.actions}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: EDGE,
    paddingTop: PAGE_HEADER_TOP,
    paddingBottom: PAGE_HEADER_BOTTOM,
  },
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
