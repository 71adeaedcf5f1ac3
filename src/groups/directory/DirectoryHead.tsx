/*
 * Draws the controls that the cards and the map share: the search field, the switch between the
 * views, the sort button and the count. It keeps no state; each change goes up through a callback,
 * and the new value comes back as a prop. The map has no sorting, so there the button gets null
 * for the sort and the count also covers groups without a place.
 */
import { StyleSheet, View } from "react-native";
import { SearchField } from "@/ui/controls/SearchField";
import { CARD_INSET } from "@/ui/layout";
import { Segmented } from "@/ui/tabs/Segmented";
import { useT } from "@/ui/text/localisation";
import { useTextScale } from "@/ui/useTextScale";
import { markTap } from "@/ui/waiting/loadClock";
import { groupsMessages, type DirectorySort } from "../groupsMessages";
import type { DirectoryView } from "./directoryLink";
import { COUNT_SCALE, ResultCount } from "./ResultCount";
import { SortButton } from "./SortButton";

const LONGEST_SEARCH = 100;
const VIEWS: readonly DirectoryView[] = ["grid", "map"];

interface Props {
  view: DirectoryView;
  onView: (view: DirectoryView) => void;
  /**
   * What stands in the field, changing with each key, whereas the count uses `text`.
   */
  search: string;
  onSearch: (text: string) => void;
  /** What is searched for now; it follows the field. */
  text: string;
  /**
   * Kept while the map shows, though not passed to the button there, so the cards return in the
   * same order.
   */
  sort: DirectorySort;
  onSort: (sort: DirectorySort) => void;
  publicOnly: boolean;
  onPublicOnly: (on: boolean) => void;
}

/** What stands above the cards, and above the map. */
export function DirectoryHead({ view, onView, search, onSearch, text, sort, ...filter }: Props) {
  const t = useT(groupsMessages);
  const { onSort, publicOnly, onPublicOnly } = filter;
  // Without room for a few words the count has a line of its own; over the map it says more.
  const mapCount = 150 * Math.min(useTextScale(), COUNT_SCALE);
  // At a text scale of 1 the basis is 150; at 2 it is 150 × 1.3 = 195, because the count's own
  // text stops growing at `COUNT_SCALE`. Beside the cards it is 88, and under "nearest" there is
  // no count, as that list isn't the one counted.
  return (
    <View>
      <SearchField
        value={search}
        onChangeText={onSearch}
        placeholder={t.searchAll}
        label={t.searchAllLabel}
        maxLength={LONGEST_SEARCH}
      />
      <View style={styles.row}>
        <Segmented
          options={VIEWS.map((key) => ({ key, label: t[key] }))}
          value={view}
          onChange={onView}
          style={styles.views}
        />
        <SortButton
          sort={view === "grid" ? sort : null}
          onSort={(chosen) => {
            // Marked before the sort changes, so that the mark precedes the work the change sets
            // off.
            markTap();
            onSort(chosen);
          }}
          publicOnly={publicOnly}
          onPublicOnly={onPublicOnly}
        />
        {(view === "map" || sort !== "nearest") && (
          <View style={[styles.count, { flexBasis: view === "map" ? mapCount : 88 }]}>
            <ResultCount text={text} publicOnly={publicOnly} withUnplaced={view === "map"} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    marginHorizontal: CARD_INSET,
    marginVertical: 8,
  },
  views: { marginHorizontal: 0, marginVertical: 0 },
  count: { flexGrow: 1, flexShrink: 1 },
});
