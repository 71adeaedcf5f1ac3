/**
 * Makes an element `inert` while `hidden`, so neither focus nor clicks reach it.
 */
export function outOfReach(hidden: boolean): { inert: boolean } {
  return { inert: hidden };
}
