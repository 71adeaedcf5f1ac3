/** The HTML that the formatted field gives and takes. */
export type HtmlNode = HtmlText | HtmlElement;

interface HtmlText {
  text: string;
}

export interface HtmlElement {
  /** In lower case. */
  tag: string;
  /** In the order in which they stand, with names in lower case. */
  attributes: Map<string, string>;
  children: HtmlNode[];
}

/**
 * These have no end tag: the reader doesn't wait for one and the writer doesn't write one.
 */
const VOID = new Set(["br", "img", "hr", "input", "meta", "link"]);
const BLOCKS = new Set("p h1 h2 h3 h4 h5 h6 ul ol li blockquote codeblock div pre html body".split(" "));

/**
 * The key alone tells the two apart, so an element must not get a property named "text".
 */
export const isText = (node: HtmlNode): node is HtmlText => "text" in node;
export const isBlock = (node: HtmlElement) => BLOCKS.has(node.tag);
/**
 * trim takes no-break spaces too, so a text of nothing else is blank.
 */
export const isBlank = (node: HtmlNode) => isText(node) && !node.text.trim();

/**
 * This pattern and TAG are sticky: they match only at lastIndex, which pieceAt has to set before
 * each use.
 */
const MENTION = /<mention\b([^>]*)>/y;
const TAG = /<(\/?)([a-z][a-z\d-]*)((?:\s+[^\s=>/]+(?:\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'>]+))?)*)\s*(\/?)>/iy;
const ATTRIBUTE = /([^\s=>/]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+)))?/g;

/** Reads HTML as far as its tags can be matched; what only looks like a tag is text. */
export function readHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: "", attributes: new Map(), children: [] };
  // The elements not yet closed, outermost first; new nodes go into the last one.
  const open = [root];
  let textStart = 0;
  let at = html.indexOf("<");
  const add = (node: HtmlNode) => open.at(-1)?.children.push(node);
  const endText = (end: number) => {
    // Text is decoded only after the tags have been found, so a written "&lt;b&gt;" can't turn
    // into a tag.
    if (end > textStart) add({ text: decoded(html.slice(textStart, end)) });
  };

  while (at !== -1) {
    const next = pieceAt(html, at);
    if (!next) {
      // textStart stays where it is, so this "<" becomes part of the text around it, as in "a <
      // b".
      at = html.indexOf("<", at + 1);
      continue;
    }
    endText(at);
    if (next.element) {
      add(next.element);
      if (next.isOpen) open.push(next.element);
    } else if (next.ends) {
      // An end tag closes the nearest open element of its name and everything opened inside it:
      // with p and b open, "</p>" closes both. One that matches nothing is passed over, and the
      // root at place 0 stays open.
      const place = open.map(({ tag }) => tag).lastIndexOf(next.ends);
      if (place > 0) open.length = place;
    }
    textStart = next.end;
    at = html.indexOf("<", textStart);
  }
  endText(html.length);
  return root.children;
}

/**
 * A comment gives a piece with an end alone, so it is skipped and leaves no node.
 */
interface Piece {
  end: number;
  element?: HtmlElement;
  isOpen?: boolean;
  /** The element that an end tag closes. */
  ends?: string;
}

function pieceAt(html: string, at: number): Piece | null {
  if (html.startsWith("<!--", at)) {
    const end = html.indexOf("-->", at + 4);
    return end === -1 ? null : { end: end + 3 };
  }
  // This has to come before TAG, which would also take a mention but fails on quotes inside a
  // name.
  MENTION.lastIndex = at;
  const mention = MENTION.exec(html);
  if (mention) {
    const element = { tag: "mention", attributes: mentionAttributesIn(mention[1] ?? ""), children: [] };
    return { end: MENTION.lastIndex, element, isOpen: true };
  }
  TAG.lastIndex = at;
  const match = TAG.exec(html);
  if (!match) return null;
  const [, slash, name = "", attributes = "", closed] = match;
  const tag = name.toLowerCase();
  const end = TAG.lastIndex;
  if (slash) return { end, ends: tag };
  const element = { tag, attributes: attributesIn(attributes), children: [] };
  return { end, element, isOpen: !closed && !VOID.has(tag) };
}

function attributesIn(text: string): Map<string, string> {
  const attributes = new Map<string, string>();
  // An attribute without a value gets an empty one, and of two with the same name the last counts.
  for (const [, name = "", double, single, bare] of text.matchAll(ATTRIBUTE)) {
    attributes.set(name.toLowerCase(), decoded(double ?? single ?? bare ?? ""));
  }
  return attributes;
}

/** The field writes names as they are, so that a quote can stand inside one. */
function mentionAttributesIn(text: string): Map<string, string> {
  const attributes = new Map([["indicator", /\sindicator="(.)"/u.exec(text)?.[1] ?? "@"]]);
  // The lookahead refuses an id that goes on: of 17 digits, the first 16 are not taken.
  const id = /\s(?:data-)?id\s*=\s*["']?(\d{1,16}|alle)(?![\w-])/.exec(text)?.[1];
  if (id !== undefined) attributes.set("id", id);
  // The title ends at the first quote that another attribute or the end of the tag follows, so
  // title="a "b" c" gives a "b" c.
  const title = /\s(?:title|data-label)="([^]*?)"(?=\s+[^\s=>/]+\s*=|\s*\/?\s*$)/.exec(text)?.[1];
  if (title !== undefined) attributes.set("title", decoded(title));
  return attributes;
}

const ENTITIES: Record<string, string> = {
  amp: "&",
  lt: "<",
  gt: ">",
  quot: '"',
  apos: "'",
  nbsp: "\u00A0",
};

export function decoded(text: string): string {
  if (!text.includes("&")) return text;
  return text.replace(
    /&(?:#(x?)([\da-f]+)|([a-z]+));/gi,
    (written, x: string, digits: string, name?: string) => {
      if (name) return ENTITIES[name.toLowerCase()] ?? written;
      // The pattern lets letters through without the "x" as well: "&#1f;" gives NaN here, fails
      // the comparison below and stays as written. For the shift, 0xD0067 becomes 0xE0067.
      const code = x ? parseInt(digits, 16) : Number(digits);
      // The phone's view names what some flags are made of one plane too low, where no character stands.
      const meant = code >> 16 === 0xd ? code + 0x10000 : code;
      // fromCodePoint throws above 0x10FFFF, so such a reference is left alone.
      return meant <= 0x10ffff ? String.fromCodePoint(meant) : written;
    },
  );
}

/**
 * The ampersand has to go first, or those of the other replacements would be escaped again. With
 * quotes replaced too, the result fits in a quoted attribute.
 */
export function escaped(text: string): string {
  return text
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;")
    .replaceAll(">", "&gt;")
    .replaceAll('"', "&quot;");
}

/** What an element shows. */
export function textOf(node: HtmlNode): string {
  if (isText(node)) return node.text;
  return node.tag === "br" ? "\n" : node.children.map(textOf).join("");
}

/** Writes a document as the field takes it. */
export function writeHtml(nodes: readonly HtmlNode[]): string {
  // Frames are taken off first, so that the result has a single "html" around it however the nodes
  // were wrapped.
  const blocks = nodes.flatMap(withoutFrame).filter((node) => !isBlank(node));
  return `<html>${blocks.map(nodeHtml).join("")}</html>`;
}

function withoutFrame(node: HtmlNode): HtmlNode[] {
  const isFrame = !isText(node) && (node.tag === "html" || node.tag === "body");
  return isFrame ? node.children.flatMap(withoutFrame) : [node];
}

function nodeHtml(node: HtmlNode): string {
  if (isText(node)) return escaped(node.text);
  const { tag, attributes, children } = node;
  // mentionAttributesIn doesn't keep the "text" attribute, so it is made again from what the
  // mention shows.
  const all = [...(tag === "mention" ? [["text", textOf(node)] as const] : []), ...attributes];
  const start = `<${tag}${all.map(([name, value]) => ` ${name}="${escaped(value)}"`).join("")}>`;
  return VOID.has(tag) ? start : `${start}${children.map(nodeHtml).join("")}</${tag}>`;
}
