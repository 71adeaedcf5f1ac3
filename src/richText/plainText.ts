import { isRecord } from "@/session/isRecord";
import type { RichBlock, RichInline } from "./records";

/**
 * A formatted body as plain text, with a blank line between its blocks. Servers newer than this version may send
 * kinds of blocks that it doesn't know: those count by their children.
 */
export function plainText(blocks: readonly RichBlock[] | null | undefined): string {
  if (!Array.isArray(blocks)) return "";
  return blocks.map(blockText).filter(Boolean).join("\n\n");
}

/** A formatted body on one line. */
export function plainLine(blocks: readonly RichBlock[] | null | undefined): string {
  return plainText(blocks).replace(/\s+/g, " ").trim();
}

function blockText(block: RichBlock): string {
  if (!isRecord(block)) return "";
  if (block.type === "code") return block.text;
  if (block.type === "list") {
    const marker = (index: number) => (block.ordered ? `${(block.start ?? 1) + index}.` : "•");
    const items = Array.isArray(block.items) ? block.items : [];
    return items.map((item, index) => `${marker(index)} ${plainText(item)}`).join("\n");
  }
  if ("blocks" in block && Array.isArray(block.blocks)) return plainText(block.blocks);
  return "content" in block ? inlineText(block.content) : "";
}

function inlineText(content: readonly RichInline[] | undefined): string {
  if (!Array.isArray(content)) return "";
  return content.map(nodeText).join("");
}

function nodeText(node: RichInline): string {
  if (!isRecord(node)) return "";
  if (node.type === "mention") return `@${node.name}`;
  if (node.type === "emoji") return `:${node.shortcode}:`;
  if (node.type === "break") return "\n";
  if ("text" in node && typeof node.text === "string") return node.text;
  return "content" in node ? inlineText(node.content) : "";
}
