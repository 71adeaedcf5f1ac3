import { useEffect, useRef, useState, useSyncExternalStore } from "react";
import type { ViewToken, ViewabilityConfig } from "react-native";
import { createStore, type Store } from "@/ui/store";
import { useLatest } from "@/ui/useLatest";

/** The keys of the rows that the user has before them. */
export type Sight = Store<ReadonlySet<string>>;

const NOTHING: ReadonlySet<string> = new Set();

/**
 * Follows which rows of a long list are in sight; `useInSight` tells a row of itself. So scrolling draws only the rows
 * that come into sight or leave it. `onScreen`: the list itself can be seen.
 */
export function useSight(onScreen: boolean, viewabilityConfig: ViewabilityConfig) {
  const [sight] = useState(() => createStore(NOTHING));
  const viewable = useRef(NOTHING);
  const look = useLatest(() => sight.set(onScreen ? viewable.current : NOTHING));
  useEffect(look, [look, onScreen]);
  // A list refuses another function than the one it began with.
  const onViewableItemsChanged = useLatest(({ viewableItems }: { viewableItems: ViewToken[] }) => {
    viewable.current = new Set(viewableItems.map(({ key }) => key));
    look();
  });
  return { sight, listProps: { viewabilityConfig, onViewableItemsChanged } };
}

export function useInSight({ get, onChange }: Sight, key: string): boolean {
  const read = () => get().has(key);
  return useSyncExternalStore(onChange, read, read);
}
