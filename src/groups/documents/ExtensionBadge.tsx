/*
 * Draws a square with a document's extension in capitals, coloured by kind of file. The extension
 * picks a pair of colours from a table, with grey for whatever isn't in it, and the phone's scheme
 * picks one of the two.
 */
import { StyleSheet, View } from "react-native";
import { useColourScheme } from "@/platform/colourScheme";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { documentMessages } from "./documentMessages";

interface BadgeColours {
  background: string;
  text: string;
}

interface Colours {
  light: BadgeColours;
  dark: BadgeColours;
}

/**
 * One pair for doc, docx and odt, so that text documents look alike.
 */
const TEXT_DOCUMENT: Colours = {
  light: { background: "#dbeafe", text: "#1d4ed8" },
  dark: { background: "rgba(30,58,138,0.3)", text: "#60a5fa" },
};

/**
 * Keys must be in lower case, because the lookup lowers the extension first: "PDF" finds "pdf".
 */
const EXTENSION_COLORS: ReadonlyMap<string, Colours> = new Map([
  [
    "pdf",
    {
      light: { background: "#fee2e2", text: "#b91c1c" },
      dark: { background: "rgba(127,29,29,0.3)", text: "#f87171" },
    },
  ],
  ["doc", TEXT_DOCUMENT],
  ["docx", TEXT_DOCUMENT],
  ["odt", TEXT_DOCUMENT],
  [
    "ods",
    {
      light: { background: "#dcfce7", text: "#15803d" },
      dark: { background: "rgba(20,83,45,0.3)", text: "#4ade80" },
    },
  ],
  [
    "odp",
    {
      light: { background: "#ffedd5", text: "#c2410c" },
      dark: { background: "rgba(124,45,18,0.3)", text: "#fb923c" },
    },
  ],
]);

/**
 * Serves a missing extension too, which is looked up as an empty string.
 */
const OTHER: Colours = {
  light: { background: "#f3f4f6", text: "#4b5563" },
  dark: { background: "#1f2937", text: "#9ca3af" },
};

/** What kind of file a document is. */
export function ExtensionBadge({ extension, size = 40 }: { extension: string | null; size?: number }) {
  const { fileFallback } = useT(documentMessages);
  const scheme = useColourScheme() === "dark" ? "dark" : "light";
  const { background, text } = (EXTENSION_COLORS.get((extension ?? "").toLowerCase()) ?? OTHER)[scheme];
  // The text doesn't grow with the phone's font setting, since the square is fixed: size 40 gives
  // letters of 11, size 56 letters of 14. Screen readers skip the badge.
  return (
    <View aria-hidden style={[styles.badge, { width: size, height: size, backgroundColor: background }]}>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={{ color: text, fontSize: size > 48 ? 14 : 11, fontWeight: "700" }}
      >
        {(extension || fileFallback).toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { borderRadius: 8, alignItems: "center", justifyContent: "center" },
});
