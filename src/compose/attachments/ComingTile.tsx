import { useSyncExternalStore } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { isForeground, onForeground } from "@/platform/appState";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

/** Stands for what was chosen until the phone has handed it over: that takes seconds when it is a film. */
export function ComingTile({ size }: { size: number }) {
  const theme = useTheme();
  const { uploading } = useT(postComposerMessages);
  const isBack = useSyncExternalStore(onForeground, isForeground);
  // While the app lies behind the phone's picker, nothing has been chosen yet.
  if (!isBack) return null;
  return (
    <View
      accessible
      accessibilityRole="image"
      aria-label={uploading}
      style={[
        styles.tile,
        { width: size, height: size, backgroundColor: theme.fill, borderColor: theme.border },
      ]}
    >
      <ActivityIndicator color={theme.muted} aria-hidden />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: "center",
    justifyContent: "center",
  },
});
