import type { Ref } from "react";

/** Gives an element to the `ref` that a caller passed in, for a component that needs the element itself too. */
export function handOver<Element>(
  ref: Ref<Element> | undefined,
  element: Element | null,
): void | (() => void) {
  if (typeof ref === "function") return ref(element);
  if (ref) ref.current = element;
}
