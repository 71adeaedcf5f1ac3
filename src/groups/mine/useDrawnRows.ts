import { useDeferredValue, useState } from "react";
import type { ScrollViewProps } from "react-native";
import { STEP } from "./rowSlots";

/** Rows are drawn so many at a time, well before they are scrolled to. */
const BLOCK = 10;
const BEHIND = 2;
/** Also of a large screen, with what comes next. */
const AHEAD = 5;
/** What a screen shows at first; the others may follow a moment later. */
const FIRST = 2;

/** The first row of a long list that is drawn, and the one after the last. */
export interface DrawnRows {
  from: number;
  to: number;
}

export function useDrawnRows(onScroll: ScrollViewProps["onScroll"]) {
  const [block, setBlock] = useState(0);
  const ahead = useDeferredValue(AHEAD, FIRST);
  const drawn: DrawnRows = { from: Math.max(0, block - BEHIND) * BLOCK, to: (block + ahead) * BLOCK };
  return {
    drawn,
    onScroll: ((event) => {
      onScroll?.(event);
      setBlock(Math.floor(Math.max(0, event.nativeEvent.contentOffset.y) / (BLOCK * STEP)));
    }) satisfies ScrollViewProps["onScroll"],
  };
}
