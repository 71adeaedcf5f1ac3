/*
 * Turns bodies of blocks into text and compares the whole string, so that blank lines, list
 * markers and line breaks count too. The cases built with JSON.parse hold shapes that the types
 * would refuse, as a server might send them.
 */
import { plainLine, plainText } from "./plainText";
import type { RichBlock, RichInline } from "./records";

const paragraph = (...content: RichInline[]): RichBlock => ({ type: "paragraph", content });
const text = (value: string): RichInline => ({ type: "text", text: value });

// Empty results are dropped before blocks are joined, so the bare paragraph in the quote leaves no
// extra gap. Numbers are start plus index: 2 + 0 and 2 + 1. The inner list is a block of the
// second item, hence the blank line before its bullet.
test.each<[string, RichBlock[] | null, string]>([
  ["nothing", null, ""],
  [
    "inline runs",
    [
      paragraph(
        { type: "strong", content: [text("Hej "), { type: "mention", userId: 2, name: "Ida Vang" }] },
        { type: "break" },
        { type: "link", href: "https://a.example", content: [text("her")] },
        { type: "emoji", url: "/tomat.png", shortcode: "tomat" },
        { type: "code", text: "x" },
      ),
    ],
    "Hej @Ida Vang\nher:tomat:x",
  ],
  [
    "a quote",
    [{ type: "blockquote", blocks: [paragraph(text("Et")), paragraph(), paragraph(text("To"))] }],
    "Et\n\nTo",
  ],
  [
    "a numbered list with a list inside",
    [
      {
        type: "list",
        ordered: true,
        start: 2,
        items: [
          [paragraph(text("Et"))],
          [paragraph(text("To")), { type: "list", ordered: false, items: [[paragraph(text("a"))]] }],
        ],
      },
    ],
    "2. Et\n3. To\n\n• a",
  ],
  [
    "blocks without text, and code",
    [
      { type: "rule" },
      { type: "image", src: "/a.png", alt: "En have" },
      { type: "code", lang: null, text: "a\n b" },
    ],
    "a\n b",
  ],
  ["a list without items", JSON.parse('[{ "type": "list", "ordered": false }]'), ""],
  ["a block that this version doesn't know", [{ type: "futureBlock", content: [text("Nyt")] }], "Nyt"],
  [
    "odd data",
    JSON.parse(
      '[null, { "type": "x", "blocks": {}, "content": [null, { "type": "y", "text": null, "content": [{ "type": "text", "text": "Hej" }] }] }]',
    ),
    "Hej",
  ],
])("%s", (_, blocks, expected) => {
  expect(plainText(blocks)).toBe(expected);
});

// The no-break space counts as white space, so it merges with the blank line after it into one
// space.
test("one line", () => {
  expect(plainLine([paragraph(text(" Et\u00a0 ")), paragraph(text("to\ntre"))])).toBe("Et to tre");
});
