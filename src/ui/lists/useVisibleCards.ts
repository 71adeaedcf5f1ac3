import { useIsFocused } from "expo-router";
import { useState } from "react";
import type { ViewToken } from "react-native";
import { useLatest } from "@/ui/useLatest";

/** From when on the user is taken to look at a card. */
export const VIEWABILITY = { itemVisiblePercentThreshold: 50 } as const;

const NONE: ReadonlySet<number> = new Set();

/** Tells which cards of a list the user has before them: only these play and count as seen. */
export function useVisibleCards() {
  const [visible, setVisible] = useState(NONE);
  const [lastSeen, setLastSeen] = useState(NONE);
  const focused = useIsFocused();
  // A list refuses another function than the one it began with.
  const onViewableItemsChanged = useLatest(
    ({ viewableItems }: { viewableItems: ViewToken<{ id: number }>[] }) => {
      const ids = new Set(viewableItems.map(({ item }) => item.id));
      setVisible(ids);
      if (ids.size > 0) setLastSeen(ids);
    },
  );
  return {
    /** A card that is taller than the screen never counts as visible: then, these are the ones beside it. */
    lastSeen,
    isActive: (id: number) => focused && visible.has(id),
    listProps: { viewabilityConfig: VIEWABILITY, onViewableItemsChanged },
  };
}
