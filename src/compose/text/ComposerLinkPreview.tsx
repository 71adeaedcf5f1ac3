/*
 * Shows a small card for a link in a text that is being written: a picture or an avatar if there
 * is one, a title, and a button to dismiss it. The address goes through a query, and what comes
 * back is turned into display texts for the user's locale. The second line falls back to the
 * link's domain when the eyebrow is missing or empty.
 */
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { domainOf } from "@/richText/linkTargets";
import { describe } from "@/richText/previews/describe";
import { useLinkPreview } from "@/richText/previews/queries";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useFailedUrl } from "@/ui/useFailedUrl";

interface ComposerLinkPreviewProps {
  url: string;
  /**
   * Only reports the press; the card stays until the parent stops drawing it.
   */
  onDismiss: () => void;
}

/** What the first link of a text that is being written leads to; nothing until that is known. */
export function ComposerLinkPreview({ url, onDismiss }: ComposerLinkPreviewProps) {
  const t = useT(commentComposerMessages);
  const theme = useTheme();
  const locale = useLocale();
  // A picture that fails to load is reported through `markFailed`, and `shown` decides what is
  // drawn: on null the picture is left out while the texts stay.
  const [shown, markFailed] = useFailedUrl();
  const { data: preview } = useLinkPreview(url);
  const display = preview ? describe(preview, locale) : null;
  // Covers both a query without data and a preview that yields nothing to display. The hooks all
  // stand above this return, because React needs them to run in the same order at each draw.
  if (!display) return null;

  const image = shown(mediaUrl(display.image));
  return (
    <View style={[styles.row, { borderColor: theme.border, backgroundColor: theme.card }]}>
      {image !== null && (
        <Image
          source={image}
          recyclingKey={image}
          style={[styles.image, { backgroundColor: theme.fill }]}
          contentFit="cover"
          cachePolicy="memory-disk"
          onError={() => markFailed(image)}
        />
      )}
      {display.user && <Avatar user={display.user} size={PICTURE} />}
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.title, { color: theme.text }]}>
          {display.title}
        </Text>
        <Text numberOfLines={1} style={[styles.kicker, { color: theme.muted }]}>
          {display.eyebrow || domainOf(url)}
        </Text>
      </View>
      <Pressable onPress={onDismiss} hitSlop={10} accessibilityRole="button" aria-label={t.removePreview}>
        <Ionicons name="close" size={20} color={theme.muted} />
      </Pressable>
    </View>
  );
}

/**
 * Shared by picture and avatar, so both take the same room. It can stand below the component
 * because it is read only when that draws, after the module has run.
 */
const PICTURE = 44;

/**
 * `words` takes the width that is left, so a long title is cut to its one line instead of pushing
 * the close button out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    padding: 8,
    paddingRight: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
  },
  image: { width: PICTURE, height: PICTURE, borderRadius: 8 },
  words: { flex: 1, gap: 2 },
  title: { fontSize: 14, fontWeight: "600" },
  kicker: { fontSize: 12, fontWeight: "400" },
});
