export interface Month {
  year: number;
  /** 1 to 12 */
  month: number;
}

const WEEK = 7;
const MONTHS = 12;

/** The days of a month, "2026-05-01", in weeks from Monday; null stands beside the first and the last of them. */
export function monthGrid(year: number, month: number): (string | null)[][] {
  const first = new Date(Date.UTC(year, month - 1, 1));
  const days = new Date(Date.UTC(year, month, 0)).getUTCDate();
  const before = (first.getUTCDay() + WEEK - 1) % WEEK;
  const prefix = first.toISOString().slice(0, "2026-05-".length);
  return Array.from({ length: Math.ceil((before + days) / WEEK) }, (_, week) =>
    Array.from({ length: WEEK }, (_place, weekday) => {
      const day = week * WEEK + weekday - before + 1;
      return day >= 1 && day <= days ? prefix + String(day).padStart(2, "0") : null;
    }),
  );
}

export function shiftMonth(year: number, month: number, by: number): Month {
  const total = year * MONTHS + month - 1 + by;
  return { year: Math.floor(total / MONTHS), month: (total % MONTHS) + 1 };
}

export const HOURS: readonly number[] = Array.from({ length: 24 }, (_, hour) => hour);
const FIVES: readonly number[] = Array.from({ length: 12 }, (_, n) => n * 5);

/** Every fifth minute, and the one that is chosen already. */
export function minuteChoices(current: number | null): readonly number[] {
  if (current === null || FIVES.includes(current)) return FIVES;
  return [...FIVES, current].sort((a, b) => a - b);
}
