import { mentionToken } from "../mentions";
import { SCHEME, type InlineNode } from "./inline";

/** From the id of each person mentioned, or "alle", to the longest name seen. */
export type SeenNames = Map<string, string>;

/** Keeps the stars of two marks apart, which would read as one longer run. */
const SEPARATOR = "\u200B";
const MARKS = { bold: ["**", "**"], italic: ["*", "*"], underline: ["<ins>", "</ins>"] } as const;

/** Writes a stretch of a line as markdown. `before` is what stands on the line already. */
export function inlineMarkdown(nodes: readonly InlineNode[], seen: SeenNames, before = ""): string {
  let out = "";
  for (const node of nodes) {
    const piece = written(node, seen, before + out);
    out += out.endsWith("*") && piece.startsWith("*") ? SEPARATOR + piece : piece;
  }
  return out;
}

function written(node: InlineNode, seen: SeenNames, before: string): string {
  switch (node.type) {
    case "text":
      return plainSpaces(node.text);
    case "mention": {
      const { id, name, label } = node.chip;
      const shown = id === "alle" ? id : name;
      if (shown.length > (seen.get(id) ?? "").length) seen.set(id, shown);
      return (needsBoundary(before) ? " " : "") + mentionToken(id, label);
    }
    case "link":
      return linkMarkdown(plainSpaces(node.label), node.address);
    case "span":
      return inlineMarkdown(node.children, seen, before);
    default: {
      const content = inlineMarkdown(node.children, seen, before);
      const trimmed = content.trim();
      if (!trimmed) return content;
      const start = content.indexOf(trimmed);
      const [opening, closing] = MARKS[node.type];
      // A mark holds only next to a word: the spaces move out of it.
      return content.slice(0, start) + opening + trimmed + closing + content.slice(start + trimmed.length);
    }
  }
}

export function plainSpaces(text: string): string {
  return text.replaceAll("\u00A0", " ");
}

/** A link, or only its label when it needs no address or has none that a link may have. */
function linkMarkdown(label: string, address: string): string {
  const isOwnLabel = label === address || label === address.replace(SCHEME, "");
  if (!label.trim() || !SCHEME.test(address) || isOwnLabel) return label;
  const escapedLabel = label.replace(/[[\]]|\\(?=[[\]\\]|$)/g, "\\$&");
  const escapedAddress = address.replace(
    /[\s()]/g,
    (character) => `%${character.charCodeAt(0).toString(16).toUpperCase().padStart(2, "0")}`,
  );
  return `[${escapedLabel}](${escapedAddress})`;
}

const WORD_END = /[\p{L}\p{N}_@]$/u;
const WEB_ADDRESS = /https?:\/\/|www\.|[\p{L}\p{N}-]\.[A-Za-z]{2}/u;

/** Whether a mention's token written behind this text would be taken for a part of it. */
export function needsBoundary(before: string): boolean {
  return WORD_END.test(before.slice(-2)) || WEB_ADDRESS.test(lastWord(before));
}

/** What follows the last white space. */
function lastWord(text: string): string {
  let start = text.length;
  while (start > 0 && !/\s/.test(text.charAt(start - 1))) start--;
  return text.slice(start);
}
