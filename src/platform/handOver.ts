import type { Ref } from "react";

/** Gives an element to the reference of a caller, for a component that keeps one of its own to the same element. */
export function handOver<Element>(
  ref: Ref<Element> | undefined,
  element: Element | null,
): void | (() => void) {
  if (typeof ref === "function") return ref(element);
  if (ref) ref.current = element;
}
