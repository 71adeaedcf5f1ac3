interface Room {
  windowHeight: number;
  panelHeight: number;
  topInset: number;
  bottomInset: number;
}

/** The least space kept above a panel that the keyboard has raised. */
const TOP_GAP = 8;

/**
 * How far a panel at the bottom of the window moves for a keyboard: upwards, so 0 or less. `lift` is the
 * keyboard's height as a negative number.
 */
export function keyboardShift(
  lift: number,
  { windowHeight, panelHeight, topInset, bottomInset }: Room,
): number {
  "worklet";
  // The panel's own bottom space already covers the inset.
  const wanted = lift < 0 ? Math.min(0, lift + bottomInset) : 0;
  const room = Math.max(0, windowHeight - panelHeight - topInset - TOP_GAP);
  return Math.max(wanted, -room);
}
