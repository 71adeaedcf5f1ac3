/*
 * A button that opens a menu with the sorts, a filter for public groups and a link to an
 * explanation. Pressing it measures the button and stores the result as `target`, which opens the
 * menu; setting that to null closes it. A choice arrives as a key and is passed on to the owner,
 * who holds both sort and filter. Only the menu's position is state here.
 */
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Ionicons } from "@/ui/icons/Ionicons";
import { SortIcon } from "@/ui/icons/SortIcon";
import { ContextMenu, measureTarget, type MenuAction, type MenuTarget } from "@/ui/sheets/ContextMenu";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages, type DirectorySort } from "../groupsMessages";
import { SORTS } from "./directoryLink";

interface Props {
  /** Null where nothing is sorted, as on the map: then the menu only filters. */
  sort: DirectorySort | null;
  onSort: (sort: DirectorySort) => void;
  publicOnly: boolean;
  onPublicOnly: (on: boolean) => void;
}

/** Opens the menu by which the directory is sorted and filtered. */
export function SortButton({ sort, onSort, publicOnly, onPublicOnly }: Props) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const { openPath } = useShell();
  const button = useRef<View>(null);
  const [target, setTarget] = useState<MenuTarget | null>(null);
  const { after, onDismiss } = useAfterDismiss();

  // The icon alone doesn't tell the state, so the label names the sort, if there is one, and
  // whether the filter is on. That makes four cases, matching the null sort and the dot in the
  // button.
  const label = () => {
    if (sort === null) return publicOnly ? t.filterGroupsPublic : t.filterGroups;
    return publicOnly ? t.sortByPublic(t.sort(sort)) : t.sortBy(t.sort(sort));
  };
  // Keys are the sorts themselves, which is how `choose` recognises them.
  const sorts: MenuAction[] = SORTS.map((key) => ({
    key,
    label: t.sort(key),
    icon: key === sort ? "checkmark" : undefined,
  }));
  // The two fixed keys must differ from all of `SORTS`, because `choose` looks among the sorts
  // first.
  const actions: MenuAction[] = [
    ...(sort === null ? [] : sorts),
    {
      key: "public-only",
      label: t.publicOnly,
      icon: publicOnly ? "checkbox-outline" : "square-outline",
      checked: publicOnly,
    },
    { key: "explain", label: t.howRecommendedWorks, icon: "information-circle-outline" },
  ];
  // Closes the menu before acting. Setting the filter flips the current value, and any key that is
  // neither a sort nor the filter opens the explanation. That page goes through `after`, which is
  // tied to the menu's `onDismiss`, so it doesn't open over a menu still on its way out.
  const choose = (key: string) => {
    setTarget(null);
    // Searching the list instead of casting turns the plain string into a `DirectorySort`, or
    // undefined for the other keys.
    const chosen = SORTS.find((known) => known === key);
    if (chosen) onSort(chosen);
    else if (key === "public-only") onPublicOnly(!publicOnly);
    else after(() => openPath("/om/anbefalet"));
  };
  return (
    <>
      <Pressable
        ref={button}
        accessibilityRole="button"
        aria-label={label()}
        hitSlop={4}
        onPress={() => measureTarget(button.current, (found) => setTarget({ ...found, hole: false }))}
        style={({ pressed }) => [
          styles.button,
          { borderColor: theme.fieldBorder, backgroundColor: pressed ? theme.surface : theme.field },
        ]}
      >
        {sort === null ? (
          <Ionicons name="funnel-outline" size={18} color={theme.text} />
        ) : (
          <SortIcon size={20} color={theme.text} />
        )}
        {publicOnly && <View style={[styles.dot, { backgroundColor: theme.primary }]} />}
      </Pressable>
      <ContextMenu
        target={target}
        actions={actions}
        onAction={choose}
        onClose={() => setTarget(null)}
        onDismiss={onDismiss}
      />
    </>
  );
}

/**
 * The button is 36 wide, and with a `hitSlop` of 4 on each side 44 can be touched. The dot stands
 * 3 outside the corner, so the button must not clip its content.
 */
const styles = StyleSheet.create({
  button: {
    width: 36,
    height: 36,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: "center",
    justifyContent: "center",
  },
  dot: { position: "absolute", top: -3, right: -3, width: 10, height: 10, borderRadius: 5 },
});
