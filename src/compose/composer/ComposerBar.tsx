/*
 * Draws a strip with an icon, a title, an optional line of text and a button that closes it. It
 * holds no state: the host decides when it is shown, and has to take it away when onClose is
 * called.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

export interface ComposerBarContent {
  icon: IoniconName;
  title: string;
  /**
   * May be empty: its line is then left out, and the title alone is centred beside the icon.
   */
  body: string;
}

/** Says above the field what is being answered or edited, and ends that. */
export function ComposerBar({ icon, title, body, onClose }: ComposerBarContent & { onClose: () => void }) {
  const theme = useTheme();
  const t = useT(commonMessages);
  // Title and body are cut after one line each, so a long text that is answered can't push the
  // field upwards.
  return (
    <View style={[styles.bar, { borderLeftColor: theme.primary }]}>
      <Ionicons name={icon} size={18} color={theme.primary} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.title, { color: theme.primary }]}>
          {title}
        </Text>
        {body !== "" && (
          <Text numberOfLines={1} style={[styles.body, { color: theme.muted }]}>
            {body}
          </Text>
        )}
      </View>
      <Pressable
        onPress={onClose}
        hitSlop={10}
        accessibilityRole="button"
        aria-label={t.cancelAccent}
        style={styles.close}
      >
        <Ionicons name="close" size={20} color={theme.muted} />
      </Pressable>
    </View>
  );
}

/**
 * The words take the width that is left, which keeps the cross at the right edge. The cross
 * measures 20 and its padding makes that 28; the hit slop of 10 on each side widens what can be
 * touched to 48.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    marginHorizontal: 12,
    marginBottom: 6,
    paddingLeft: 10,
    borderLeftWidth: 3,
  },
  words: { flex: 1 },
  title: { fontSize: 13, fontWeight: "600" },
  body: { fontSize: 13, fontWeight: "400" },
  close: { padding: 4 },
});
