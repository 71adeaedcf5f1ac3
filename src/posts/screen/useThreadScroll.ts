import { useRef, useState } from "react";
import type { FlatList, ViewToken } from "react-native";
import { useKeyboardLift } from "@/platform/fields/keyboard";
import type { CommentThreadRow } from "@/posts/thread/threadRows";
import { useLatest } from "@/ui/useLatest";
import { useLater } from "./useLater";

/** By then, a scroll has ended, and the rows that it came to are drawn. */
const SETTLED_MS = 300;
/** How often to scroll again: rows above may have turned out higher or lower than expected. */
const CORRECTIONS = 2;
/** The list only knows the rows that it has drawn once. Towards others, it goes to its end again and again. */
const STEP_MS = 30;
const MOST_STEPS = 200;
/** Rows that are drawn at once: few, so that scrolling never stands still, or many, to get through. */
const [FEW, MANY] = [5, 30];

const WHOLE = { itemVisiblePercentThreshold: 100 };

/** Where a row comes to stand in the part of the list that the keyboard leaves free. */
type Place = "middle" | "bottom";

/** Scrolls the list of a thread to its comments. A touch of the user's ends that. */
export function useThreadScroll(rows: readonly CommentThreadRow[], bottomInset: number) {
  const list = useRef<FlatList<CommentThreadRow>>(null);
  const lift = useKeyboardLift();
  const later = useLater();
  /** Counts up whenever there is somewhere else to go, or nowhere. */
  const journey = useRef(0);
  const missed = useRef(false);
  const [hurries, setHurries] = useState(false);

  /** Whether the list knows the row's place. */
  const scroll = useLatest((key: string, place: Place, animated: boolean): boolean => {
    const index = rows.findIndex((row) => row.key === key);
    if (index === -1) return true;
    // The keyboard lies over the list's end.
    const covered = Math.max(0, -lift.get() - bottomInset);
    const part = place === "middle" ? 0.5 : 1;
    missed.current = false;
    list.current?.scrollToIndex({ index, viewPosition: part, viewOffset: -covered * part, animated });
    return !missed.current;
  });
  const go = (key: string, place: Place) => {
    journey.current += 1;
    const current = journey.current;
    const approach = (steps: number) => {
      if (current !== journey.current) return setHurries(false);
      const arrived = scroll(key, place, steps === 0);
      setHurries(!arrived);
      if (!arrived) {
        if (steps < MOST_STEPS) later(STEP_MS, () => approach(steps + 1));
        return;
      }
      for (let i = 1; i <= CORRECTIONS; i++) {
        later(i * SETTLED_MS, () => current === journey.current && scroll(key, place, true));
      }
    };
    approach(0);
  };
  /** The rows that are seen whole. */
  const seen = useRef<ReadonlySet<string>>(new Set());
  const noteSeen = useLatest(({ viewableItems }: { viewableItems: ViewToken<CommentThreadRow>[] }) => {
    seen.current = new Set(viewableItems.map(({ key }) => key));
  });
  const toEnd = useLatest(() => {
    const last = rows.at(-1);
    if (last) go(last.key, "bottom");
    else list.current?.scrollToEnd({ animated: true });
  });

  return {
    list,
    /** The list runs past many rows to one far down. */
    hurries,
    toEnd,
    toComment: useLatest((id: number, place: Place) => {
      const key = String(id);
      if (rows.some((row) => row.key === key)) go(key, place);
      else if (place === "bottom") toEnd();
    }),
    /** For when the list has become lower. */
    keepInSight: useLatest((id: number) =>
      later(SETTLED_MS, () => {
        const key = String(id);
        if (!seen.current.has(key) && rows.some((row) => row.key === key)) go(key, "bottom");
      }),
    ),
    listProps: {
      viewabilityConfig: WHOLE,
      onViewableItemsChanged: noteSeen,
      maxToRenderPerBatch: hurries ? MANY : FEW,
      onScrollBeginDrag: () => {
        journey.current += 1;
      },
      onScrollToIndexFailed: () => {
        missed.current = true;
        list.current?.scrollToEnd({ animated: false });
      },
    },
  };
}
