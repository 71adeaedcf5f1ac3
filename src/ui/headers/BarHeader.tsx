import { StyleSheet, View } from "react-native";
import { useTheme } from "@/ui/theme";
import { HEADER_TITLE } from "@/ui/typography";
import { HeaderBack } from "./HeaderBack";
import { HeaderTitle } from "./HeaderTitle";
import { BAR_HEADER_H } from "./measures";

/** A centred title with a back button before it. */
export function BarHeader({ title }: { title: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: theme.ground }]}>
      <HeaderBack />
      <HeaderTitle title={title} face={HEADER_TITLE} fit style={styles.title} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "center", height: BAR_HEADER_H, paddingHorizontal: 16 },
  // Both sides keep clear of the back button, so that the title stays in the middle.
  title: {
    position: "absolute",
    left: 64,
    right: 64,
    top: 0,
    bottom: 0,
    alignItems: "center",
    justifyContent: "center",
  },
});
