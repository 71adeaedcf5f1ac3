/** Where a line, counted from 1, begins and ends in a text. */
export function lineSpan(text: string, line: number): { start: number; end: number } {
  const lines = text.split("\n");
  const start = lines.slice(0, line - 1).reduce((length, before) => length + before.length + 1, 0);
  return { start, end: start + (lines[line - 1]?.length ?? 0) };
}
