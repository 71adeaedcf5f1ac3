/*
 * Shows one document of a list as two buttons side by side, a wide one that opens the file and a
 * small one that opens its menu. The row keeps no state: title, extension and address come from
 * the document, and the menu belongs to the caller, who is handed the document through onMenu.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { GroupDocument } from "../records";
import { documentMeta, openDocument } from "./documentFacts";
import { documentMessages } from "./documentMessages";
import { ExtensionBadge } from "./ExtensionBadge";

interface Props {
  document: GroupDocument;
  /** Names the folder too, as the list shows documents of several. */
  showFolder: boolean;
  /**
   * Should stay the same function between renders; a new one each time would make the memo below
   * useless and redraw the row.
   */
  onMenu: (document: GroupDocument) => void;
}

/** A document; a tap opens it. */
export const DocumentRow = memo(function DocumentRow({ document, showFolder, onMenu }: Props) {
  const theme = useTheme();
  const t = useT(documentMessages);
  const { title, extension, url } = document;
  // Shown under the title and also read out after it, since the aria-label takes the place of the
  // texts inside the button.
  const facts = documentMeta(document, showFolder, useLocale());
  // Reached by a long press, by the screen reader's "menu" action and by the small button, so that
  // nobody depends on the long press.
  const openMenu = () => onMenu(document);
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        aria-label={`${title}, ${facts}`}
        accessibilityHint={t.opensFile}
        accessibilityActions={[{ name: "menu", label: t.moreOptions }]}
        onAccessibilityAction={openMenu}
        onPress={() => openDocument(url)}
        onLongPress={openMenu}
        style={({ pressed }) => [styles.document, pressed && styles.pressed]}
      >
        <ExtensionBadge extension={extension} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={[styles.title, { color: theme.text }]}>
            {title}
          </Text>
          <Text numberOfLines={1} style={[styles.facts, { color: theme.muted }]}>
            {facts}
          </Text>
        </View>
      </Pressable>
      <Pressable
        accessibilityRole="button"
        aria-label={t.moreOptionsFor(title)}
        hitSlop={4}
        onPress={openMenu}
        style={({ pressed }) => [styles.more, pressed && styles.pressed]}
      >
        <Ionicons name="ellipsis-horizontal" size={20} color={theme.muted} />
      </Pressable>
    </View>
  );
});

/**
 * The menu button measures 44 by 44; its hitSlop of 4 on each side widens that to 52 by 52 for
 * touches, as far as the row reaches.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: "row", alignItems: "center", paddingEnd: CARD_INSET },
  document: {
    flex: 1,
    minHeight: 60,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 8,
    paddingStart: CARD_INSET + GUTTER,
  },
  texts: { flex: 1 },
  title: { fontSize: 16, fontWeight: "500" },
  facts: { fontSize: 13, fontWeight: "400" },
  more: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
