/** The ground of what stands apart inside a bubble: a quote, a file. The bubble's own colour shows through it. */
export function insetGround(mine: boolean): string {
  return mine ? "rgba(255,255,255,0.14)" : "rgba(127,127,127,0.16)";
}
