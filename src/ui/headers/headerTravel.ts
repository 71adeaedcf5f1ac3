/** How far the list moves one way, from where it turned, before the header hides or returns. */
export const HIDE_SCROLL_PX = 8;

/** What a hiding header remembers of its list's scrolling. */
export interface HeaderTravel {
  /** The last position; infinite until the list has moved, which may have begun anywhere. */
  readonly at: number;
  /** Where the present direction began. */
  readonly turnedAt: number;
  readonly down: boolean;
  readonly hidden: boolean;
}

interface TopZone {
  /** Positions up to this one count as near the top. */
  readonly ends: number;
  /** Near the top a normal header is shown; one that pops in is hidden there. */
  readonly popIn: boolean;
}

export function headerAtRest(popIn: boolean): HeaderTravel {
  return { at: Infinity, turnedAt: 0, down: true, hidden: popIn };
}

export function afterScroll(travel: HeaderTravel, y: number, viewHeight: number, top: TopZone): HeaderTravel {
  // More than a screen at once is no finger: the list was replaced or scrolled by the app.
  const jumped = Math.abs(y - travel.at) > viewHeight;
  const from = jumped ? y : travel.at;
  const down = y > from;
  const turnedAt = down !== travel.down || jumped ? from : travel.turnedAt;

  let hidden = travel.hidden;
  if (y <= top.ends) hidden = top.popIn;
  else if (down && y - turnedAt > HIDE_SCROLL_PX) hidden = true;
  else if (!down && turnedAt - y > HIDE_SCROLL_PX) hidden = false;
  return { at: y, turnedAt, down, hidden };
}
