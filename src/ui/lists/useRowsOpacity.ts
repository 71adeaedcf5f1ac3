import { useDebounced } from "./useDebounced";

const TELL_AFTER_MS = 400;

/**
 * How clearly a list's rows show. Those that another tab, search or filter has brought stay until the new ones are there;
 * when that takes a while, they mustn't pass for these.
 */
export function useRowsOpacity({ previous }: { previous: boolean }): { opacity: number } {
  const isOld = useDebounced(previous, TELL_AFTER_MS) && previous;
  return { opacity: isOld ? 0.5 : 1 };
}
