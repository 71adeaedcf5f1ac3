import { rowPlaces, type Place } from "./rowPlaces";
import { tabPeek } from "./tabPeek";
import { inOrder, type Measured } from "./useMeasured";

export const TAB_SPACE = 14;
export const TAB_GAP = 4;

export interface TabLayout {
  readonly width: number;
  readonly content: number;
  /** The extra space at each side of every tab. */
  readonly peek: number;
  /** In the order of the tabs; empty until all are measured. */
  readonly places: readonly Place[];
  /** Whether the row can be seen as it will be. */
  readonly known: boolean;
}

export function layOutTabs(keys: readonly string[], measured: Measured, fill: boolean): TabLayout {
  const { width } = measured;
  if (fill) {
    const share = (width - TAB_GAP * (keys.length - 1)) / keys.length;
    const places = width > 0 ? rowPlaces(Array(keys.length).fill(share), TAB_GAP) : [];
    return { width, content: width, peek: 0, places, known: true };
  }
  const widths = inOrder(measured, keys)?.map((natural) => natural + 2 * TAB_SPACE);
  if (!widths) return { width, content: 0, peek: 0, places: [], known: false };

  const peek = tabPeek(widths, TAB_GAP, width);
  const places = rowPlaces(
    widths.map((own) => own + 2 * peek),
    TAB_GAP,
  );
  const last = places.at(-1);
  return { width, content: last ? last.x + last.width : 0, peek, places, known: true };
}
