/*
 * Checks the way between markdown and the field's HTML, and the edits made directly in that HTML.
 * The main rule is that markdown which is shown and saved again comes back character for
 * character, tested on chosen cases and on random ones. HTML that only a field or a paste would
 * produce is tested in one direction, since saving brings it into a simpler form. The last tests
 * cover places in the plain text, mentions of everyone and typed addresses.
 */
import { insertText, plainText, rechipAll, unchip } from "./editHtml";
import { htmlToMarkdown } from "./htmlToMarkdown";
import { linkHref } from "./linkHref";
import { markdownToHtml } from "./markdownToHtml";

/**
 * The id 99 is missing on purpose: a mention of somebody without a known name stays plain text.
 */
const NAMES = new Map([
  ["12", "Ida Berg"],
  ["7", "Rune"],
]);
/**
 * The title is written only for a mention under a short name, which markdown keeps as "@[12|Ida]".
 */
const chip = (id: string, name: string, title = "") =>
  `<mention text="@${name}" indicator="@" id="${id}"${title && ` title="${title}"`}>@${name}</mention>`;

// Whatever wouldn't survive saving is shown as plain paragraphs. "1. a\n2. b\nc" is no list,
// because a list right above a paragraph is saved with an empty line between them. A numbered list
// has to count up from 1, so "2. b" on its own is text too.
it.each<[markdown: string, html: string]>([
  ["1. a\n2. b\nc", "<p>1. a</p><p>2. b</p><p>c</p>"],
  ["1. a\n2. b\n\nc", "<ol><li>a</li><li>b</li></ol><br><p>c</p>"],
  ["1. a\n\n2. b", "<ol><li>a</li></ol><br><p>2. b</p>"],
  ["1. a\n1. b", "<p>1. a</p><p>1. b</p>"],
  ["- a\n1. b\n## c", "<ul><li>a</li></ul><ol><li>b</li></ol><h2>c</h2>"],
  [
    "2. a\n#x\n####### x\n# \n-   ",
    "<p>2. a</p><p>#x</p><p>####### x</p><p>#\u00A0</p><p>-\u00A0\u00A0\u00A0</p>",
  ],
  ["**a** *b* a*b*c", "<p><b>a</b> <i>b</i> a<i>b</i>c</p>"],
  ["**a**\u200B*b*", "<p><b>a</b>\u200B<i>b</i></p>"],
  ["**a *b***", "<p><b>a <i>b</i></b></p>"],
  ["*a **b***", "<p><i>a <b>b</b></i></p>"],
  ["*a **b *c**** d", "<p><i>a <b>b <i>c</i></b></i> d</p>"],
  ["* a* **a ** <ins></ins>", "<p>* a* **a ** &lt;ins&gt;&lt;/ins&gt;</p>"],
  ["<ins>a</ins> [b\\]](https://b.dk)", '<p><u>a</u> <a href="https://b.dk">b]</a></p>'],
  ["[a.dk](https://a.dk) [a](/a) [a](ftp://a)", "<p>[a.dk](https://a.dk) [a](/a) [a](ftp://a)</p>"],
  [
    "Hej @[12] @[12|Ida] @[alle]",
    `<p>Hej ${chip("12", "Ida Berg")} ${chip("12", "Ida", "Ida")} ${chip("alle", "alle")}</p>`,
  ],
  ["x@[12] a.dk/@[12] @[99]", "<p>x@[12] a.dk/@[12] @[99]</p>"],
  ["(@[7])", `<p>(${chip("7", "Rune")})</p>`],
  [" a  b", "<p>\u00A0a\u00A0\u00A0b</p>"],
])("shows %j and saves it unchanged", (markdown, html) => {
  expect(markdownToHtml(markdown, NAMES)).toBe(`<html>${html}</html>`);
  // Reads the expected HTML and not the result above, so each row pins both directions separately.
  expect(htmlToMarkdown(`<html>${html}</html>`).markdown).toBe(markdown);
});

it("takes a row of thousands of stars for a line, and not for marks inside marks", () => {
  const stars = "*".repeat(8000);
  expect(markdownToHtml(stars, NAMES)).toBe(`<html><p>${stars}</p></html>`);
  expect(htmlToMarkdown(markdownToHtml(stars, NAMES)).markdown).toBe(stars);
  // Read to the end of the line for each, these would take minutes.
  const apart = "*a ".repeat(30_000);
  // No star can close a mark here, because a space stands before each one after the first. All
  // 30,000 therefore look for an end in vain, which is the slowest case for a reader that searches
  // ahead.
  expect(htmlToMarkdown(markdownToHtml(apart, NAMES)).markdown).toBe(apart);
});

it("saves every text as it was, however odd its marks are", () => {
  // The bar separates the pieces, so the mention that contains one is added afterwards.
  const pieces = "*|**|***| |  |a|b c|\n|\n\n|- |1. |2. |## |<ins>|</ins>|[|](|)|\\|&amp;|<b>|😀|a.dk|\u200B"
    .split("|")
    .concat("[x](https://a.dk)", "@[12]", "@[12|Ida]", "@[99]");
  // A fixed seed gives the same 3000 texts in every run, so a failure can be repeated.
  let seed = 1;
  const random = (below: number) => {
    seed = (seed * 1103515245 + 12345) % 2147483648;
    // Drops the lowest 16 bits, which repeat soonest in a generator of this kind. The first number
    // is 16838, and 16838 % 9 = 8 makes the first text 9 pieces long.
    return Math.floor(seed / 65536) % below;
  };
  for (let i = 0; i < 3000; i++) {
    const text = Array.from({ length: 1 + random(9) }, () => pieces[random(pieces.length)]).join("");
    expect(htmlToMarkdown(markdownToHtml(text, NAMES)).markdown).toBe(text);
  }
});

// These rows can't be turned around, since several kinds of HTML end in the same markdown. An
// empty item is left out and the numbers close up, a nested list is flattened into its parent's
// numbering, and a link that can't be kept leaves its text.
it.each<[what: string, html: string, markdown: string]>([
  ["two paragraphs", "<html>\n<p>a</p>\n<p>b</p>\n</html>", "a\nb"],
  ["a list above a paragraph", "<ul><li>a</li></ul><p>b</p>", "- a\n\nb"],
  ["an empty item", "<ol><li>a</li><li></li><li>b</li></ol>", "1. a\n2. b"],
  ["a nested list", "<ol><li>a</li><li>b<ul><li>c</li></ul></li></ol>", "1. a\n2. b\n3. c"],
  ["an item of paragraphs", "<ul><li><p>a</p><p>b</p></li></ul>", "- a b"],
  ["line breaks", "<p><br></p><h2>a<br>b</h2>", "\n\n## a b"],
  ["frames", "<blockquote><p>a</p></blockquote><div>b<br>c</div>", "a\nb\nc"],
  ["spaces in a mark", "<p>x<b> a </b>y<strong> </strong></p>", "x **a** y "],
  ["marks side by side", "<p><B>a</B><em>b</em></p>", "**a**\u200B*b*"],
  ["a link without a scheme", '<p><a href="a.dk">a.dk</a> <a href="javascript:x">b</a></p>', "a.dk b"],
  ["an address with brackets", "<a href=https://a.dk/(x)>a</a>", "[a](https://a.dk/%28x%29)"],
  ["a mention behind a word", `<p>x${chip("7", "Rune")}</p>`, "x @[7]"],
  ["a mention without a name", '<p><mention id="7">@</mention></p>', "@"],
  ["entities", "<p>&#248;&#x1F600;&nbsp;&lt;&copy;</p>", "ø😀 <&copy;"],
  [
    "the flag of Wales as the phone writes it",
    "<p>&#127988;&#852071;&#852066;&#852087;&#852076;&#852083;&#852095;</p>",
    "🏴󠁧󠁢󠁷󠁬󠁳󠁿",
  ],
  ["what nobody sees", "<head><title>x</title></head><!-- x --><p>a</p></b><style>x</style>", "a"],
  ["broken tags", "a < b <p>c", "a < b \nc"],
  ["nothing", "<html>\n<br>\n</html>", ""],
])("saves %s", (_, html, markdown) => {
  expect(htmlToMarkdown(html).markdown).toBe(markdown);
});

it("keeps the longest name of everybody mentioned", () => {
  // Written as the phone's view does it: with quotes as they are.
  const quoted = `<mention text="@B "o"" indicator="@" title="B "o"" id="5">@B "o"</mention>`;
  const html = `<p>${chip("12", "Ida", "Ida")} ${chip("12", "Ida Berg")} ${chip("alle", "alle")} ${quoted}</p>`;
  // There is one label for each id, in the order of first mention. "Ida" comes first in the text,
  // but the longer "Ida Berg" replaces it. Numeric ids become numbers, and "alle" stays a string.
  expect(htmlToMarkdown(html)).toEqual({
    markdown: '@[12|Ida] @[12] @[alle] @[5|B "o"]',
    labels: [
      { id: 12, name: "Ida Berg" },
      { id: "alle", name: "alle" },
      { id: 5, name: 'B "o"' },
    ],
  });
});

it("writes into a formatted text where the caret is", () => {
  const html = `<html><p>ab<b>cd</b></p><br><ul><li>${chip("7", "Rune")}</li></ul></html>`;
  // The first line covers the places 0 to 4, the empty line is 5, and the mention runs from 6 to
  // 11.
  expect(plainText(html)).toBe("abcd\n\n@Rune");
  const inserted = (position: number) => htmlToMarkdown(insertText(html, position, "X")).markdown;
  // At 2, between plain and bold, the text stays outside the bold. Place 8 is inside the mention,
  // which can't be split, so X goes behind it, and 99 is cut to the end of the last line. At 6,
  // saving puts a space between X and the mention, since one that touches a word wouldn't be read
  // as a mention.
  expect([0, 2, 3, 5, 6, 8, 99].map(inserted)).toEqual([
    "Xab**cd**\n\n- @[7]",
    "abX**cd**\n\n- @[7]",
    "ab**cXd**\n\n- @[7]",
    "ab**cd**\nX\n- @[7]",
    "ab**cd**\n\n- X @[7]",
    "ab**cd**\n\n- @[7]X",
    "ab**cd**\n\n- @[7]X",
  ]);
  // A document without any line gets a new paragraph.
  expect(insertText("", 0, "X")).toBe("<html><p>X</p></html>");
  // What is written behind a link doesn't belong to it.
  const link = '<p><a href="https://b.dk">b</a></p>';
  expect(htmlToMarkdown(insertText(link, 1, "X")).markdown).toBe("[b](https://b.dk)X");
});

it("turns mentions of everyone into text and back", () => {
  const html = `<html><p>(${chip("alle", "alle")}) mail@alle @allesammen</p></html>`;
  const plain = "<html><p>(@alle) mail@alle @allesammen</p></html>";
  expect(unchip(html, "alle")).toBe(plain);
  expect(rechipAll(plain)).toBe(html);
  // Null stands for nothing to do, so the caller needn't compare the HTML or set it again.
  expect([unchip(plain, "alle"), rechipAll(html)]).toEqual([null, null]);
});

it.each([
  [" kavro.dk/a ", "https://kavro.dk/a"],
  ["ida@kavro.dk", "mailto:ida@kavro.dk"],
  ["HTTP://a", "HTTP://a"],
  ["ftp://a.dk", null],
  ["a b", null],
  ["mailto:", null],
  ["https://", null],
  ["", null],
])("takes %j for the link %s", (typed, link) => {
  expect(linkHref(typed)).toBe(link);
});
