/*
 * Plays the part of the native field against FormattedText: it reports text, caret and HTML by
 * hand, in the orders in which they may come, and checks what the host is told or what the field
 * is to show. Each object remembers what it has heard, so the calls within a test build on each
 * other and can't be reordered. A null result means that nothing has to be passed on.
 */
import { FormattedText } from "./FormattedText";
import { markdownToHtml } from "./markdownToHtml";

const LABELS = [{ id: 12, name: "Ida Berg" }];
/**
 * With labels, the text is taken as markdown as it stands; without them, the constructor would
 * first convert it from plain text and mentions.
 */
const labelled = (text: string) => ({ text, mentions: [], labels: LABELS });
const htmlOf = (markdown: string) => markdownToHtml(markdown, new Map([["12", "Ida Berg"]]));

it("tells the host of changes that count", () => {
  const content = new FormattedText(labelled("Hej @[12]"), false);
  expect(content.firstText).toBe("Hej @Ida Berg");
  // What a field tells of while one only moves about in it.
  for (const html of ["<p>Hej @[12]</p><br><br>", "<p>Hej @[12]<b>\u200B</b></p>"]) {
    // The slice takes off "<html><p>", 9 characters, and "</p></html>", 11, which leaves the bare
    // mention tag. Neither the empty lines at the end nor the bold mark around a zero-width space
    // counts as a change.
    expect(content.htmlChanged(html.replace("@[12]", htmlOf("@[12]").slice(9, -11)))).toBeNull();
  }
  expect(content.htmlChanged(htmlOf("Hej @[12]!"))).toEqual(labelled("Hej @[12]!"));
  // The same HTML again gives null, because the first call has already noted this markdown as
  // sent.
  expect(content.htmlChanged(htmlOf("Hej @[12]!"))).toBeNull();
});

it.each([
  ["- a\r\n- b\r\n\r\nc\td\u00A0e", "<ul><li>a</li><li>b</li></ul><br><p>c d e</p>"],
  ["Hej \n## Plan \n\n", "<p>Hej</p><h2>Plan</h2>"],
  ["*se **her***", "<p><i>se </i><b><i>her</i></b></p>"],
])("doesn't take %j for changed when the field tells it in its own words", (markdown, told) => {
  const content = new FormattedText(labelled(markdown), false);
  expect(content.htmlChanged(told)).toBeNull();
  // A real change must still get through, so that the tolerance above doesn't swallow edits.
  expect(content.htmlChanged(told.replace(/<(p|li)>/, "<$1><b>Nu</b> "))?.text).toContain("**Nu**");
});

it("shows what was pasted as it will be sent, with the caret behind it", () => {
  const content = new FormattedText(labelled("Hej hej"), false);
  content.textChanged("Hej X\uFFFC\ncitat\n hej");
  // The caret is at 12 of 17, so 5 characters stand behind it. The cleaned text has 16 characters,
  // and 16 - 5 = 11 is the new place, right after "citat".
  content.caretMoved("Hej X\uFFFC\ncitat".length);
  const rest = "<s>X</s><img src='a.png'></p><blockquote><p>citat</p></blockquote><p> hej</p>";
  content.htmlChanged(`<p>Hej ${rest}`);
  expect(content.dropUnsendable()).toEqual({
    html: "<html><p>Hej X</p><p>citat</p><p>\u00A0hej</p></html>",
    caret: "Hej X\ncitat".length,
  });
  // The cleaned HTML was taken over by the first call, so a second one finds nothing to drop.
  expect(content.dropUnsendable()).toBeNull();
});

it("writes at the caret of a text with several spaces, which the phone tells in two ways", () => {
  const content = new FormattedText(labelled("a"), false);
  content.textChanged("a  b");
  content.htmlChanged("<p>a&nbsp; b</p>");
  content.caretMoved(1);
  // If the two kinds of space counted as different, the X would go to the end of the text and the
  // caret to 5.
  expect(content.insert("X").caret).toBe(2);
});

it("gives a text back as it was written until somebody changes it", () => {
  const written = "a\r\nb ";
  const content = new FormattedText(labelled(written), false);
  const told = htmlOf("a\nb");
  // Notes the field's own wording, "a\nb", as equal to the given text, which has another line end
  // and a space at the end.
  content.beganWith(told);
  expect(content.htmlChanged(told)).toBeNull();
  expect(content.htmlChanged(htmlOf("a\nbc"))?.text).toBe("a\nbc");
  // Back at the wording it began with, the text is given as it was written, with "\r\n" and the
  // last space.
  expect(content.htmlChanged(told)?.text).toBe(written);
});

it("takes over what a plain field held", () => {
  const mentions = [{ id: 12, name: "Ida", short: true, full: "Ida Berg" }];
  const content = new FormattedText({ text: "Hej @Ida", mentions }, false);
  expect(content.firstText).toBe("Hej @Ida");
  expect(content.htmlChanged(content.firstHtml)).toBeNull();
});

it("writes at the caret, also twice before the field has told of the first", () => {
  const content = new FormattedText(labelled("ab"), false);
  content.caretMoved(1);
  content.insert("X");
  // The first insert has moved the caret from 1 to 2 and updated the stored HTML, so Y lands
  // behind X without any report from the field.
  expect(content.insert("Y")).toEqual({ html: htmlOf("aXYb"), caret: 3 });

  // The field has told of its new text, and not yet of its HTML.
  content.textChanged("aXYb!");
  content.caretMoved(0);
  // Text and HTML disagree here, so the caret's 0 is ignored and Z goes to the end of the HTML
  // that is known.
  expect(content.insert("Z").html).toBe(htmlOf("aXYbZ"));
});

it("shows everyone as text while that is no mention", () => {
  const open = new FormattedText(labelled("Hej @[alle]"), false);
  // Nothing has been turned into text yet, so there is nothing to turn back.
  expect(open.allowEveryone(true)).toBeNull();
  expect(open.allowEveryone(false)).toBe("<html><p>Hej @alle</p></html>");
  expect(open.allowEveryone(false)).toBeNull();
  expect(open.allowEveryone(true)).toBe(htmlOf("Hej @[alle]"));

  const anonymous = new FormattedText(labelled("Hej @[alle]"), true);
  expect(anonymous.firstHtml).toBe("<html><p>Hej @alle</p></html>");
  // Text made of mentions in the constructor isn't noted as such, so allowing everyone later
  // leaves it as text.
  expect([anonymous.allowEveryone(false), anonymous.allowEveryone(true)]).toEqual([null, null]);
});

it("ends a list at the second of two empty items", () => {
  const content = new FormattedText(labelled(""), false);
  content.htmlChanged("<html>\n<ol>\n<li>a</li>\n<li></li>\n</ol>\n</html>");
  expect(content.endList()).toBeNull();
  content.htmlChanged("<html><p>x</p><ol><li>a</li><li></li><li></li><li>b</li></ol></html>");
  // The two empty items become one empty line, and b goes on in a list of its own. In front of
  // that line stands "x\na", 3 characters, and its line end makes the caret 4.
  expect(content.endList()).toEqual({
    html: "<html><p>x</p><ol><li>a</li></ol><br><ol><li>b</li></ol></html>",
    caret: 4,
  });
  content.htmlChanged("<ul><li></li><li></li></ul>");
  expect(content.endList()).toEqual({ html: "<html><br></html>", caret: 0 });
});

it("counts a mention once that the field tells of in pieces", () => {
  const content = new FormattedText(labelled(""), false);
  // Each piece names the whole mention in its attribute but holds only a part of it. The two parts
  // of the first become one, while the complete one at the end is counted separately.
  const piece = (text: string) => `<mention text="@Ida Berg" indicator="@" id="12">${text}</mention>`;
  const html = `<p>Hej ${piece("@Ida ")}<b>${piece("Berg")} og</b> ${piece("@Ida Berg")}</p>`;
  expect(content.htmlChanged(html)?.text).toBe("Hej @[12] **og** @[12]");
});
