/*
 * Writes the lines that markdownLines reads as one HTML string, a block for each line.
 * Neighbouring items of the same kind share a list, which is opened and closed as the kind
 * changes, and inlineHtml writes the content of each line, calling itself for marks. Text, names
 * and addresses are escaped on the way.
 */
import type { MentionNames } from "../mentions";
import { escaped } from "./htmlTree";
import type { InlineNode } from "./inline";
import { markdownLines } from "./markdownLines";

/** Stored markdown as the formatted field takes it. */
export function markdownToHtml(markdown: string, names: MentionNames): string {
  // Empty markdown gives no frame at all, not an empty one.
  if (markdown === "") return "";

  let html = "";
  let list: "ul" | "ol" | null = null;
  for (const { kind, prefix, nodes } of markdownLines(markdown, names)) {
    const wanted = kind === "bullet" ? "ul" : kind === "numbered" ? "ol" : null;
    if (wanted !== list) {
      if (list) html += `</${list}>`;
      if (wanted) html += `<${wanted}>`;
      list = wanted;
    }
    // The prefix counts its space: "## " has three characters and gives "h2".
    const tag = wanted ? "li" : kind === "heading" ? `h${prefix.length - 1}` : "p";
    // A browser's editor drops the last space, after which somebody may go on.
    const content = inlineHtml(nodes).replace(/ $/, "\u00A0");
    html += kind === "empty" ? "<br>" : `<${tag}>${content}</${tag}>`;
  }
  // A list that reaches the last line is still open here.
  return `<html>${html}${list ? `</${list}>` : ""}</html>`;
}

const TAGS = { bold: "b", italic: "i", underline: "u", span: "span" } as const;

function inlineHtml(nodes: readonly InlineNode[]): string {
  return nodes
    .map((node, i) => {
      switch (node.type) {
        case "text":
          return escaped(keptSpaces(node.text, i === 0));
        case "mention": {
          const { id, name, label } = node.chip;
          const title = label === undefined ? "" : ` title="${escaped(label)}"`;
          const text = escaped(`@${name}`);
          return `<mention text="${text}" indicator="@" id="${id}"${title}>${text}</mention>`;
        }
        case "link":
          return `<a href="${escaped(node.address)}">${escaped(node.label)}</a>`;
        default:
          return `<${TAGS[node.type]}>${inlineHtml(node.children)}</${TAGS[node.type]}>`;
      }
    })
    .join("");
}

/** HTML drops the spaces at the start of a block and all but one in a row. */
function keptSpaces(text: string, isFirst: boolean): string {
  // A single space between words stays as it is; at the start even one is replaced.
  return text.replace(isFirst ? /^ +| {2,}/g : / {2,}/g, (spaces) => "\u00A0".repeat(spaces.length));
}
