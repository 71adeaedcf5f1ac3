import { REACTION_BAR_H, barWidth } from "./reactionBarSize";

export const MENU_WIDTH = 230;
export const MENU_ROW_HEIGHT = 46;
/** Between the element and the bar, and between the element and the list. */
const MENU_GAP = 10;
const SIDE_MARGIN = 12;
const SAFE_GAP = 8;

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Place {
  left: number;
  top: number;
}

/** What isn't dimmed: the part of the element that is on screen. */
export interface Hole extends Place {
  right: number;
  bottom: number;
}

interface MenuPlaces {
  hole: Hole;
  bar: Place;
  list: Place & { maxHeight: number };
}

interface MenuContent {
  /** How many quick reactions the bar above the element offers; 0 for no bar. */
  reactions: number;
  actions: number;
  /** That of the list. */
  width: number;
}

interface MenuWindow {
  width: number;
  height: number;
  topInset: number;
  bottomInset: number;
}

/**
 * Where a context menu stands around its element: the bar just above, the list just below, both on screen. A list
 * with more actions than fit scrolls.
 */
export function placeMenu(
  element: Frame,
  { reactions, actions, width }: MenuContent,
  window: MenuWindow,
): MenuPlaces {
  const hole = {
    left: Math.max(0, element.x),
    top: Math.max(0, element.y),
    right: Math.min(window.width, element.x + element.width),
    bottom: Math.min(window.height, element.y + element.height),
  };
  const topLimit = window.topInset + SAFE_GAP;
  const bottomLimit = window.height - window.bottomInset - SAFE_GAP;
  const barBlock = reactions > 0 ? REACTION_BAR_H + MENU_GAP : 0;
  const free = bottomLimit - topLimit;
  const maxHeight = free - barBlock;
  const listHeight = Math.min(actions * MENU_ROW_HEIGHT, maxHeight);
  const listBlock = actions > 0 ? listHeight + MENU_GAP : 0;

  let barTop = topLimit;
  let listTop = bottomLimit - listHeight;
  if (barBlock + (hole.bottom - hole.top) + listBlock <= free) {
    const down = Math.max(0, topLimit - (hole.top - barBlock));
    const up = Math.max(0, hole.bottom + listBlock - bottomLimit);
    barTop = hole.top - barBlock + down - up;
    listTop = hole.bottom + MENU_GAP + down - up;
  }

  const anchor = Math.max(SIDE_MARGIN, hole.left + 8);
  const barLeft = Math.max(SIDE_MARGIN, Math.min(anchor, window.width - barWidth(reactions) - SIDE_MARGIN));
  const listLeft = Math.min(anchor, window.width - width - SIDE_MARGIN);
  return { hole, bar: { left: barLeft, top: barTop }, list: { left: listLeft, top: listTop, maxHeight } };
}
