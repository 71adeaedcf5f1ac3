import type { RunPosition } from "@/messages/viewRecords";

const CORNER = 18;
/** Where a bubble faces the next of its run. */
const JOINED = 5;

interface Corners {
  borderTopLeftRadius: number;
  borderTopRightRadius: number;
  borderBottomLeftRadius: number;
  borderBottomRightRadius: number;
}

/** The shape of a bubble: on its author's side, the corners towards its neighbours are tight. */
export function bubbleCorners(mine: boolean, pos: RunPosition): Corners {
  const top = pos === "middle" || pos === "last" ? JOINED : CORNER;
  const bottom = pos === "middle" || pos === "first" ? JOINED : CORNER;
  return {
    borderTopLeftRadius: mine ? CORNER : top,
    borderTopRightRadius: mine ? top : CORNER,
    borderBottomLeftRadius: mine ? CORNER : bottom,
    borderBottomRightRadius: mine ? bottom : CORNER,
  };
}

/** The corners of one of the parts that a bubble is stacked from: square where it meets another. */
export function segmentCorners(bubble: Corners, isFirst: boolean, isLast: boolean): Corners {
  return {
    borderTopLeftRadius: isFirst ? bubble.borderTopLeftRadius : 0,
    borderTopRightRadius: isFirst ? bubble.borderTopRightRadius : 0,
    borderBottomLeftRadius: isLast ? bubble.borderBottomLeftRadius : 0,
    borderBottomRightRadius: isLast ? bubble.borderBottomRightRadius : 0,
  };
}
