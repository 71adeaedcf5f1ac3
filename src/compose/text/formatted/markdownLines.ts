import type { MentionNames } from "../mentions";
import type { InlineNode } from "./inline";
import { inlineMarkdown } from "./inlineMarkdown";
import { parseInline, parseMentions } from "./parseInline";

interface MarkdownLine {
  kind: "empty" | "paragraph" | "heading" | "bullet" | "numbered";
  /** What the line begins with, before its text. */
  prefix: string;
  nodes: InlineNode[];
}

const HEADING = /^#{1,6} (?=.*\S)/;
const BULLET = /^- (?=.*\S)/;
const NUMBERED = /^([1-9]\d{0,8})\. (?=.*\S)/;

/** Reads stored markdown, where every line is a block. A line that couldn't be written back as it is stays plain text. */
export function markdownLines(markdown: string, names: MentionNames): MarkdownLine[] {
  const texts = markdown.split("\n");
  const lines: MarkdownLine[] = [];
  let nextNumber = 1;
  for (const text of texts) {
    const line = readLine(text, nextNumber, names);
    nextNumber = line.kind === "numbered" ? nextNumber + 1 : 1;
    lines.push(line);
  }

  // Text right below a list would be read as a part of its last item: together they are text.
  for (let i = lines.length - 2; i >= 0; i--) {
    if (lines[i + 1]?.kind === "paragraph" && isItem(lines[i])) lines[i] = asText(texts[i] ?? "", names);
  }
  return lines;
}

const isItem = (line: MarkdownLine | undefined) => line?.kind === "bullet" || line?.kind === "numbered";

function readLine(text: string, nextNumber: number, names: MentionNames): MarkdownLine {
  if (text === "") return { kind: "empty", prefix: "", nodes: [] };
  const { kind, prefix } = blockOf(text, nextNumber);
  const nodes = parseInline(text.slice(prefix.length), names);
  const isStable = prefix + inlineMarkdown(nodes, new Map(), prefix) === text;
  return isStable ? { kind, prefix, nodes } : asText(text, names);
}

function blockOf(text: string, nextNumber: number): Pick<MarkdownLine, "kind" | "prefix"> {
  const heading = HEADING.exec(text)?.[0];
  if (heading) return { kind: "heading", prefix: heading };
  const bullet = BULLET.exec(text)?.[0];
  if (bullet) return { kind: "bullet", prefix: bullet };
  const [numbered, number] = NUMBERED.exec(text) ?? [];
  if (numbered && Number(number) === nextNumber) return { kind: "numbered", prefix: numbered };
  return { kind: "paragraph", prefix: "" };
}

function asText(text: string, names: MentionNames): MarkdownLine {
  const nodes = parseMentions(text, names);
  const isStable = inlineMarkdown(nodes, new Map()) === text;
  return { kind: "paragraph", prefix: "", nodes: isStable ? nodes : [{ type: "text", text }] };
}
