/*
 * Draws the search page and holds its state: the typed text, the filter and the group it is
 * limited to. The text is trimmed and debounced before it decides what the list shows: below
 * MIN_QUERY_LENGTH the recent terms, otherwise the results. Choosing a recent term just sets the
 * text, so it takes the same path as typing. The link's values serve as starting values, so a
 * later change of these props doesn't reach a screen that is already mounted.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Stack } from "expo-router";
import { useGroup } from "@/groups/queries";
import type { SearchHit } from "@/groups/records";
import { searchMessages } from "@/groups/searchMessages";
import { DRAG_ENDS_TYPING } from "@/platform/fields/dragEndsTyping";
import { announce } from "@/platform/spoken/announce";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { useDebounced } from "@/ui/lists/useDebounced";
import { ListScreen } from "@/ui/rows/ListScreen";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { markTap } from "@/ui/waiting/loadClock";
import { MIN_QUERY_LENGTH } from "./recentSearches";
import { ScopeChip } from "./ScopeChip";
import { SearchResults } from "./SearchResults";
import { SearchStart } from "./SearchStart";
import { firstFilter, scopeGroupId, type SearchType } from "./searchTypes";
import { useRecentSearches } from "./useRecentSearches";

const SEARCH_AFTER_MS = 300;

/** What the link to the screen asks for; empty texts ask for nothing. */
interface Props {
  text: string;
  /** The id of the group to search in. */
  group: string;
  /**
   * Read through firstFilter, so a name that isn't a known filter counts as "all".
   */
  type: string;
}

/** One search for groups, posts and events, everywhere or within a group. */
export function SearchScreen({ text: firstText, group, type: firstType }: Props) {
  const theme = useTheme();
  const t = useT(searchMessages);
  const { openPath, dockSpace } = useShell();
  const [text, setText] = useState(firstText);
  const searched = useDebounced(text.trim(), SEARCH_AFTER_MS);
  const [scopeId, setScopeId] = useState(() => scopeGroupId(group));
  // Uses the scope of the first render. A link for "groups" within group 42 starts at "all" and
  // stays there when the scope is removed, until the user picks a filter.
  const [type, setType] = useState(() => firstFilter(firstType, scopeId));
  const recent = useRecentSearches();

  // A null id is passed on as undefined, since String(null) would ask for a group called "null".
  const { data: scopeGroup, isLoadingError } = useGroup(scopeId === null ? undefined : String(scopeId));
  // The search keeps to the group while that loads. One that can't be read limits nothing.
  const scope = isLoadingError ? null : scopeId;
  // Undefined while the group loads, so the chip and the scoped placeholder wait for the name
  // although the search is limited already.
  const scopeName = scope === null ? undefined : scopeGroup?.name;

  const endScope = () => {
    setScopeId(null);
    announce(t.pill);
  };
  const change = (chosen: SearchType) => {
    markTap();
    setType(chosen);
  };
  const open = useLatest((hit: SearchHit) => {
    // Terms are kept when a hit is opened or the field is submitted, not at each pause in typing.
    // This is the text as it stands now, not the debounced one; withTerm trims it.
    recent.add(text);
    openPath(hit.permalink);
  });

  return (
    <View style={[styles.screen, { backgroundColor: theme.ground }]}>
      <Stack.Screen options={{ title: t.title }} />
      <SearchField
        value={text}
        onChangeText={setText}
        placeholder={scopeName === undefined ? t.pill : t.scopedTo(scopeName)}
        autoFocus={firstText === ""}
        onSubmitEditing={() => recent.add(text)}
      />
      {scopeName !== undefined && <ScopeChip name={scopeName} onRemove={endScope} />}
      <ListScreen dockSpace={dockSpace} keyboardDismissMode={DRAG_ENDS_TYPING}>
        {searched.length < MIN_QUERY_LENGTH ? (
          <SearchStart terms={recent.terms} onChoose={setText} onRemove={recent.remove} />
        ) : (
          <SearchResults text={searched} type={type} onType={change} scope={scope} onOpen={open} />
        )}
      </ListScreen>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
