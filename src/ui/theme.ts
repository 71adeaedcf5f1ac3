import { useColourScheme } from "@/platform/colourScheme";
import { useLook } from "./look";

const light = {
  /** A screen without cards */
  bg: "#ffffff",
  /** What lies under the finger: pressed cards, rows and buttons */
  surface: "#f3f4f6",
  /** Quote bars, rules and round placeholders */
  surface2: "#e5e7eb",
  /** The segmented control, and the chosen part of it below */
  segTrack: "#e5e7eb",
  segChip: "#ffffff",
  /** An unread notification or conversation */
  unreadRow: "#e0e7ff",
  /** An unread comment, or the item a link led to */
  highlight: "#e0f2fe",
  switchOff: "#d1d5db",
  switchOn: "#4f46e5",
  field: "#ffffff",
  fieldBorder: "#e5e7eb",
  /** Boxes that open a picker */
  inputBorder: "#d1d5db",
  /** What cards and lists lie on */
  ground: "#f3f4f6",
  card: "#ffffff",
  cardBorder: "rgba(0,0,0,0.08)",
  /** Pictures that are on their way, inline code, comment bubbles */
  fill: "#f3f4f6",
  /** The strip above a feed card that names its group */
  cardStrip: "#f9fafb",
  /** The border of a feed card that names its group */
  feedEdge: "#c0c4cc",
  text: "#111827",
  /** Secondary text and icons */
  muted: "#6b7280",
  /** Tertiary text and icons */
  subtle: "#9ca3af",
  placeholder: "#6b7280",
  /** Separators and hairlines */
  border: "rgba(0,0,0,0.08)",
  /** Links outside rich text; those inside it are `primary` */
  link: "#6366f1",
  /** The accent: main buttons, active controls, mentions */
  primary: "#4f46e5",
  /** Text and icons on the accent */
  primaryText: "#ffffff",
  /** A soft ground for accent text */
  primaryMuted: "#eef2ff",
  /** The user's own messages */
  mineBubble: "#4f46e5",
  mineText: "#ffffff",
  /** Others' messages */
  theirBubble: "#f0f0f3",
  theirText: "#111827",
  /** Errors, and actions that destroy */
  danger: "#dc2626",
  /** Dims the screen behind sheets */
  scrim: "rgba(17,24,39,0.35)",
  /** Menus, floating bars and floating buttons */
  menu: "#ffffff",
  /** A shadow, not a colour: that of the floating reaction bar */
  barShadow: "0 6px 16px rgba(0, 0, 0, 0.16)",
  /** The edge of that bar when the phone shows no colours */
  barEdge: "rgba(0,0,0,0.4)",
  /** What a sheet is pulled by */
  handle: "#d1d5db",
  unreadDot: "#4f46e5",
  /** An anonymous author: name and icon, and the ground of the avatar */
  anon: "#7e22ce",
  anonBg: "#f3e8ff",
  /** Going, verified, succeeded */
  green: "#047857",
  greenBg: "#ecfdf5",
  /** Interested, and notices */
  warn: "#a16207",
  warnBg: "#fef9c3",
  dangerBg: "#fef2f2",
  /** Borders of chips and notices */
  greenBorder: "#bbf7d0",
  warnBorder: "#fde68a",
  dangerBorder: "#fecaca",
  primaryBorder: "#c7d2fe",
  /** A bot addressed by name at the start of a message */
  botAddress: "#9333ea",
  /** The same in the user's own message */
  mineBotAddress: "#fde68a",
  /** High contrast: links in rich text are underlined and floating bars get an edge line. */
  contrast: false,
};

/** The colours a screen draws with, by what they are for. */
export type ThemePalette = Readonly<typeof light>;

const dark: ThemePalette = {
  bg: "#030712",
  surface: "#111827",
  surface2: "#1f2937",
  segTrack: "#1f2937",
  segChip: "#374151",
  unreadRow: "rgba(30,27,75,0.5)",
  highlight: "#193951",
  switchOff: "#374151",
  switchOn: "#4f46e5",
  field: "#1f2937",
  fieldBorder: "#374151",
  inputBorder: "#4b5563",
  ground: "#030712",
  card: "#111827",
  cardBorder: "#374151",
  fill: "#1f2937",
  cardStrip: "#1f2937",
  feedEdge: "#4b5563",
  text: "#f9fafb",
  muted: "#9ca3af",
  subtle: "#6b7280",
  placeholder: "#9ca3af",
  border: "rgba(255,255,255,0.1)",
  link: "#6366f1",
  primary: "#818cf8",
  primaryText: "#0b0b1a",
  primaryMuted: "rgba(129,140,248,0.18)",
  mineBubble: "#6366f1",
  mineText: "#ffffff",
  theirBubble: "#1f2937",
  theirText: "#f9fafb",
  danger: "#f87171",
  scrim: "rgba(0,0,0,0.5)",
  menu: "#1f2937",
  barShadow: "0 0 2px 2px rgba(0, 0, 0, 0.55), 0 8px 24px 6px rgba(0, 0, 0, 0.7)",
  barEdge: "rgba(255,255,255,0.6)",
  handle: "#4b5563",
  unreadDot: "#818cf8",
  anon: "#d8b4fe",
  anonBg: "rgba(88,28,135,0.4)",
  green: "#6ee7b7",
  greenBg: "rgba(6,78,59,0.6)",
  warn: "#facc15",
  warnBg: "rgba(113,63,18,0.3)",
  dangerBg: "rgba(127,29,29,0.35)",
  greenBorder: "#166534",
  warnBorder: "#92400e",
  dangerBorder: "#991b1b",
  primaryBorder: "#3730a3",
  botAddress: "#c084fc",
  mineBotAddress: "#fef3c7",
  contrast: false,
};

const lightContrast: ThemePalette = {
  ...light,
  unreadRow: "#c7d2fe",
  highlight: "#bae6fd",
  switchOff: "#6b7280",
  fieldBorder: "#6b7280",
  inputBorder: "#6b7280",
  cardBorder: "#6b7280",
  feedEdge: "#6b7280",
  muted: "#1f2937",
  subtle: "#374151",
  placeholder: "#374151",
  border: "#6b7280",
  link: "#3730a3",
  primary: "#3730a3",
  primaryMuted: "#e0e7ff",
  handle: "#6b7280",
  anon: "#581c87",
  anonBg: "#e9d5ff",
  green: "#064e3b",
  greenBg: "#d1fae5",
  warn: "#713f12",
  warnBg: "#fef08a",
  dangerBg: "#fee2e2",
  greenBorder: "#047857",
  warnBorder: "#a16207",
  dangerBorder: "#dc2626",
  primaryBorder: "#4f46e5",
  contrast: true,
};

const darkContrast: ThemePalette = {
  ...dark,
  unreadRow: "#312e81",
  highlight: "#0c4a6e",
  switchOff: "#9ca3af",
  fieldBorder: "#9ca3af",
  inputBorder: "#9ca3af",
  cardBorder: "#9ca3af",
  feedEdge: "#9ca3af",
  text: "#ffffff",
  muted: "#f3f4f6",
  subtle: "#e5e7eb",
  placeholder: "#e5e7eb",
  border: "#9ca3af",
  link: "#a5b4fc",
  primary: "#a5b4fc",
  primaryMuted: "#1e1b4b",
  theirText: "#ffffff",
  handle: "#9ca3af",
  anon: "#f3e8ff",
  anonBg: "#581c87",
  green: "#d1fae5",
  greenBg: "#064e3b",
  warn: "#fef9c3",
  warnBg: "#713f12",
  dangerBg: "#7f1d1d",
  greenBorder: "#4ade80",
  warnBorder: "#facc15",
  dangerBorder: "#f87171",
  primaryBorder: "#818cf8",
  contrast: true,
};

/** For code that runs outside a screen; screens call `useTheme`. Each answer is one of four constant records. */
export function palette(isDark: boolean, contrast: boolean): ThemePalette {
  if (isDark) return contrast ? darkContrast : dark;
  return contrast ? lightContrast : light;
}

export function useTheme(): ThemePalette {
  return palette(useColourScheme() === "dark", useLook().contrast);
}

/** Offered on a direct message, in this order. */
export const QUICK_REACTIONS = [
  "\u2764\uFE0F",
  "\u{1F602}",
  "\u{1F62E}",
  "\u{1F622}",
  "\u{1F621}",
  "\u{1F44D}",
] as const;
