/*
 * Draws the emoji chooser: a search field, a strip of tabs, and one virtualised list in which
 * headers and rows of cells alternate. Every render takes the same path: the offer and the query
 * become sections, the sections become rows, and the rows become layouts. The list and the tabs'
 * jumps work on the same rows, so an index found in one holds in the other. A press on a cell goes
 * straight to `onPick`; the picker keeps no choice of its own, only the text of the search.
 */
import { memo, useDeferredValue, useRef, useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { DRAG_ENDS_TYPING } from "@/platform/fields/dragEndsTyping";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { SearchField } from "@/ui/controls/SearchField";
import { Emoji } from "@/ui/Emoji";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { Loader } from "@/ui/waiting/Loader";
import { emojiMessages } from "../emojiMessages";
import { emojiText, type EmojiPick } from "../emojiPick";
import { EmojiTabIcon } from "./EmojiTabIcon";
import {
  CELLS_IN_ROW,
  HEADER_HEIGHT,
  pickerRows,
  rowLayouts,
  type PickerCell,
  type PickerRow,
  type PickerSection,
} from "./pickerRows";
import { allSections, foundSections, type Offer } from "./pickerSections";

/**
 * Space at the left and right of both the tabs and the grid. The cell size subtracts it twice, so
 * the padding and that sum must change together.
 */
const SIDE = 8;

interface EmojiPickerProps {
  offer: Offer;
  /** The emojis wait until nothing moves any more. */
  ready: boolean;
  /**
   * When false, standard emojis are drawn as plain text in the phone's font; those with a picture
   * go through `Emoji` either way.
   */
  noto: boolean;
  height: number;
  onPick: (pick: EmojiPick) => void;
}

export function EmojiPicker({ offer, ready, noto, height, onPick }: EmojiPickerProps) {
  const t = useT(emojiMessages);
  const theme = useTheme();
  const { width } = useWindowSize();
  const list = useRef<FlatList<PickerRow>>(null);
  const [query, setQuery] = useState("");
  // Typing goes on while the results of the letters before are found and drawn.
  const searched = useDeferredValue(query.trim());

  // Rounded down so that a full row never wants more than the width: 390 gives 374 / 8 = 46.75, so
  // 46, and 6 points stay free at the right.
  const cellSize = Math.floor((width - 2 * SIDE) / CELLS_IN_ROW);
  const sections = searched === "" ? allSections(offer, t) : foundSections(searched, offer, t);
  // A section without cells gives no rows. Until the catalogue has been read, the categories
  // therefore have tabs but no headers here.
  const rows = pickerRows(sections);
  // Must get the same size as `CellRow` does, or the list scrolls to places where the rows are
  // not.
  const layouts = rowLayouts(rows, cellSize);

  // Looks for the key that `pickerRows` gives a header. A category that is still empty has none,
  // so the index is -1 and the press does nothing.
  const jumpTo = ({ key }: PickerSection) => {
    const index = rows.findIndex((row) => row.key === `h-${key}`);
    if (index >= 0) list.current?.scrollToIndex({ index, animated: false });
  };
  // The tabs need both the typed and the deferred query to be empty. Just after a first letter the
  // sections are still the full ones, and just after clearing the field they may still be the
  // search's single one.
  return (
    <View style={{ height }}>
      <SearchField value={query} onChangeText={setQuery} placeholder={t.searchEmoji} />
      {query === "" && searched === "" && (
        <View style={styles.tabs}>
          {sections.map((section) => (
            <Pressable
              key={section.key}
              onPress={() => jumpTo(section)}
              accessibilityRole="button"
              aria-label={section.title}
              style={styles.tab}
            >
              <EmojiTabIcon tab={section.key} size={20} color={theme.muted} />
            </Pressable>
          ))}
        </View>
      )}
      {ready && (
        <FlatList
          ref={list}
          data={rows}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) =>
            item.kind === "header" ? (
              <SectionHeader title={item.title} />
            ) : (
              <CellRow cells={item.cells} size={cellSize} noto={noto} onPick={onPick} />
            )
          }
          getItemLayout={(_, index) => layouts[index] ?? { index, length: 0, offset: 0 }}
          initialNumToRender={12}
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode={DRAG_ENDS_TYPING}
          ListEmptyComponent={
            offer.catalog ? (
              <Text style={[styles.none, { color: theme.muted }]}>{t.noEmojiMatch(searched)}</Text>
            ) : (
              <Loader fill={false} />
            )
          }
          contentContainerStyle={styles.grid}
        />
      )}
    </View>
  );
}

/**
 * One line and a capped font scale keep the title within HEADER_HEIGHT, the height that
 * `rowLayouts` counts for it whatever the text is.
 */
function SectionHeader({ title }: { title: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.header, { backgroundColor: theme.menu }]}>
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.title, { color: theme.muted }]}
      >
        {title}
      </Text>
    </View>
  );
}

interface CellRowProps extends Pick<EmojiPickerProps, "noto" | "onPick"> {
  cells: readonly PickerCell[];
  size: number;
}

/**
 * A row is skipped in a new render only while `cells` and `onPick` are the same objects as before,
 * since `memo` compares by identity.
 */
const CellRow = memo(function CellRow({ cells, size, noto, onPick }: CellRowProps) {
  const theme = useTheme();
  const glyph = 0.62 * size;
  // `key` is split off from each cell, so `onPick` receives only the emoji and its url.
  return (
    <View style={styles.cells}>
      {cells.map(({ key, ...pick }) => (
        <Pressable
          key={key}
          onPress={() => onPick(pick)}
          accessibilityRole="button"
          aria-label={emojiText(pick)}
          style={({ pressed }) => [
            styles.cell,
            { width: size, height: size },
            pressed && { backgroundColor: theme.surface },
          ]}
        >
          {noto || pick.url ? (
            <Emoji {...pick} size={glyph} />
          ) : (
            <Text allowFontScaling={false} style={{ fontSize: glyph }}>
              {pick.emoji}
            </Text>
          )}
        </Pressable>
      ))}
    </View>
  );
});

/**
 * `grid` has no padding at the top because the layouts count from zero; a padding there would
 * shift every row away from its computed offset.
 */
const styles = StyleSheet.create({
  tabs: { flexDirection: "row", height: 44, paddingHorizontal: SIDE },
  tab: { flex: 1, alignItems: "center", justifyContent: "center" },
  grid: { paddingHorizontal: SIDE, paddingBottom: 12 },
  header: { height: HEADER_HEIGHT, justifyContent: "center" },
  title: { fontSize: 13, fontWeight: "600" },
  cells: { flexDirection: "row" },
  cell: { alignItems: "center", justifyContent: "center", borderRadius: 10 },
  none: { padding: 24, textAlign: "center" },
});
