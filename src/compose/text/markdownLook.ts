/** How a character of markdown looks, one bit each. */
export const LOOK = { mark: 1, bold: 2, italic: 4, heading: 8, link: 16 } as const;

/**
 * The space belongs to the marker: "-c" has none and stays plain.
 */
const PREFIX = /^(?:#{1,6}|[-*+]|\d{1,9}[.)]) /;
/** A link, bold and italic, each with its content. */
const SPAN = /\[([^\]]+)\]\([^)\s]*\)|\*\*([^\s*](?:[^]*?[^\s*])?)\*\*|\*([^\s*](?:[^*]*[^\s*])?)\*/g;

/** The look of each unit of a text. */
export function markdownLook(text: string): Uint8Array {
  const look = new Uint8Array(text.length);
  const paint = (start: number, end: number, bit: number) => {
    // Bits are added, not replaced, so bold inside a heading keeps both: 8 | 2 = 10.
    for (let i = start; i < end; i++) look[i] = (look[i] ?? 0) | bit;
  };

  let lineStart = 0;
  // Spans are sought in one line at a time, so "**a\nb**" stays plain although SPAN could match
  // across the newline.
  for (const line of text.split("\n")) {
    const prefix = PREFIX.exec(line)?.[0] ?? "";
    const contentStart = lineStart + prefix.length;
    paint(lineStart, contentStart, LOOK.mark);
    if (prefix.startsWith("#")) paint(contentStart, lineStart + line.length, LOOK.heading);

    for (const match of line.slice(prefix.length).matchAll(SPAN)) {
      const [whole, label, bold, italic] = match;
      const start = contentStart + match.index;
      const content = label ?? bold ?? italic ?? "";
      // Only bold opens with two units. In "a **b** c" the match starts at 2, its content ends at
      // 2 + 2 + 1 = 5, and units 5 and 6 are marks again.
      const opening = bold === undefined ? 1 : 2;
      const contentEnd = start + opening + content.length;
      paint(start, start + opening, LOOK.mark);
      paint(start + opening, contentEnd, label ? LOOK.link : bold ? LOOK.bold : LOOK.italic);
      // For a link this covers the address as well, from "]" to ")".
      paint(contentEnd, start + whole.length, LOOK.mark);
    }
    // The one more is the newline that split took away.
    lineStart += line.length + 1;
  }
  return look;
}

interface LookRun {
  text: string;
  look: number;
}

/** Cuts a text where its look changes. */
export function lookRuns(text: string, look: Uint8Array, extra?: Uint8Array): LookRun[] {
  const lookAt = (i: number) => (look[i] ?? 0) | (extra?.[i] ?? 0);
  const runs: LookRun[] = [];
  let start = 0;
  // Going one past the last unit closes the last run; an empty text never enters the loop and has
  // no runs.
  for (let i = 1; i <= text.length; i++) {
    if (i < text.length && lookAt(i) === lookAt(start)) continue;
    runs.push({ text: text.slice(start, i), look: lookAt(start) });
    start = i;
  }
  return runs;
}
