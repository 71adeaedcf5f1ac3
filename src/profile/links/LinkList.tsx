/*
 * Shows a person's links as rows that open on a press. Each address first goes through
 * locationHref, and the href it gives supplies the icon, the target and, where there is no title,
 * the text. A link for which there is no href is left out.
 */
import { StyleSheet, View } from "react-native";
import { locationHref } from "@/events/eventPaths";
import { Pressable } from "@/platform/Pressable";
import { openLink } from "@/richText/openLink";
import { useShell } from "@/shell/useShell";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { ProfileLink } from "../records";
import { profileLinkMessages } from "./profileLinkMessages";
import { profileLinkBrand, profileLinkText } from "./profileLinks";

/** Where else a person can be found. */
export function LinkList({ links }: { links: readonly ProfileLink[] }) {
  const theme = useTheme();
  const { heading } = useT(profileLinkMessages);
  const { openPath } = useShell();
  const shown = links.flatMap(({ url, label }) => {
    const href = locationHref(url);
    return href === null ? [] : { href, text: label || profileLinkText(href), brand: profileLinkBrand(href) };
  });
  // Counted after the dropping, so links that all lack an href don't leave an empty list with a
  // heading for screen readers.
  if (shown.length === 0) return null;
  return (
    <View role="list" aria-label={heading} style={styles.list}>
      {shown.map(({ href, text, brand }, index) => (
        <View key={index} role="listitem">
          <Pressable
            accessibilityRole="link"
            aria-label={text}
            onPress={() => openLink(href, openPath)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <Ionicons name={brand ? `logo-${brand}` : "link-outline"} size={18} color={theme.muted} />
            <Text numberOfLines={1} style={[styles.text, { color: theme.link }]}>
              {text}
            </Text>
          </Pressable>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // A row is higher than its text, which should stand as near to the other facts as they do to each other.
  list: { marginVertical: -10 },
  row: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 44 },
  pressed: { opacity: 0.6 },
  text: { flexShrink: 1, fontSize: 15, fontWeight: "400" },
});
