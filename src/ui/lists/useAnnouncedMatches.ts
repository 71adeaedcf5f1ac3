import { useEffect, useRef } from "react";
import { announce } from "@/platform/spoken/announce";

/** Tells a screen reader what a filter has left, once for each filter. `filter` is null while there is none. */
export function useAnnouncedMatches(filter: string | null, ready: boolean, text: string): void {
  const announced = useRef<string>(null);
  useEffect(() => {
    if (filter === null) announced.current = null;
    else if (ready && filter !== announced.current) {
      announced.current = filter;
      announce(text);
    }
  }, [filter, ready, text]);
}
