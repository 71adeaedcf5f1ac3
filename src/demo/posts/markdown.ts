/*
 * Turns text written in the demo into rich blocks, and derives simple HTML from those same blocks.
 * Lines are parsed first and then grouped into headings, paragraphs and lists; within a line,
 * formatting is resolved before addresses, and addresses before emoji shortcodes. The HTML is a
 * reduction: formatting and list markers are dropped, while mentions, line breaks and words
 * remain.
 */
import type { InlineNode } from "@/compose/text/formatted/inline";
import { markdownLines } from "@/compose/text/formatted/markdownLines";
import type { Post } from "@/posts/records";
import { findFirstUrl } from "@/richText/findLinks";
import type { RichBlock, RichInline } from "@/richText/records";
import { PEOPLE } from "../people";
import { link } from "../richText";

/** The picture of a group's own emoji; null for a shortcode that the group doesn't know. */
type EmojiPicture = (shortcode: string) => string | null;

/** The body of a text written in the demo. */
export function bodyFromMarkdown(
  markdown: string,
  emojiPicture: EmojiPicture,
): Pick<Post, "bodyHtml" | "bodyFormat" | "bodyBlocks"> {
  const bodyBlocks = blocks(markdown, emojiPicture);
  return { bodyHtml: bodyBlocks.map(blockHtml).join(""), bodyFormat: 1, bodyBlocks };
}

/**
 * `Object.entries` gives the ids as strings, so a lookup here needs a string key, not a number.
 */
const NAMES = new Map(Object.entries(PEOPLE).map(([id, { first, last }]) => [id, `${first} ${last}`]));

function blocks(markdown: string, emojiPicture: EmojiPicture): RichBlock[] {
  const written: RichBlock[] = [];
  // What the next line may belong to.
  let open: RichBlock | null = null;
  for (const { kind, prefix, nodes } of markdownLines(markdown.trim(), NAMES)) {
    const content = nodes.flatMap((node) => inline(node, emojiPicture));
    const ordered = kind === "numbered";
    if (kind === "empty") {
      // An empty line closes the block, so the next paragraph or list item starts a new one.
      open = null;
    } else if (kind === "heading") {
      open = { type: "heading", level: prefix.length - 1, content };
      written.push(open);
    } else if (kind === "paragraph") {
      if (open?.type === "paragraph") {
        // The open block already stands in `written`, so it is extended in place and must not be
        // pushed again.
        open.content.push({ type: "break" }, ...content);
        continue;
      }
      open = { type: "paragraph", content };
      written.push(open);
    } else {
      // A change between bullets and numbers starts a new list, even without an empty line between
      // them.
      if (open?.type !== "list" || open.ordered !== ordered) {
        open = { type: "list", ordered, items: [] };
        written.push(open);
      }
      open.items.push([{ type: "paragraph", content }]);
    }
  }
  return written;
}

const MARKS = { bold: "strong", italic: "em", underline: "underline" } as const;

function inline(node: InlineNode, emojiPicture: EmojiPicture): RichInline[] {
  const content = "children" in node ? node.children.flatMap((child) => inline(child, emojiPicture)) : [];
  switch (node.type) {
    case "text":
      return withLinks(node.text, emojiPicture);
    case "mention": {
      const { id, name } = node.chip;
      // `alle` stands for everyone and isn't a number, so it becomes null before `Number` could
      // make it NaN.
      return [{ type: "mention", userId: id === "alle" ? null : Number(id), name }];
    }
    case "link":
      return [{ type: "link", href: node.address, content: [{ type: "text", text: node.label }] }];
    case "span":
      return [{ type: "futureInline", content }];
    default:
      return [{ type: MARKS[node.type], content }];
  }
}

/**
 * Splits at the first address and calls itself on what follows, which gets shorter each time until
 * no address is left. The address itself skips the emoji step, so a piece like `:a:` inside it
 * stays whole.
 */
function withLinks(text: string, emojiPicture: EmojiPicture): RichInline[] {
  const href = findFirstUrl(text);
  if (href === null) return withEmojis(text, emojiPicture);
  const start = text.indexOf(href);
  return [
    ...withEmojis(text.slice(0, start), emojiPicture),
    link(href),
    ...withLinks(text.slice(start + href.length), emojiPicture),
  ];
}

function withEmojis(text: string, emojiPicture: EmojiPicture): RichInline[] {
  // The capturing group keeps the shortcodes in the result: "a :sol: b" gives "a ", ":sol:" and "
  // b", so shortcodes have odd indexes. An unknown one stays as text with its colons.
  return text.split(/(:[\w-]+:)/).flatMap((piece, index): RichInline[] => {
    if (piece === "") return [];
    // Every second piece stands between colons.
    const shortcode = piece.slice(1, -1);
    const url = index % 2 === 1 ? emojiPicture(shortcode) : null;
    return [url === null ? { type: "text", text: piece } : { type: "emoji", url, shortcode }];
  });
}

/** Who is mentioned, and the words: the client draws the blocks. */
function blockHtml(block: RichBlock): string {
  if (block.type === "list") return block.items.flat().map(blockHtml).join("");
  return "content" in block ? `<p>${block.content?.map(inlineHtml).join("") ?? ""}</p>` : "";
}

function inlineHtml(run: RichInline): string {
  if (run.type === "mention") {
    const who = run.userId === null ? "data-mention-all" : `data-user-id="${run.userId}"`;
    return `<a class="mention" ${who}>@${run.name}</a>`;
  }
  if (run.type === "break") return "<br>";
  if ("content" in run) return run.content?.map(inlineHtml).join("") ?? "";
  return run.type === "text" ? run.text.replaceAll("<", "&lt;") : "";
}
