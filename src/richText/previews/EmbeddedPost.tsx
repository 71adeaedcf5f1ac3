/*
 * Draws the preview of a post inside a card: the group, then the author with age and visibility,
 * then an excerpt. It takes its data from the preview it is given and handles no presses itself;
 * the card around it does. Parts without data are left out, except the name, which has a fallback.
 */
import { StyleSheet, View } from "react-native";
import { postMessages } from "@/posts/postMessages";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import type { PostPreview } from "./describe";

/** A post that a text links to, as a small post of its own. */
export function EmbeddedPost({ preview }: { preview: PostPreview }) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { author, authorName, isAnonymous, groupName, isPublic, createdAt } = preview;
  const age = useTimeLabel(createdAt, timeAgo);
  // Trimmed first, so that an excerpt of nothing but spaces becomes empty and its text isn't
  // drawn.
  const excerpt = preview.excerpt?.trim();
  // Shared by the short labels, which stay on one line and stop growing with the phone's font size
  // at CHROME_SCALE. The excerpt doesn't get these and sets its own limit of four lines.
  const small = { maxFontSizeMultiplier: CHROME_SCALE, numberOfLines: 1 };
  // The "!!" matters: an empty string before "&&" would itself be rendered, and React Native
  // doesn't allow bare text inside a View. Without an author's name the line reads as anonymous
  // when the post is, else as a plain post.
  return (
    <View style={styles.post}>
      {!!groupName && (
        <View style={styles.row}>
          <Ionicons name="people-outline" size={14} color={theme.muted} />
          <Text {...small} style={[styles.group, { color: theme.text }]}>
            {groupName}
          </Text>
        </View>
      )}
      <View style={styles.byline}>
        {author && <Avatar user={author} size={32} />}
        <View style={styles.names}>
          <Text {...small} style={[styles.author, { color: theme.text }]}>
            {authorName || (isAnonymous ? t.anonymous : t.post)}
          </Text>
          <View style={styles.row}>
            <Text {...small} style={[styles.small, { color: theme.muted }]}>
              {age}
            </Text>
            {isPublic && (
              <View style={styles.row} aria-label={`${t.publicBadge}: ${t.publicBadgeHint}`}>
                <Ionicons name="globe-outline" size={12} color={theme.muted} />
                <Text {...small} style={[styles.small, { color: theme.muted }]}>
                  {t.publicBadge}
                </Text>
              </View>
            )}
          </View>
        </View>
      </View>
      {!!excerpt && (
        <Text numberOfLines={4} style={[styles.excerpt, { color: theme.text }]}>
          {excerpt}
        </Text>
      )}
    </View>
  );
}

/**
 * The shrinking row and group let a long group name be cut off within the card instead of pushing
 * past its edge.
 */
const styles = StyleSheet.create({
  post: { padding: 12, gap: 8 },
  row: { flexDirection: "row", alignItems: "center", gap: 5, flexShrink: 1 },
  group: { fontSize: 13, fontWeight: "500", flexShrink: 1 },
  byline: { flexDirection: "row", alignItems: "center", gap: 10 },
  names: { flex: 1 },
  author: { fontSize: 15, lineHeight: 20, fontWeight: "600" },
  small: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  excerpt: { fontSize: 15, lineHeight: 21 },
});
