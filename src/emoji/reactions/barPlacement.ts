import type { Frame } from "@/ui/sheets/menuPlacement";
import { barWidth, REACTION_BAR_H, REACTION_BAR_PAD, REACTION_CELL } from "@/ui/sheets/reactionBarSize";

/** Between the bar and what it stands above. */
const GAP = 8;
const SIDE_MARGIN = 8;
/** A finger that has moved less than this chooses nothing. */
const STILL = 8;
/** So far above the bar, a finger still points at its cells. */
const ABOVE_SLACK = 40;

interface Place {
  left: number;
  top: number;
}

/** The open bar in window coordinates, for a finger that slides over it. */
export interface BarFrame extends Place {
  /** The plus cell too. */
  cells: number;
}

interface Bounds {
  windowWidth: number;
  /** The bar stays between these two, below the first if it must choose. */
  top: number;
  bottom: number;
}

/** Where a bar stands above its target: flush with the target's left or right edge, and on screen. */
export function placeBar(target: Frame, cells: number, align: "start" | "end", bounds: Bounds): Place {
  const width = barWidth(cells);
  const wanted = align === "start" ? target.x : target.x + target.width - width;
  return {
    left: Math.max(SIDE_MARGIN, Math.min(wanted, bounds.windowWidth - SIDE_MARGIN - width)),
    top: Math.max(bounds.top, Math.min(target.y - GAP - REACTION_BAR_H, bounds.bottom - REACTION_BAR_H)),
  };
}

interface Finger {
  absoluteX: number;
  absoluteY: number;
  /** How far it has moved since the gesture began. */
  translationX: number;
  translationY: number;
}

/** The cell that a sliding finger points at. Runs on the thread that follows the finger. */
export function faceAt(frame: BarFrame | null, finger: Finger): number | null {
  "worklet";
  if (!frame || Math.abs(finger.translationX) + Math.abs(finger.translationY) < STILL) return null;
  const down = finger.absoluteY - frame.top;
  if (down < -ABOVE_SLACK || down > REACTION_BAR_H) return null;
  const cell = Math.floor((finger.absoluteX - frame.left - REACTION_BAR_PAD) / REACTION_CELL);
  return cell >= 0 && cell < frame.cells ? cell : null;
}
