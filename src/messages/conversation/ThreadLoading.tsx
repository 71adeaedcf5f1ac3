/*
 * Fills the place of the messages with a loader in the middle and, when asked, an empty bar at the
 * bottom where the writing field will come.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import { dmMessages } from "../dmMessages";

/** A conversation that this phone has never shown, on its way. */
export function ThreadLoading({ withComposer }: { withComposer: boolean }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  // The bar keeps 6 points more than the safe area below it: with an inset of 34 its margin is 40.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.fill}>
      <View style={styles.middle}>
        <Loader fill={false} label={t.loadingConversation} />
      </View>
      {withComposer && (
        <View style={[styles.field, { backgroundColor: theme.surface, marginBottom: bottom + 6 }]} />
      )}
    </View>
  );
}

/**
 * The radius is half the height, which makes the ends of the bar round.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  middle: { flex: 1, justifyContent: "center" },
  field: { height: 38, borderRadius: 19, marginHorizontal: 10 },
});
