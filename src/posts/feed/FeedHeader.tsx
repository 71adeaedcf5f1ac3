/*
 * Draws the top of a feed: the wordmark, which scrolls to the top when pressed, then the sorting
 * and search buttons, with any row of tabs beneath. It holds no state of its own. The chosen order
 * comes in through sort and a new choice goes out through onSort, so the parent has to pass the
 * new value back before the button shows it.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { groupFeedMessages } from "@/groups/groupFeedMessages";
import { searchMessages } from "@/groups/searchMessages";
import { Pressable } from "@/platform/Pressable";
import { FEED_SORTS, feedSortLabel, type FeedSort } from "@/posts/order/feedSorts";
import { SortButton } from "@/posts/order/SortButton";
import { useShell } from "@/shell/useShell";
import { useToTop } from "@/ui/headers/HidingHeader";
import { GLYPH_INSET, HEADER_BUTTON, PAGE_HEADER_BOTTOM, PAGE_HEADER_TOP } from "@/ui/headers/measures";
import { SearchIcon } from "@/ui/icons/SearchIcon";
import { Wordmark } from "@/ui/icons/Wordmark";
import { EDGE } from "@/ui/layout";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface FeedHeaderProps {
  /** Undefined where there is nothing to sort. */
  sort?: FeedSort;
  /**
   * Required even where sort is undefined, though no sorting button is drawn then and nothing
   * calls it.
   */
  onSort: (sort: FeedSort) => void;
  /** The row of tabs below. */
  children?: ReactNode;
}

export function FeedHeader({ sort, onSort, children }: FeedHeaderProps) {
  const theme = useTheme();
  const { scrollsToTop } = useT(commonMessages);
  const sorts = useT(groupFeedMessages);
  const search = useT(searchMessages);
  const { openPath } = useShell();
  // There may be nothing to scroll, and pressing the wordmark then does nothing.
  const toTop = useToTop();
  return (
    <View style={{ backgroundColor: theme.ground }}>
      <View style={styles.row}>
        <Pressable
          accessibilityRole="button"
          aria-label="Kavro"
          accessibilityHint={scrollsToTop}
          hitSlop={8}
          onPress={() => toTop?.()}
        >
          <Wordmark width={WORDMARK_WIDTH} color={theme.text} />
        </Pressable>
        <View style={styles.buttons}>
          {sort && (
            <SortButton
              sort={sort}
              options={FEED_SORTS}
              onChange={onSort}
              label={(key) => feedSortLabel(sorts, key)}
              name={sorts.sortPostsBy}
              look="header"
            />
          )}
          <Pressable
            accessibilityRole="button"
            aria-label={search.pill}
            accessibilityHint={search.pillHint}
            hitSlop={8}
            onPress={() => openPath("/soeg")}
            style={({ pressed }) => [styles.button, pressed && { backgroundColor: theme.surface2 }]}
          >
            <SearchIcon size={24} color={theme.primary} />
          </Pressable>
          {/* The feedback bulb lies above. */}
          <View style={styles.button} />
        </View>
      </View>
      {children}
    </View>
  );
}

/** 32 high. */
const WORDMARK_WIDTH = 65;

/**
 * The negative end margin moves the row of buttons outwards by GLYPH_INSET, so that the buttons'
 * boxes reach into the page's side padding. The empty last button uses the same style as the
 * search button, so the space it keeps follows HEADER_BUTTON. A radius of half the side makes the
 * pressed background a circle.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    paddingHorizontal: EDGE,
    paddingTop: PAGE_HEADER_TOP,
    paddingBottom: PAGE_HEADER_BOTTOM,
  },
  buttons: { flexDirection: "row", gap: 4, marginEnd: -GLYPH_INSET },
  button: {
    width: HEADER_BUTTON,
    height: HEADER_BUTTON,
    borderRadius: HEADER_BUTTON / 2,
    alignItems: "center",
    justifyContent: "center",
  },
});
