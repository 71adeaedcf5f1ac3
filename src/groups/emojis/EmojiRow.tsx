/*
 * Draws one emoji as a row: picture, shortcode between colons, who added it and, for those who may
 * delete it, a button that hands the shortcode to onDelete. Without the button the whole row is a
 * single accessible element with one label. With it the row isn't grouped, because grouping would
 * put the button out of a screen reader's reach.
 */
import { Image } from "@/platform/pictures/Image";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";
import type { CustomEmoji } from "../records";

/**
 * Sizes the picture and also feeds NAME_START, so the separators that begin there follow when it
 * changes.
 */
const PICTURE = 36;
/** Where the names begin, within a row. */
export const NAME_START = CARD_INSET + GUTTER + PICTURE + 12;

interface Props {
  emoji: CustomEmoji;
  onDelete: (shortcode: string) => void;
}

/**
 * memo skips a row while emoji and onDelete are the same references, so a caller should pass a
 * stable callback rather than a new one at each render.
 */
export const EmojiRow = memo(function EmojiRow({ emoji, onDelete }: Props) {
  const { shortcode, url, createdBy, can } = emoji;
  const theme = useTheme();
  const t = useT(groupMessages);
  const { unknown } = useT(commonMessages);
  // An empty name counts as missing too, which ?? would let through.
  const by = createdBy?.name || unknown;
  return (
    <View
      accessible={!can.delete}
      aria-label={can.delete ? undefined : t.emojiA11y(shortcode, by)}
      style={styles.row}
    >
      <Image source={mediaUrl(url)} recyclingKey={url} contentFit="contain" style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>{`:${shortcode}:`}</Text>
        <Text numberOfLines={1} style={[styles.by, { color: theme.muted }]}>
          {t.addedBy(by)}
        </Text>
      </View>
      {can.delete && (
        <Pressable
          accessibilityRole="button"
          aria-label={t.deleteEmoji(shortcode)}
          hitSlop={6}
          onPress={() => onDelete(shortcode)}
          style={({ pressed }) => [styles.delete, pressed && styles.pressed]}
        >
          <Ionicons name="trash-outline" size={20} color={theme.muted} />
        </Pressable>
      )}
    </View>
  );
});

/**
 * The gap of 12 and the horizontal padding are repeated in NAME_START; change them together, or
 * the separators no longer line up with the names.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: CARD_INSET + GUTTER,
  },
  picture: { width: PICTURE, height: PICTURE },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "500" },
  by: { fontSize: 13, fontWeight: "400" },
  delete: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
