/** Horizontal padding of plain screen content: sections, fields, rows of chips. */
export const EDGE = 10;
/** How far cards stand from the screen's edge. */
export const CARD_INSET = 10;
/** Horizontal padding inside a card. Content outside a card lines up with it at `CARD_INSET + GUTTER`. */
export const GUTTER = 8;

/** Whether the platform draws its system bars and their buttons as glass. Android and browsers don't. */
export const SYSTEM_BAR_GLASS: boolean = false;

/** How far header buttons are pulled outwards at the screen's edges. */
export function systemBarPull(): number {
  return SYSTEM_BAR_GLASS ? 0 : 2;
}
