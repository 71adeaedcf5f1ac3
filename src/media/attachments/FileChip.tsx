/*
 * Shows a file as a chip with two separate actions: a press on the name opens it in the browser,
 * and the button at the end shares it. The address is resolved once in `FileChip` and given to
 * both. Below the name stands a line made of the extension and the size, as far as they are known.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { openInBrowser } from "@/platform/pages/browser";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ShareIcon } from "@/ui/icons/ShareIcon";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { formatFileSize } from "../fileDetails";
import type { Attachment } from "../records";
import { useShareFile } from "../useShareFile";
import { ChipFrame } from "./ChipFrame";

/** A file, to open or to share. */
export function FileChip({ a }: { a: Attachment }) {
  const theme = useTheme();
  const t = useT(postMessages);
  const locale = useLocale();
  const url = mediaUrl(a.url);
  // Empty parts are dropped before joining, so no separator is left hanging. A "plan.pdf" of 2048
  // bytes gives "PDF · 2 KB", with no known size just "PDF", and with neither part the line isn't
  // drawn at all.
  const details = [extensionOf(a.filename), formatFileSize(a.filesize, locale)].filter(Boolean).join(" · ");
  return (
    <ChipFrame>
      <Pressable
        accessibilityRole="button"
        aria-label={t.openFile(a.filename)}
        onPress={() => {
          // Without an address a press does nothing. A browser that fails to open is passed over
          // in silence, and the catch keeps it from becoming an unhandled rejection.
          if (url !== null) openInBrowser(url).catch(() => {});
        }}
        hitSlop={FRAME_EDGES}
        style={styles.file}
      >
        <Ionicons name="document-outline" size={20} color={theme.muted} />
        <View style={styles.texts}>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.name, { color: theme.text }]}
          >
            {a.filename}
          </Text>
          {details !== "" && (
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={CHROME_SCALE}
              style={[styles.details, { color: theme.subtle }]}
            >
              {details}
            </Text>
          )}
        </View>
      </Pressable>
      <ShareButton url={url} name={a.filename} />
    </ChipFrame>
  );
}

/**
 * Stands beside the pressable file, not inside it, so a press here shares without opening. The
 * address may be null and is passed on as it is.
 */
function ShareButton({ url, name }: { url: string | null; name: string }) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { sharing, share } = useShareFile();
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={t.shareFile(name)}
      aria-busy={sharing}
      onPress={() => share(url, name)}
      style={styles.share}
    >
      {sharing ? (
        <ActivityIndicator size="small" color={theme.muted} aria-hidden />
      ) : (
        <ShareIcon size={20} color={theme.muted} />
      )}
    </Pressable>
  );
}

/** In capitals, as "PDF"; empty for a name without one. */
function extensionOf(filename: string): string {
  // The last dot counts: "a.tar.gz" gives "GZ". A name that ends in a dot gives an empty text,
  // like one without a dot.
  const dot = filename.lastIndexOf(".");
  return dot < 0 ? "" : filename.slice(dot + 1).toUpperCase();
}

/** The frame's own edges open the file too. */
const FRAME_EDGES = { top: 8, bottom: 8, left: 10 };

/**
 * `share` is 44 points to press, but its margins of -6 make it take up only 32 in the row. At its
 * full 44, with 14 of padding, it would push the frame past its minimum height of 52. `file`
 * stretches to the frame's inner height, and its hit slop covers the padding except on the right,
 * where the share button stands.
 */
const styles = StyleSheet.create({
  file: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center", gap: 10 },
  texts: { flex: 1 },
  name: { fontSize: 14, lineHeight: 19, fontWeight: "500" },
  details: { fontSize: 12, lineHeight: 16, fontWeight: "400" },
  share: { width: 44, height: 44, margin: -6, alignItems: "center", justifyContent: "center" },
});
