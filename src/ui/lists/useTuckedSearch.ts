import { useCallback, useEffect, useRef, useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import type { ScrollTarget } from "@/ui/headers/HidingHeader";

/** Opens a list scrolled past the search field at its top: pulling the list down uncovers it. */
export function useTuckedSearch<List extends ScrollTarget>(
  searchHeight: number,
  handOver: ((list: ScrollTarget | null) => void) | undefined,
) {
  const list = useRef<List>(null);
  const [height, setHeight] = useState(0);
  const tucked = useRef(false);

  useEffect(() => {
    if (tucked.current || height === 0 || searchHeight === 0) return;
    tucked.current = true;
    requestAnimationFrame(() => scrollTo(list.current, searchHeight));
  }, [height, searchHeight]);

  // A new function would tell the header that the list has gone.
  const ref = useCallback(
    (view: List | null) => {
      list.current = view;
      handOver?.(view);
    },
    [handOver],
  );
  return {
    ref,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(Math.round(nativeEvent.layout.height)),
    /** Also a short list can be scrolled that far. */
    minHeight: height + searchHeight,
  };
}

function scrollTo(list: ScrollTarget | null, y: number): void {
  if (!list) return;
  if ("scrollToOffset" in list) list.scrollToOffset({ offset: y, animated: false });
  else list.scrollTo({ y, animated: false });
}
