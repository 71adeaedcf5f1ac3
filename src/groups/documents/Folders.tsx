/*
 * Draws the rows that open a group's folders and the bar that leads back out of one. Neither part
 * remembers which folder is open: they report presses through onOpen and onPress, and the caller
 * decides what to show next.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { DocumentFolder } from "../records";
import { documentMessages } from "./documentMessages";

interface FolderRowsProps {
  /**
   * Shown in the order given. Leave the component out when there are none, as the band would
   * otherwise stand alone.
   */
  folders: readonly DocumentFolder[];
  onOpen: (id: number) => void;
}

/** The group's folders, above the documents that lie in none. */
export function FolderRows({ folders, onOpen }: FolderRowsProps) {
  const theme = useTheme();
  const t = useT(documentMessages);
  // The band after the last row parts the folders from the documents that follow in the list.
  return (
    <View>
      {folders.map(({ id, name, documentCount }) => {
        // Made once, as it is both shown under the name and read out in the label.
        const count = t.fileCount(documentCount);
        // The whole row is one button whose label replaces the texts inside it, so the label has
        // to carry the count as well as the name.
        return (
          <Pressable
            key={id}
            accessibilityRole="button"
            aria-label={t.folderA11y(name, count)}
            onPress={() => onOpen(id)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <View style={[styles.square, { backgroundColor: theme.surface2 }]}>
              <Ionicons name="folder" size={22} color={theme.primary} />
            </View>
            <View style={styles.texts}>
              <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
                {name}
              </Text>
              <Text style={[styles.count, { color: theme.muted }]}>{count}</Text>
            </View>
            <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
          </Pressable>
        );
      })}
      <View style={[styles.band, { backgroundColor: theme.surface2 }]} />
    </View>
  );
}

/** Names the open folder, and leads out of it. */
export function FolderBack({ name, onPress }: { name: string; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(documentMessages);
  // The bar reads like a path, from all documents to the open folder, but is a single button: a
  // press on the folder's name leads out as well. A long name is cut to one line, since `open` may
  // shrink while the parts before it keep their width.
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={t.inFolderA11y(name)}
      onPress={onPress}
      style={({ pressed }) => [styles.back, pressed && styles.pressed]}
    >
      <Ionicons name="chevron-back" size={18} color={theme.primary} />
      <Text style={[styles.all, { color: theme.primary }]}>{t.allDocuments}</Text>
      <Text style={[styles.all, { color: theme.subtle }]}>/</Text>
      <Ionicons name="folder-outline" size={18} color={theme.text} />
      <Text numberOfLines={1} style={[styles.open, { color: theme.text }]}>
        {name}
      </Text>
    </Pressable>
  );
}

/**
 * `row` begins at CARD_INSET + GUTTER, and its square of 40 and gap of 12 equal the badge and gap
 * in DocumentRow, so folder names line up with document titles. Change these measures in both
 * places.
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
  square: { width: 40, height: 40, borderRadius: 8, alignItems: "center", justifyContent: "center" },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "500" },
  count: { fontSize: 13, fontWeight: "400" },
  band: { height: 8, marginVertical: 4 },
  back: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: CARD_INSET + GUTTER,
  },
  pressed: { opacity: 0.6 },
  all: { fontSize: 15, fontWeight: "500" },
  open: { flexShrink: 1, fontSize: 15, fontWeight: "600" },
});
