/** `inert` is enough for the browser; tests that look for roles go by `aria-hidden`. */
export function outOfReach(hidden: boolean): { inert: boolean; "aria-hidden"?: true } {
  return { inert: hidden, "aria-hidden": hidden || undefined };
}
