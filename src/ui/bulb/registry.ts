import { useEffect, useSyncExternalStore } from "react";
import type { SharedValue } from "react-native-reanimated";

/** The hiding header along which the feedback bulb slides. */
interface BulbClaim {
  owner: object;
  /** 0 while the header is shown, 1 when it is hidden. */
  hide: SharedValue<number>;
  /** The header's height. */
  size: SharedValue<number>;
}

export interface BulbState {
  claim: BulbClaim | null;
  /** The claiming header is hidden, and the bulb with it. */
  gone: boolean;
  /** How many overlays cover the bulb. */
  covers: number;
}

let state: BulbState = { claim: null, gone: false, covers: 0 };
const listeners = new Set<() => void>();

function change(changes: Partial<BulbState>): void {
  state = { ...state, ...changes };
  for (const listener of listeners) listener();
}

/** Makes a header the one that the bulb follows, in place of any other. */
export function claimBulb(owner: object, hide: SharedValue<number>, size: SharedValue<number>): void {
  change({ claim: { owner, hide, size }, gone: false });
}

/** Does nothing when another header has claimed the bulb since. */
export function releaseBulb(owner: object): void {
  if (state.claim?.owner === owner) change({ claim: null, gone: false });
}

export function setBulbGone(owner: object, gone: boolean): void {
  if (state.claim?.owner === owner && state.gone !== gone) change({ gone });
}

/** Counts the component as one that lies over the bulb while `covers` is true. */
export function useCoversBulb(covers: boolean): void {
  useEffect(() => {
    if (!covers) return;
    change({ covers: state.covers + 1 });
    return () => change({ covers: state.covers - 1 });
  }, [covers]);
}

export function bulbState(): BulbState {
  return state;
}

export function onBulbChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function useBulbState(): BulbState {
  return useSyncExternalStore(onBulbChange, bulbState, bulbState);
}
