/*
 * Holds the state that the header and the list share: the search text, the height of the search
 * field and whether the order is being changed. The header's buttons switch the order mode, and
 * `MyGroups` draws by it. The field's height travels up from `MyGroups` and on to `HidingHeader`,
 * which is why it is kept here.
 */
import { useCallback, useRef, useState } from "react";
import { Keyboard } from "react-native";
import { useFocusEffect, useScrollToTop } from "expo-router";
import { useShell } from "@/shell/useShell";
import { Button } from "@/ui/controls/Button";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { HidingHeader, type ScrollTarget } from "@/ui/headers/HidingHeader";
import { GLYPH_INSET, PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { SortIcon } from "@/ui/icons/SortIcon";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages } from "../groupsMessages";
import { useMyGroups } from "../queries";
import { MyGroups } from "./MyGroups";

/** The groups tab's first screen: the user's own groups, in their own order. */
export function MyGroupsScreen() {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const { openPath } = useShell();
  const { data: groups } = useMyGroups();
  const [search, setSearch] = useState("");
  // Stays 0 until the search field has been laid out and measured.
  const [searchHeight, setSearchHeight] = useState(0);
  const [reordering, setReordering] = useState(false);
  const list = useRef<ScrollTarget>(null);
  // Pressing the tab again while it is open scrolls the list to its top.
  useScrollToTop(list);
  // The inner function is the cleanup, so order mode ends when the screen loses focus. Without
  // `useCallback`, every render would pass a new effect, whose cleanup would end the mode just
  // after it began.
  useFocusEffect(useCallback(() => () => setReordering(false), []));

  // Clearing the search here means that the tree, and not old results, is there when the user is
  // done.
  const reorder = () => {
    Keyboard.dismiss();
    setSearch("");
    setReordering(true);
  };
  // In order mode, the only button is the one that ends it. The button that starts it needs at
  // least two groups, since one has nothing to change places with.
  const header = (
    <PageHeader title={t.title}>
      {reordering ? (
        <Button
          size="small"
          label={t.reorderDone}
          onPress={() => setReordering(false)}
          style={{ marginEnd: GLYPH_INSET }}
        />
      ) : (
        <>
          {groups && groups.length > 1 && (
            <HeaderIconButton label={t.reorder} onPress={reorder}>
              <SortIcon size={22} color={theme.primary} />
            </HeaderIconButton>
          )}
          <HeaderIconButton icon="compass-outline" label={t.allGroups} onPress={() => openPath("/grupper")} />
          <HeaderIconButton
            icon="add"
            size={28}
            label={t.create}
            onPress={() => openPath("/grupper/opret")}
          />
        </>
      )}
    </PageHeader>
  );
  // Without groups no search field is drawn, so there is nothing to tuck away and the height
  // passed is 0.
  return (
    <HidingHeader
      header={header}
      height={PAGE_HEADER_H}
      tuck={groups?.length ? searchHeight : 0}
      scrollRef={list}
    >
      <MyGroups
        search={search}
        onSearch={setSearch}
        searchHeight={searchHeight}
        onSearchHeight={setSearchHeight}
        reordering={reordering}
      />
    </HidingHeader>
  );
}
