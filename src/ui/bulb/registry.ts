import { useEffect } from "react";
import type { SharedValue } from "react-native-reanimated";
import { createStore } from "@/ui/store";

/** The hiding header along which the feedback bulb slides. */
interface BulbClaim {
  owner: object;
  /** 0 while the header is shown, 1 when it is hidden. */
  hide: SharedValue<number>;
  /** The header's height. */
  size: SharedValue<number>;
}

interface BulbState {
  claim: BulbClaim | null;
  /** The claiming header is hidden, and the bulb with it. */
  gone: boolean;
  /** How many overlays cover the bulb. */
  covers: number;
}

/** Where the feedback bulb stands, as headers and overlays have said. */
export const bulbState = createStore<BulbState>({ claim: null, gone: false, covers: 0 });

function change(changes: Partial<BulbState>): void {
  bulbState.set({ ...bulbState.get(), ...changes });
}

function isClaimedBy(owner: object): boolean {
  return bulbState.get().claim?.owner === owner;
}

/** Makes a header the one that the bulb follows, in place of any other. */
export function claimBulb(owner: object, hide: SharedValue<number>, size: SharedValue<number>): void {
  change({ claim: { owner, hide, size }, gone: false });
}

/** Does nothing when another header has claimed the bulb since. */
export function releaseBulb(owner: object): void {
  if (isClaimedBy(owner)) change({ claim: null, gone: false });
}

export function setBulbGone(owner: object, gone: boolean): void {
  if (isClaimedBy(owner) && bulbState.get().gone !== gone) change({ gone });
}

/** Counts the component as one that lies over the bulb while `covers` is true. */
export function useCoversBulb(covers: boolean): void {
  useEffect(() => {
    if (!covers) return;
    const count = (added: number) => change({ covers: bulbState.get().covers + added });
    count(1);
    return () => count(-1);
  }, [covers]);
}
