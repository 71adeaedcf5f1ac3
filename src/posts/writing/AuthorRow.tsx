/*
 * Shows the writer's avatar and name, or a neutral icon and the word for anonymous, above the
 * group that the post goes to. The row keeps no state: `anonymous` decides the picture, the name,
 * the colours and the state of the switch alike, and a press only calls `onToggle`. The caller has
 * to pass the new value back for anything to change.
 */
import { StyleSheet, View } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { useMe } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface AuthorRowProps {
  groupName: string;
  anonymous: boolean;
  /** Missing where the writer has no choice. */
  onToggle?: () => void;
}

const SIZE = 40;

/** Who will stand as the post's author, and where. */
export function AuthorRow({ groupName, anonymous, onToggle }: AuthorRowProps) {
  const t = useT(postComposerMessages);
  const { unknown } = useT(commonMessages);
  const theme = useTheme();
  // May be empty: the avatar then gets no user, and the name falls back to the common word for
  // unknown.
  const me = useMe();
  return (
    <View style={styles.row}>
      {anonymous ? (
        <View aria-hidden style={[styles.nobody, { backgroundColor: theme.anonBg }]}>
          <Ionicons name="person-remove-outline" size={SIZE / 2} color={theme.anon} />
        </View>
      ) : (
        <Avatar user={me && { id: me.id, name: me.name, avatar: me.avatar, isBot: false }} size={SIZE} />
      )}
      <View style={styles.names}>
        <Text numberOfLines={1} style={[styles.name, { color: anonymous ? theme.anon : theme.text }]}>
          {anonymous ? t.anonymous : (me?.name ?? unknown)}
        </Text>
        <Text numberOfLines={1} style={[styles.group, { color: theme.muted }]}>
          {t.inGroup(groupName)}
        </Text>
      </View>
      {onToggle && (
        <Pressable
          onPress={onToggle}
          hitSlop={6}
          accessibilityRole="switch"
          aria-checked={anonymous}
          aria-label={t.postAnonymously}
          style={[
            styles.pill,
            anonymous
              ? { backgroundColor: theme.anonBg, borderColor: theme.anon }
              : { backgroundColor: "transparent", borderColor: theme.inputBorder },
          ]}
        >
          <Ionicons name="person-remove-outline" size={16} color={anonymous ? theme.anon : theme.muted} />
          <Text
            maxFontSizeMultiplier={1.3}
            style={[styles.pillText, { color: anonymous ? theme.anon : theme.muted }]}
          >
            {t.anonymous}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

/**
 * The row wraps by the 120 that the names ask for at least, not by their text, which is cut to one
 * line. With the picture and two gaps that makes 40 + 10 + 120 + 10 = 180, so in a row of 320 the
 * switch stays beside them up to a width of 140. Its automatic start margin keeps it at the end of
 * the row, also on a line of its own, and a radius of 17 rounds its ends fully at the least height
 * of 34.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
  nobody: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: "center",
    justifyContent: "center",
  },
  // Where both don't fit, the switch goes below.
  names: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
  name: { fontSize: 16, fontWeight: "600" },
  group: { fontSize: 13, fontWeight: "400" },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    minHeight: 34,
    marginStart: "auto",
    borderWidth: 1,
    borderRadius: 17,
    paddingHorizontal: 12,
  },
  pillText: { fontSize: 14, fontWeight: "500" },
});
