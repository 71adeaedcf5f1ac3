import type { InlineNode } from "./inline";
import { markdownLines } from "./markdownLines";

/**
 * Whether two texts show the same. A field tells what it was given in its own words: marks inside marks come one after
 * another, and spaces at the end of a line go.
 */
export function looksSame(one: string, other: string): boolean {
  return lookOf(one) === lookOf(other);
}

function lookOf(markdown: string): string {
  return markdownLines(markdown, new Map())
    .map(({ prefix, nodes }) => (prefix + nodes.map((node) => marked(node, 0)).join("")).trimEnd())
    .join("\n")
    .trimEnd();
}

const MARKS = { bold: 1, italic: 2, underline: 4, span: 0 } as const;

/** Each letter behind the sum of its marks, which don't show on a space. */
function marked(node: InlineNode, marks: number): string {
  switch (node.type) {
    case "text":
      return node.text.replace(/\u200B/g, "").replace(/\S/gu, (letter) => marks + letter);
    case "mention":
      return `${marks}@${node.chip.id}`;
    case "link":
      return `${marks}[${node.label}](${node.address})`;
    default:
      return node.children.map((child) => marked(child, marks | MARKS[node.type])).join("");
  }
}
