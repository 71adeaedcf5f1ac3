import type { TextStyle } from "react-native";
import type { TextRun } from "@/ui/GrowingInput";
import type { ThemePalette } from "@/ui/theme";
import { LOOK, lookRuns, markdownLook } from "./markdownLook";
import { mentionRuns, type Mention } from "./mentions";

const MENTION = 32;

/** Markdown as its field shows it: the markers dimmed, and what stands between them in its own look. */
export function markdownSpans(
  text: string,
  mentions: readonly Mention[],
  theme: ThemePalette,
  size: number,
): TextRun[] {
  const mentioned = new Uint8Array(text.length);
  let at = 0;
  for (const run of mentionRuns(text, mentions)) {
    const end = at + run.text.length;
    if (run.mention) mentioned.fill(MENTION, at, end);
    at = end;
  }
  return lookRuns(text, markdownLook(text), mentioned).map((run) => ({
    text: run.text,
    style: keptStyle(run.look, theme, size),
  }));
}

/** One style for all runs of a look: those that stay as they are needn't be drawn anew with every letter. */
const kept = new Map<string, TextStyle | undefined>();
let keptTheme: ThemePalette | null = null;

function keptStyle(look: number, theme: ThemePalette, size: number): TextStyle | undefined {
  if (theme !== keptTheme) kept.clear();
  keptTheme = theme;
  const key = `${look} ${size}`;
  if (!kept.has(key)) kept.set(key, spanStyle(look, theme, size));
  return kept.get(key);
}

function spanStyle(look: number, theme: ThemePalette, size: number): TextStyle | undefined {
  if (look === 0) return undefined;
  if (look & MENTION) return { color: theme.primary, fontWeight: "500" };
  const heading = look & LOOK.heading && { fontSize: Math.round(size * 1.2) };
  if (look & LOOK.mark) return { color: theme.subtle, ...heading };
  return {
    ...heading,
    ...(look & (LOOK.bold | LOOK.heading) && { fontWeight: "700" }),
    ...(look & LOOK.italic && { fontStyle: "italic" }),
    ...(look & LOOK.link && { color: theme.primary, textDecorationLine: "underline" }),
  };
}
