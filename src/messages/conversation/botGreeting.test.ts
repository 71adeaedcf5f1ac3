/*
 * Pins down which beginnings of a message count as greeting a bot, and which participants can be
 * greeted.
 */
import { groupDmBots, matchAddressedBot } from "./botGreeting";

/**
 * The nameless bot comes first to show that it matches nothing and doesn't stop the search.
 */
const BOTS = [
  { id: 1, name: "" },
  { id: 2, name: " Kavro-bot " },
];

test.each([
  ["  KÆRE   kavro-BOT, hvad så?", "KÆRE   kavro-BOT"],
  ["Kære Kavro-bot", "Kære Kavro-bot"],
  ["Kære Kavro-bots", null],
  ["Kære Kavro-bot2", null],
  ["KæreKavro-bot", null],
  ["Hej Kære Kavro-bot", null],
])("%j greets %j", (text, greeting) => {
  // The length counts from the first character that isn't blank: 4 + 3 + 9 = 16 in the first case.
  const match = matchAddressedBot(text, BOTS);
  expect(match && text.trimStart().slice(0, match.length)).toBe(greeting);
});

test("only a conversation of more than two has bots to greet", () => {
  const avatar = { small: "", medium: "", large: "" };
  const person = (id: number, isBot = false) => ({
    isSelf: id === 1,
    user: { id, name: isBot ? null : "Ida", avatar, isBot },
  });
  expect(groupDmBots([person(1), person(2, true)])).toBeUndefined();
  expect(groupDmBots([person(1), person(2), person(3, true)])).toEqual([{ id: 3, name: "" }]);
});
