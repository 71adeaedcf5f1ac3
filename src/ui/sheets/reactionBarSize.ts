export const REACTION_BAR_H = 48;
export const REACTION_CELL = 40;
/** Between the bar's ends and its first and last cell. */
export const REACTION_BAR_PAD = 4;

export function barWidth(cells: number): number {
  return cells * REACTION_CELL + 2 * REACTION_BAR_PAD;
}
