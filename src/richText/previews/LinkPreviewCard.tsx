/*
 * Fetches the preview of a link, has it described in the user's language and draws it as one
 * pressable card. Posts are drawn by EmbeddedPost from the preview itself, other kinds by Summary
 * from the description; both share the picture, the label and the press.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Avatar } from "@/ui/Avatar";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { useFailedUrl } from "@/ui/useFailedUrl";
import { openLink } from "../openLink";
import { describe, type LinkPreviewDisplay } from "./describe";
import { EmbeddedPost } from "./EmbeddedPost";
import { useLinkPreview } from "./queries";

interface LinkPreviewCardProps {
  url: string;
  /**
   * Called for links that stay in the app, such as "/begivenheder/3"; openLink hands web addresses
   * to a browser instead.
   */
  onOpenPath: (path: string) => void;
  /**
   * Applied last, so it overrides the card's own border and background.
   */
  style?: StyleProp<ViewStyle>;
}

/** Shows what a link leads to; nothing until that is known, and when it can't be. */
export function LinkPreviewCard({ url, onOpenPath, style }: LinkPreviewCardProps) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(postMessages);
  const [shown, markFailed] = useFailedUrl();
  const { data: preview } = useLinkPreview(url);
  // A description can be null even when a preview came, as for an unknown kind. The return below
  // must stay after the hooks, which React needs to run in the same order on each render.
  const display = preview ? describe(preview, locale) : null;
  if (!preview || !display) return null;

  // Null when there is no picture to draw. An error reports this address to markFailed, and the
  // card then goes on without its picture.
  const address = shown(mediaUrl(display.image));
  const image = address !== null && (
    <Image
      source={address}
      recyclingKey={address}
      style={[styles.image, { backgroundColor: theme.fill }]}
      contentFit="cover"
      cachePolicy="memory-disk"
      onError={() => markFailed(address)}
    />
  );
  const isPost = preview.kind === "post";
  // May end up false or empty; the label filters that out. A post "Hej" by Ida Vang in the group
  // Haven is read as "Hej. Ida Vang. Opslag · Haven", an event without the middle part.
  const author = isPost && (preview.authorName || (preview.isAnonymous && t.anonymous));
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={[display.title, author, display.eyebrow].filter(Boolean).join(". ")}
      onPress={() => openLink(display.href, onOpenPath)}
      style={({ pressed }) => [
        styles.card,
        { borderColor: theme.border, backgroundColor: pressed ? theme.fill : "transparent" },
        style,
      ]}
    >
      {isPost && <EmbeddedPost preview={preview} />}
      {image}
      {!isPost && <Summary display={display} />}
    </Pressable>
  );
}

/**
 * The avatar and the last line depend on the description having a user and a sub; the eyebrow and
 * title are drawn regardless.
 */
function Summary({ display: { eyebrow, title, sub, user } }: { display: LinkPreviewDisplay }) {
  const theme = useTheme();
  return (
    <View style={styles.summary}>
      {user && <Avatar user={user} size={48} />}
      <View style={styles.texts}>
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.eyebrow, { color: theme.muted }]}
        >
          {eyebrow}
        </Text>
        <Text
          numberOfLines={2}
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.title, { color: theme.text }]}
        >
          {title}
        </Text>
        {!!sub && (
          <Text
            numberOfLines={2}
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.sub, { color: theme.muted }]}
          >
            {sub}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * Hiding the overflow clips the picture, which spans the full width, to the card's rounded
 * corners.
 */
const styles = StyleSheet.create({
  card: { borderWidth: StyleSheet.hairlineWidth, borderRadius: 12, overflow: "hidden" },
  image: { width: "100%", aspectRatio: 1.91 },
  summary: { flexDirection: "row", alignItems: "center", gap: 12, padding: 12 },
  texts: { flex: 1, gap: 2 },
  eyebrow: { fontSize: 12, fontWeight: "400", letterSpacing: 0.3, textTransform: "uppercase" },
  title: { fontSize: 15, lineHeight: 20, fontWeight: "600" },
  sub: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
