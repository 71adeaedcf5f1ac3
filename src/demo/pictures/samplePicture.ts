import { portrait, robot } from "./portrait";
import { pick, randomFrom } from "./random";
import { sceneFor, type View } from "./scenes";
import { box, circle, ellipse, line, shape } from "./shapes";

/** The groups' own emojis, in a frame of 100 × 100. */
const EMOJIS: Record<string, string> = {
  tomat:
    ellipse(50, 56, 38, 34, "#e2402f") +
    ellipse(36, 44, 9, 6, "#f58a78") +
    shape("M50 30l-20 -6l12 10l-8 12l16 -8l16 8l-8 -12l12 -10z", "#4b9a4c") +
    line("M50 30v-14", "#4b9a4c", 5),
  spade:
    line("M50 12v46M36 12h28", "#a8743f", 8) +
    shape("M30 54h40v20q-20 30 -40 0z", "#8b98a3") +
    box(30, 52, 40, 7, "#6b7780", 2),
  gulerod:
    shape("M34 38q16 -12 32 0q-4 34 -16 54q-12 -20 -16 -54z", "#ee8130") +
    line("M50 34v-24M48 34l-14 -18M52 34l14 -18", "#4b9a4c", 7) +
    line("M40 50h9M52 62h8M46 74h6", "#c9621c", 3),
};

const SMILE =
  circle(50, 50, 40, "#f2b632") +
  circle(37, 42, 5, "#5b3a26") +
  circle(63, 42, 5, "#5b3a26") +
  line("M32 60q18 18 36 0", "#5b3a26", 5);

function letterTile(name: string, random: () => number): string {
  const letter = name.charAt(0).toUpperCase();
  return (
    box(0, 0, 100, 100, pick(random, "#c2410c", "#1d4ed8", "#0f766e", "#7e22ce", "#b91c1c"), 18) +
    `<text x="50" y="70" font-family="sans-serif" font-weight="700" font-size="58" text-anchor="middle" fill="#fff">&#${letter.codePointAt(0) ?? 63};</text>`
  );
}

/**
 * The sample picture of a key, as an SVG file: the same key always gives the same motif, whatever the size. Keys
 * begin with `person-`, `bot-`, `emoji-` or `icon-` for a face, a robot, a group's emoji or a letter tile; any
 * other key gives a scene that suits its words.
 */
export function samplePicture(key: string, width: number, height: number): string {
  const random = randomFrom(key);
  const [, kind, name = ""] = /^(person|bot|emoji|icon)-(.*)$/.exec(key) ?? [];
  const square =
    kind === "person"
      ? portrait(name, random)
      : kind === "bot"
        ? robot(random)
        : kind === "emoji"
          ? (EMOJIS[name] ?? SMILE)
          : kind === "icon"
            ? letterTile(name, random)
            : null;
  const frame = square === null ? "0 0 400 300" : "0 0 100 100";
  const drawing = square ?? sceneFor(key, random, viewOf(key, width, height));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${frame}">${drawing}</svg>`;
}

/** What a picture of this shape shows of a scene besides its frame of 400 × 300. */
function viewOf(key: string, width: number, height: number): View {
  const scale = Math.max(400 / width, 300 / height);
  const [halfWidth, halfHeight] = [(width * scale) / 2, (height * scale) / 2];
  return {
    key,
    left: 200 - halfWidth,
    right: 200 + halfWidth,
    top: 150 - halfHeight,
    bottom: 150 + halfHeight,
  };
}
