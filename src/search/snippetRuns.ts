import type { PostHit } from "@/groups/records";

export interface SnippetRun {
  text: string;
  /** Whether this is what was searched for. */
  hit: boolean;
}

/** A snippet in pieces. Highlights may overlap and reach past the text. */
export function snippetRuns({ text, highlights }: NonNullable<PostHit["snippet"]>): SnippetRun[] {
  const runs: SnippetRun[] = [];
  let at = 0;
  const add = (end: number, hit: boolean) => {
    if (end > at) runs.push({ text: text.slice(at, end), hit });
    at = Math.max(at, end);
  };
  for (const highlight of [...highlights].sort((a, b) => a.start - b.start)) {
    const end = Math.min(highlight.end, text.length);
    if (end <= Math.max(highlight.start, at)) continue;
    add(highlight.start, false);
    add(end, true);
  }
  add(text.length, false);
  return runs;
}
