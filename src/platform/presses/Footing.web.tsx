import { View, type ViewProps } from "react-native";
import { steadyNow } from "../steadyClock";
import { hasMoved } from "./underFinger";

/** The toolkit's `onLayout` tells of other sizes only. */
export function Footing(props: ViewProps) {
  return <View {...props} ref={follow} />;
}

/** Where each is among its neighbours, once it has been laid out. */
const tops = new Map<HTMLElement, number | null>();
/** How far everything had scrolled that ever has, when the browser last told. */
const scrolled = new WeakMap<Element, number>();
let sizes: ResizeObserver | undefined;

function follow(element: unknown): void {
  if (!(element instanceof HTMLElement)) return;
  if (!sizes) {
    sizes = new ResizeObserver(noteTops);
    addEventListener("scroll", noteScroll, { capture: true, passive: true });
  }
  sizes.observe(element);
  tops.set(element, null);
}

function noteScroll({ target }: Event): void {
  if (target instanceof Element) scrolled.set(target, target.scrollTop);
}

/** Something moves when what is above it comes, goes or changes its size. */
function noteTops(): void {
  for (const [element, before] of tops) {
    // The toolkit doesn't say when one has gone, and each would keep its whole screen.
    if (!element.isConnected) tops.delete(element);
    // On a screen that isn't shown, nobody sees what moves, and asking would have it laid out. It is noted later.
    if (!element.checkVisibility()) continue;
    const top = element.offsetTop;
    if (top === before) continue;
    tops.set(element, top);
    if (before !== null) hasMoved(element, top - before - keptInSight(element), steadyNow());
  }
}

/** By how much the browser has just scrolled by itself, so that what is being read stays where it is. */
function keptInSight(element: Element): number {
  for (let around = element.parentElement; around; around = around.parentElement) {
    const before = scrolled.get(around);
    if (before !== undefined) return around.scrollTop - before;
  }
  return 0;
}
