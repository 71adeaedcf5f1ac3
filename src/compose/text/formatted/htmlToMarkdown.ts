/*
 * Turns the field's HTML into markdown in which a block, or a part of it between line breaks, is
 * one line. The tree from readHtml goes through LineWriter, which gathers loose inline nodes into
 * a run and writes the run as a paragraph as soon as a block or the end comes. Inline content
 * becomes InlineNodes first and is then written by inlineMarkdown. The writer's map of seen names
 * fills along the way, so the labels can be read only after the blocks are written.
 */
import type { MentionLabel } from "../richField";
import { isBlank, isBlock, isText, readHtml, textOf, type HtmlElement, type HtmlNode } from "./htmlTree";
import type { InlineNode } from "./inline";
import { inlineMarkdown, type SeenNames } from "./inlineMarkdown";

interface MarkdownWithLabels {
  markdown: string;
  /** The names that the markdown mentions by id alone. */
  labels: MentionLabel[];
}

/** What the formatted field holds, as it is stored. */
export function htmlToMarkdown(html: string): MarkdownWithLabels {
  const writer = new LineWriter();
  writer.blocks(readHtml(html));
  return {
    markdown: writer.markdown(),
    labels: [...writer.seen].map(([id, name]) => ({ id: id === "alle" ? id : Number(id), name })),
  };
}

/**
 * These don't count as blocks, so walk meets them among the inline nodes and leaves them out with
 * all their content.
 */
const DROPPED = new Set(["meta", "link", "style", "script", "title", "head"]);
const HEADING = /^h[1-6]$/;

class LineWriter {
  readonly seen: SeenNames = new Map();
  private readonly lines: string[] = [];
  /**
   * Every add sets this anew: it speaks only of the last line written.
   */
  private isAfterItem = false;
  /** What stands between blocks: a paragraph without its tag. */
  private run: HtmlNode[] = [];

  blocks(nodes: readonly HtmlNode[]): void {
    this.walk(nodes);
    // Inline nodes at the end have no block behind them that would write them.
    this.endRun();
  }

  markdown(): string {
    return this.lines.join("\n");
  }

  private walk(nodes: readonly HtmlNode[]): void {
    for (const node of nodes) {
      if (!isText(node) && isBlock(node)) {
        this.endRun();
        this.block(node);
      } else if (this.run.length > 0) {
        // Inside a run, blank text and line breaks stay, since they may part words: "a<br>b" is
        // one run and gives two lines.
        if (isText(node) || !DROPPED.has(node.tag)) this.run.push(node);
      } else if (!isText(node) && node.tag === "br") {
        // With no run open, a break stands for an empty line of its own.
        this.add("");
      } else if (!isBlank(node) && (isText(node) || !DROPPED.has(node.tag))) {
        this.run.push(node);
      }
    }
  }

  private endRun(): void {
    const run = this.run;
    this.run = [];
    // Only blank text goes from the end. A last "br" stays, so "a<br>" gives "a" and an empty
    // line.
    while (run.length > 0 && run.slice(-1).every(isBlank)) run.pop();
    if (run.length > 0) this.paragraphs(run);
  }

  private block(node: HtmlElement): void {
    if (node.tag === "p") {
      this.paragraphs(node.children);
    } else if (HEADING.test(node.tag)) {
      const prefix = `${"#".repeat(Number(node.tag.slice(1)))} `;
      const text = this.oneLine(node.children.map(toInline), prefix);
      // A heading without text leaves an empty line, not bare number signs.
      this.add(text.trim() ? prefix + text : "");
    } else if (node.tag === "ul" || node.tag === "ol") {
      this.list(node);
    } else {
      // Any other block only holds more nodes. Going through blocks writes its last run before
      // what follows it, so the two don't share a line.
      this.blocks(node.children);
    }
  }

  private paragraphs(nodes: readonly HtmlNode[]): void {
    // A "br" has become a line break by now, so one paragraph can give several lines; an empty one
    // gives a single empty line.
    for (const line of inlineMarkdown(nodes.map(toInline), this.seen).split("\n")) {
      // Right below a list, the text would make text of the list as well.
      if (this.isAfterItem && line !== "") this.add("");
      this.add(line);
    }
  }

  private list(node: HtmlElement): void {
    let number = 1;
    // Inner lists are flattened and take the outer list's marker: "a" with "b" inside it, then
    // "c", gives 1, 2, 3. An item without text is skipped and uses up no number, because
    // markdownLines takes a numbered line for an item only when its number is the next one.
    for (const item of listItems(node)) {
      const prefix = node.tag === "ul" ? "- " : `${number}. `;
      const text = this.oneLine(item, prefix);
      if (!text.trim()) continue;
      this.add(prefix + text, true);
      number++;
    }
  }

  private oneLine(nodes: readonly InlineNode[], prefix: string): string {
    // An item or a heading must fit on one line, so a break and the white space around it become
    // one space: "a \n  b" gives "a b".
    return inlineMarkdown(nodes, this.seen, prefix).replace(/[^\S\n]*\n\s*/g, " ");
  }

  private add(line: string, isItem = false): void {
    this.lines.push(line);
    this.isAfterItem = isItem;
  }
}

/** The items of a list, with those of the lists inside them. */
function listItems(list: HtmlElement): InlineNode[][] {
  return list.children.flatMap((node) => {
    if (isText(node) || node.tag !== "li") return [];
    const own: InlineNode[] = [];
    const nested: InlineNode[][] = [];
    for (const child of node.children) {
      if (isText(child) || !isBlock(child)) {
        own.push(toInline(child));
      } else if (child.tag === "ul" || child.tag === "ol") {
        nested.push(...listItems(child));
      } else {
        // Two paragraphs in one item are parted by a break, which oneLine turns into a space.
        if (own.length > 0) own.push({ type: "text", text: "\n" });
        own.push(...child.children.map(toInline));
      }
    }
    return [own, ...nested];
  });
}

const MARKS: Partial<Record<string, "bold" | "italic" | "underline">> = {
  b: "bold",
  strong: "bold",
  i: "italic",
  em: "italic",
  u: "underline",
  ins: "underline",
};

function toInline(node: HtmlNode): InlineNode {
  if (isText(node)) return { type: "text", text: node.text };
  switch (node.tag) {
    case "br":
      return { type: "text", text: "\n" };
    case "img":
      return { type: "text", text: "" };
    case "a":
      // The label is flat text, so marks inside a link are lost. Without an address,
      // inlineMarkdown writes the label alone.
      return { type: "link", address: node.attributes.get("href") ?? "", label: textOf(node) };
    case "mention":
      return mentionNode(node);
    default:
      // A tag without a mark becomes a "span", which keeps its content and adds nothing.
      return { type: MARKS[node.tag] ?? "span", children: node.children.map(toInline) };
  }
}

function mentionNode(node: HtmlElement): InlineNode {
  const text = textOf(node);
  const name = text.replace(/^@/, "");
  const id = node.attributes.get("id");
  const label = node.attributes.get("title");
  // Without a name or a usable id there is nothing to refer to, and what the mention shows stays
  // as text.
  if (!name || id === undefined) return { type: "text", text };
  return { type: "mention", chip: { id, name, ...(label !== undefined && { label }) } };
}
