/*
 * Draws faces and robots as strings of SVG elements without the outer tag; the caller adds that
 * with a frame of 100 × 100. Colours and extras come from the random function passed in, so the
 * same numbers in the same order give the same drawing. Elements are joined from back to front,
 * and a later one covers an earlier one.
 */
import { pick } from "./random";
import { box, circle, ellipse, fade, line, shape } from "./shapes";

const BACKGROUNDS = [
  ["#fbd3a5", "#f2a27b"],
  ["#bfe3d0", "#7fbfa6"],
  ["#c9d8f5", "#8ea9dd"],
  ["#f6c9d4", "#e093ab"],
  ["#efe0a6", "#d9b95f"],
  ["#d6cdf0", "#a796d6"],
] as const;

/** A drawn face in a frame of 100 × 100. Names on -a and -e get long hair. */
export function portrait(name: string, random: () => number): string {
  const [from, to] = pick(random, ...BACKGROUNDS);
  const skin = pick(random, "#f5d0b0", "#eebd97", "#c98f66", "#f8dcc4", "#9c6a48");
  const hair = pick(random, "#3b2a20", "#7a4b2a", "#d3a04e", "#a9573a", "#23201f", "#a8a5a2");
  const shirt = pick(random, "#3f6f8f", "#c2523f", "#4f8a5b", "#f0ece2", "#7c5a9b", "#e0a021");
  // Looks at the first word alone, up to a space or hyphen, in either case: "anna-berg" matches,
  // "peter-a" does not.
  const longHair = /^[^ -]*[ae]( |-|$)/i.test(name);
  const behind = longHair ? shape("M25 46q0 -31 25 -31t25 31v24q0 8 -8 8h-34q-8 0 -8 -8z", hair) : "";
  const fringe = longHair
    ? shape("M30 44q2 -22 20 -22t20 22q-12 -1 -20 -12q-8 11 -20 12z", hair)
    : shape("M29 44q-3 -26 21 -26t21 26l-4 -2q-1 -10 -7 -12q-10 4 -20 0q-6 3 -7 12z", hair);
  // With long hair the test stops before drawing a number, so the glasses then go by the fifth
  // number instead of the sixth. A new draw placed above here would change the looks of existing
  // names.
  const beard =
    !longHair && random() > 0.55 ? shape("M33 52q0 22 17 22t17 -22q-2 9 -9 9h-16q-7 0 -9 -9z", hair) : "";
  const glasses =
    random() > 0.65
      ? `<g fill="none" stroke="#2d3748" stroke-width="1.6">${circle(42, 48, 6, "none")}${circle(58, 48, 6, "none")}<path d="M48 48h4"/></g>`
      : "";
  return (
    fade("back", from, to) +
    box(0, 0, 100, 100, "url(#back)") +
    behind +
    ellipse(50, 104, 36, 27, shirt) +
    box(43, 62, 14, 20, skin, 7) +
    ellipse(50, 48, 19, 22, skin) +
    fringe +
    beard +
    circle(42, 48, 2.1, "#2d2420") +
    circle(58, 48, 2.1, "#2d2420") +
    circle(37, 55, 3.4, "#e8806a", ' opacity=".3"') +
    circle(63, 55, 3.4, "#e8806a", ' opacity=".3"') +
    line("M43 59q7 6 14 0", "#8d3f35", 2) +
    glasses
  );
}

export function robot(random: () => number): string {
  const [from, to] = pick(random, ...BACKGROUNDS);
  return (
    fade("back", from, to) +
    box(0, 0, 100, 100, "url(#back)") +
    line("M50 32v-13", "#4a5a6a", 3) +
    circle(50, 17, 5, "#6fb05f") +
    box(24, 31, 52, 42, "#f7fafc", 13) +
    box(31, 39, 38, 22, "#3a4a5c", 10) +
    circle(42, 50, 4, "#9be7c4") +
    circle(58, 50, 4, "#9be7c4") +
    line("M43 67q7 4 14 0", "#4a5a6a", 2.5) +
    box(34, 78, 32, 30, "#e2e8f0", 9)
  );
}
