import type { TextStretch } from "@/platform/fields/formattedField";
import { plainSpaces } from "./inlineMarkdown";

export interface StretchWithin extends TextStretch {
  /** The whole text in which it has this place. */
  within: string;
}

/** Finds a stretch again once the text around it has changed. */
export function movedStretch({ start, end, text, within }: StretchWithin, changed: string): StretchWithin {
  const [before, after] = [plainSpaces(within), plainSpaces(changed)];
  const added = after.length - before.length;
  const placed = (from: number, to: number) => ({ start: from, end: to, text, within: changed });
  if (after.endsWith(before.slice(start))) return placed(start + added, end + added);
  if (after.startsWith(before.slice(0, end))) return placed(start, end);
  // Somebody has written in the stretch itself, and nothing may take the place of that.
  const behind = Math.max(0, end + added);
  return placed(behind, behind);
}
