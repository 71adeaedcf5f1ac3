import { isBlock, isText, readHtml, textOf, writeHtml, type HtmlElement, type HtmlNode } from "./htmlTree";
import { markdownToHtml } from "./markdownToHtml";

/** What the field shows, one line for each block. Places in it are those that the field reports. */
export function plainText(html: string): string {
  return textBlocks(readHtml(html)).map(blockText).join("\n");
}

/** The paragraphs, headings and items of a document, and the empty lines between them. */
function textBlocks(nodes: readonly HtmlNode[]): HtmlElement[] {
  return nodes.flatMap((node) => {
    if (isText(node)) return [];
    if (node.tag === "br" || isLine(node)) return [node];
    return isBlock(node) ? textBlocks(node.children) : [];
  });
}

function isLine({ tag, children }: HtmlElement): boolean {
  const holdsLines = children.some((child) => !isText(child) && /^(?:p|ul|ol)$/.test(child.tag));
  return tag === "li" ? !holdsLines : /^(?:p|h[1-6])$/.test(tag);
}

const blockText = (block: HtmlElement) => (block.tag === "br" ? "" : textOf(block));

/** Writes a text at a place of the plain text. */
export function insertText(html: string, position: number, text: string): string {
  const tree = readHtml(html);
  const blocks = textBlocks(tree);
  let start = 0;
  for (const [i, block] of blocks.entries()) {
    const { length } = blockText(block);
    if (position <= start + length || i === blocks.length - 1) {
      if (block.tag === "br") Object.assign(block, { tag: "p", children: [{ text }] });
      else spliceInto(block, Math.min(Math.max(position - start, 0), length), text);
      return writeHtml(tree);
    }
    start += length + 1;
  }
  return markdownToHtml(text, new Map());
}

const CLOSED = new Set(["mention", "br", "img"]);

function spliceInto(element: HtmlElement, offset: number, text: string): void {
  let left = offset;
  for (const [i, child] of element.children.entries()) {
    const { length } = textOf(child);
    if (isText(child)) {
      if (left <= length) {
        child.text = child.text.slice(0, left) + text + child.text.slice(left);
        return;
      }
    } else if (CLOSED.has(child.tag)) {
      if (left === 0) {
        element.children.splice(i, 0, { text });
        return;
      }
    } else if (left < length || (left === length && child.tag !== "a")) {
      spliceInto(child, left, text);
      return;
    }
    left = Math.max(left - length, 0);
  }
  element.children.push({ text });
}

/**
 * Ends a list where two empty items follow each other: Enter in an empty item gives another, and means the end. Gives the
 * place of the line that stands there then; null when there is nothing to end.
 */
export function endList(html: string): { html: string; caret: number } | null {
  if (!TWO_EMPTY_ITEMS.test(html)) return null;
  const line: HtmlElement = { tag: "br", attributes: new Map(), children: [] };
  const ended = (node: HtmlNode): HtmlNode[] => {
    if (isText(node)) return [node];
    const { children } = node;
    const end = children.findIndex((item, i) => isEmptyItem(item) && isEmptyItem(children[i + 1]));
    if (end === -1) return [{ ...node, children: children.flatMap(ended) }];
    const rest = { ...node, children: children.slice(end + 2) };
    return [{ ...node, children: children.slice(0, end) }, line, rest].filter(
      (part) => part === line || part.children.length > 0,
    );
  };
  const tree = readHtml(html).flatMap(ended);
  const blocks = textBlocks(tree);
  const place = blocks.indexOf(line);
  if (place === -1) return null;
  const before = blocks.slice(0, place).map(blockText);
  return { html: writeHtml(tree), caret: before.join("\n").length + (place > 0 ? 1 : 0) };
}

/** Tells quickly, since it is asked with every key. */
const TWO_EMPTY_ITEMS = /<li[^>]*>\s*<\/li>\s*<li[^>]*>\s*<\/li>/;

function isEmptyItem(node: HtmlNode | undefined): boolean {
  return node !== undefined && !isText(node) && node.tag === "li" && !textOf(node).trim();
}

const EVERYONE = /(?<![\p{L}\p{N}_@])@alle(?![\p{L}\p{N}_])/gu;

/** Makes a mention of each "@alle" that stands alone; null when there is none. */
export function rechipAll(html: string): string | null {
  return rewritten(html, (node) => {
    if (!isText(node)) return node.tag === "a" || node.tag === "mention" ? [node] : null;
    const pieces = node.text.split(EVERYONE);
    if (pieces.length === 1) return [node];
    return pieces.flatMap((text, i) => (i === 0 ? [{ text }] : [everyone(), { text }]));
  });
}

function everyone(): HtmlElement {
  const attributes = new Map([
    ["indicator", "@"],
    ["id", "alle"],
  ]);
  return { tag: "mention", attributes, children: [{ text: "@alle" }] };
}

/** Makes plain text of every mention of one id; null when there is none. */
export function unchip(html: string, id: string): string | null {
  return rewritten(html, (node) => {
    const isMention = !isText(node) && node.tag === "mention" && node.attributes.get("id") === id;
    if (isMention) return [{ text: textOf(node) }];
    return isText(node) ? [node] : null;
  });
}

/** Puts other nodes in the place of some; `replace` gives null for an element that is to be looked into. */
function rewritten(html: string, replace: (node: HtmlNode) => HtmlNode[] | null): string | null {
  let isChanged = false;
  const visit = (node: HtmlNode): HtmlNode[] => {
    const nodes = replace(node);
    if (nodes) {
      if (nodes.length !== 1 || nodes[0] !== node) isChanged = true;
      return nodes;
    }
    if (!isText(node)) node.children = node.children.flatMap(visit);
    return [node];
  };
  const tree = readHtml(html).flatMap(visit);
  return isChanged ? writeHtml(tree) : null;
}
