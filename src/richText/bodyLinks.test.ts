/*
 * Checks what is read out of a body: its links, its number of pictures, the video behind a link
 * and the link that gets a card. One nested body serves both the link and the picture counts, and
 * malformed data goes through the same functions to show that they skip it without throwing.
 */
import { blockImages, bodyLinks, previewLink, youtubeId } from "./bodyLinks";
import type { RichBlock, RichInline } from "./records";

const text: RichInline = { type: "text", text: "her" };
const link = (href: string, ...content: RichInline[]): RichInline => ({ type: "link", href, content });
const paragraph = (...content: RichInline[]): RichBlock => ({ type: "paragraph", content });
const image = (href?: string): RichBlock => ({ type: "image", src: "/a.png", alt: "", href });

const BLOCKS: RichBlock[] = [
  image("https://1.dk"),
  paragraph(
    { type: "strong", content: [link("https://2.dk", link("https://3.dk", text))] },
    link("/opslag/5", text),
  ),
  { type: "blockquote", blocks: [image(), paragraph(link("https://1.dk", text))] },
  { type: "list", ordered: false, items: [[paragraph(link("HTTP://4.dk", text))], [image("mailto:a@b.dk")]] },
];

test("the links and pictures of a body", () => {
  // Blocks win over HTML, so 9.dk is missing. The path and the mailto link fail the test for http,
  // and the second 1.dk merges with the first.
  expect(bodyLinks({ bodyBlocks: BLOCKS, bodyHtml: '<a href="https://9.dk">' })).toEqual([
    "https://1.dk",
    "https://2.dk",
    "https://3.dk",
    "HTTP://4.dk",
  ]);
  expect(blockImages(BLOCKS)).toBe(3);
});

test("without blocks the HTML tells, and odd data tells nothing", () => {
  // The mention is left out by its class; the other two are equal and become one, with its
  // ampersand decoded.
  const bodyHtml =
    '<a class="mention" href="https://k.dk/profil/2"><a href="https://a.dk/?b&amp;c"><a href="https://a.dk/?b&amp;c">';
  expect(bodyLinks({ bodyBlocks: null, bodyHtml })).toEqual(["https://a.dk/?b&c"]);
  expect(bodyLinks({})).toEqual([]);
  const odd = JSON.parse(
    '[null, 5, { "type": "list", "items": [null, 3] }, { "type": "x", "content": [{ "type": "link" }] }]',
  );
  expect(bodyLinks({ bodyBlocks: odd })).toEqual([]);
  expect(blockImages(odd)).toBe(0);
});

// An id needs eleven characters, so "kort" fails, and "v=" must follow "?" or "&", so "xv=" does
// too.
test.each([
  ["https://www.youtube.com/watch?list=x&v=aqz-KE-bpKQ&t=3", "aqz-KE-bpKQ"],
  ["HTTP://m.YouTube.com/shorts/aqz-KE-bpKQ?x", "aqz-KE-bpKQ"],
  ["https://youtu.be/aqz-KE-bpKQ", "aqz-KE-bpKQ"],
  ["https://youtu.be/kort", null],
  ["https://youtube.com/watch?xv=aqz-KE-bpKQ", null],
  ["https://notyoutube.com/watch?v=aqz-KE-bpKQ", null],
  [null, null],
])("the video behind %s", (address, expected) => {
  expect(youtubeId(address)).toBe(expected);
});

// The dismissed address equals the first one once case and entity are evened out; d.dk doesn't
// take its place.
test("the first link that isn't a video gets the card, unless it was dismissed", () => {
  const links = ["https://youtu.be/aqz-KE-bpKQ", "https://a.dk/?b&c", "https://d.dk"];
  expect(previewLink(links)).toBe("https://a.dk/?b&c");
  expect(previewLink(links, "https://A.dk/?b&amp;c")).toBeNull();
  expect(previewLink(links.slice(0, 1))).toBeNull();
});
