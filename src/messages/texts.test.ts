/*
 * Pins the words that the user reads: a message as plain text, the greeting to a bot, conversation
 * titles and system lines, and which texts are drawn as large emoji. The tables hold the edge
 * cases, such as people without a name.
 */
import { isJumboEmoji } from "./conversation/bubble/isJumboEmoji";
import { botGreeting, messageText } from "./messageText";
import { conversationTitle, systemLine } from "./names";
import type { Conversation } from "./records";

// Escapes are undone once, so the last row keeps its inner one. Names that aren't known and
// numbers past the last code point, 10FFFF, stay as written.
test.each([
  ["<p>Hej<br>du</p><p></p><p></p><p>x</p>", "Hej\ndu\n\nx"],
  ["&#x1F600; &hellip; &#zz; &#x110000; &nbsp;&#39;", "😀 &hellip; &#zz; &#x110000;  '"],
  ['Se <img src="a.png" alt=":smile:"> her', "Se :smile: her"],
  ["<p>Skriv &lt;b&gt; og &amp;lt;</p>", "Skriv <b> og &lt;"],
])("%s", (bodyHtml, text) => expect(messageText({ bodyHtml, bodyMarkdown: "andet" })).toBe(text));

// The class counts among others, but not as the start of a longer one.
test("the words to a bot are found among other markup", () => {
  const body = '<p><span class="x kavro-bot-address">Hej Madbot!</span> Hvad nu?</p>';
  expect(botGreeting(body)).toBe("Hej Madbot!");
  expect(botGreeting('<span class="kavro-bot-address-book">Hej</span>')).toBeNull();
});

// Three emoji are still large and four are not. A flag, a letter beside the emoji or an empty text
// rules it out.
test.each([
  ["👍 👍 👍", true],
  ["👍👍👍👍", false],
  ["👩‍🌾🏽 ❤️", true],
  ["👍 a", false],
  ["🇩🇰", false],
  ["", false],
])("%j is drawn large: %s", (text, large) => expect(isJumboEmoji(text)).toBe(large));

const user = (id: number, name: string | null) => ({
  id,
  name,
  avatar: { small: "", medium: "", large: "" },
  isBot: false,
});
const people = (...names: (string | null)[]) =>
  names.map((name, index) => ({ user: user(index + 2, name), isSelf: false }));

// One person stands with the full name, several with their first names, and five as three and a
// count of the rest.
test.each<[Partial<Conversation>, string]>([
  [{ name: "Udvalget", participants: people("Amina Said") }, "Udvalget"],
  [{ participants: people("Amina Said") }, "Amina Said"],
  [{ participants: people("Amina Said", "Jonas Bro", null) }, "Amina, Jonas, Ukendt"],
  [{ participants: people("Amina Said", "Jonas Bro", "Bo B", "Ida", "Per") }, "Amina, Jonas, Bo +2"],
  [{ participants: [], formerParticipants: people("Jonas Bro") }, "Jonas Bro"],
  [{ participants: [], deletedParticipantCount: 1 }, "Slettet bruger"],
  [{ participants: [] }, "Kun dig"],
  [{ isSelfConversation: true, participants: [{ user: user(1, "Maja"), isSelf: true }] }, "Maja (dig)"],
])("%j is titled by its name or its people", (fields, title) => {
  const conversation = { name: null, isSelfConversation: false, ...fields } as Conversation;
  expect(conversationTitle(conversation, "da")).toBe(title);
});

test("a system line names who did what", () => {
  // An empty new name reads as removed, an unknown code as a general update, and a blank author as
  // unknown.
  const line = (actionCode: string, actionText: string | null = null, name = "Amina") =>
    systemLine({ author: user(2, name), actionCode, actionText }, "da");
  expect(line("renamed_conversation", "Haven")).toBe('Amina ændrede samtalens navn til "Haven"');
  expect(line("renamed_conversation", "")).toBe("Amina fjernede samtalens navn");
  expect(line("something_new", null, "  ")).toBe("Ukendt opdaterede samtalen");
});
