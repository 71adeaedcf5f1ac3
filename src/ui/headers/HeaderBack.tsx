/*
 * Draws the chevron that leads back, for headers of the client's own and, through `headerBack`,
 * for native ones. Without an `onPress` it goes back in the navigation it stands in. Its shape
 * depends on whether the system bar is glass: a fixed square there, otherwise a button pulled
 * towards the edge.
 */
import { useNavigation } from "expo-router";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { SYSTEM_BAR_GLASS, systemBarPull } from "@/ui/layout";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { HEADER_BUTTON, pullBearing } from "./measures";

/** The back button of every header. */
export function HeaderBack({ onPress, label }: { onPress?: () => void; label?: string }) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const navigation = useNavigation();
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={label ?? t.back}
      hitSlop={10}
      onPress={onPress ?? (() => navigation.goBack())}
      style={SYSTEM_BAR_GLASS ? styles.onGlass : styles.plain}
    >
      <View style={pullBearing(8)}>
        <Ionicons name="chevron-back" size={26} color={theme.text} />
      </View>
    </Pressable>
  );
}

/** What a stack puts at the start of its native headers. */
export function headerBack({ canGoBack }: { canGoBack?: boolean }) {
  // Null on the first screen of a stack, where there is nothing to go back to.
  return canGoBack ? <HeaderBack /> : null;
}

/**
 * `systemBarPull` is asked once, when the module loads, so its result has to hold for the whole
 * run.
 */
const styles = StyleSheet.create({
  onGlass: { width: HEADER_BUTTON, height: HEADER_BUTTON, alignItems: "center", justifyContent: "center" },
  plain: {
    minWidth: HEADER_BUTTON,
    minHeight: HEADER_BUTTON,
    justifyContent: "center",
    marginStart: -systemBarPull(),
  },
});
