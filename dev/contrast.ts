/*
 * Lists which theme colours are read on which grounds, and reckons how well such a pair can be
 * told apart. The grounds are blended from the lowest upwards into one opaque colour, the text is
 * laid on that, and the luminances of the two give the ratio. Nothing is kept between calls.
 */
import type { ThemePalette } from "@/ui/theme";

type Role = Exclude<keyof ThemePalette, "contrast" | "barShadow">;

/** Text colours and what they stand on: the topmost ground first, then what shows through it. */
export const TEXT_PAIRS: readonly (readonly [text: Role, ...grounds: Role[]])[] = [
  ["text", "bg"],
  ["text", "ground"],
  ["text", "card"],
  ["text", "surface"],
  ["text", "fill"],
  ["text", "menu"],
  ["text", "field"],
  ["text", "segTrack"],
  ["text", "segChip"],
  ["text", "highlight"],
  ["text", "unreadRow", "bg"],
  ["muted", "bg"],
  ["muted", "ground"],
  ["muted", "card"],
  ["muted", "surface"],
  ["muted", "cardStrip"],
  ["muted", "fill"],
  ["muted", "menu"],
  ["muted", "highlight"],
  ["muted", "unreadRow", "bg"],
  ["subtle", "bg"],
  ["subtle", "ground"],
  ["subtle", "card"],
  ["placeholder", "field"],
  ["placeholder", "fill"],
  ["link", "bg"],
  ["link", "card"],
  ["link", "ground"],
  ["primary", "bg"],
  ["primary", "card"],
  ["primary", "ground"],
  ["primary", "fill"],
  ["primary", "highlight"],
  ["primary", "primaryMuted", "card"],
  ["primaryText", "primary"],
  ["mineText", "mineBubble"],
  ["mineBotAddress", "mineBubble"],
  ["theirText", "theirBubble"],
  ["botAddress", "theirBubble"],
  ["danger", "bg"],
  ["danger", "card"],
  ["danger", "menu"],
  ["danger", "surface"],
  ["danger", "dangerBg", "card"],
  ["bg", "danger"],
  ["anon", "card"],
  ["anon", "anonBg", "card"],
  ["green", "card"],
  ["green", "greenBg", "card"],
  ["warn", "card"],
  ["warn", "warnBg", "card"],
  ["text", "warnBg", "bg"],
];

type Rgb = [red: number, green: number, blue: number];

/**
 * Hex needs all six digits and is opaque: `#4f46e5` gives 79, 70, 229. Other notations give their
 * numbers in order, the fourth being the opacity.
 */
function parse(colour: string): { rgb: Rgb; opacity: number } {
  const hex = /^#(..)(..)(..)$/
    .exec(colour)
    ?.slice(1)
    .map((part) => parseInt(part, 16));
  const [red = 0, green = 0, blue = 0, opacity = 1] = hex ?? colour.match(/[\d.]+/g)?.map(Number) ?? [];
  return { rgb: [red, green, blue], opacity };
}

/**
 * Half-opaque white on black gives 127.5 for each part; nothing is rounded before the luminance.
 */
function over(top: string, ground: Rgb): Rgb {
  const { rgb, opacity } = parse(top);
  const mix = (part: 0 | 1 | 2) => rgb[part] * opacity + ground[part] * (1 - opacity);
  return [mix(0), mix(1), mix(2)];
}

function luminance(rgb: Rgb): number {
  const [red = 0, green = 0, blue = 0] = rgb
    .map((part) => part / 255)
    .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** The contrast ratio of a text colour on its grounds, as the accessibility guidelines reckon it. */
export function contrastRatio(theme: ThemePalette, [text, ...grounds]: (typeof TEXT_PAIRS)[number]): number {
  // Starts with the last ground, on white: for `unreadRow` on `bg`, `bg` is laid first. The other
  // order would give another colour.
  const ground = grounds.reduceRight<Rgb>((below, role) => over(theme[role], below), [255, 255, 255]);
  // The text may be translucent too, so it is blended with its ground before it is measured.
  const lights = [luminance(ground), luminance(over(theme[text], ground))];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}
