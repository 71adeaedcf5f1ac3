/** A tab that is cut at the row's edge shows at least and at most this share of itself. */
const LEAST_SHOWN = 0.35;
const MOST_SHOWN = 0.65;
const STEP = 0.5;

/**
 * The extra space at each side of every tab that makes the first tab which doesn't fit show about half of itself,
 * so that people see that the row scrolls.
 */
export function tabPeek(widths: readonly number[], gap: number, available: number, largest = 10): number {
  const total = widths.reduce((sum, width) => sum + width, 0) + gap * (widths.length - 1);
  if (!available || widths.length < 2 || total <= available) return 0;

  let best = 0;
  let bestDistance = Infinity;
  for (let extra = 0; extra <= largest; extra += STEP) {
    const shown = shownOfCutTab(widths, extra, gap, available);
    if (shown >= LEAST_SHOWN && shown <= MOST_SHOWN) return extra;
    const distance = Math.abs(shown - 0.5);
    if (distance < bestDistance) {
      best = extra;
      bestDistance = distance;
    }
  }
  return best;
}

function shownOfCutTab(widths: readonly number[], extra: number, gap: number, available: number): number {
  let used = 0;
  for (const natural of widths) {
    const width = natural + 2 * extra;
    if (used + width > available) return Math.max(0, available - used) / width;
    used += width + gap;
  }
  return 1;
}
