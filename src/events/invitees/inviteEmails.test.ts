/*
 * Checks how a pasted text becomes an invitation list: which pieces count as addresses, how faults
 * and repeats are reported by line, how many people fit, and what a new list adds and removes.
 * Most cases go through `parseInviteEmails`, whose result also feeds `inviteListProblem`. One
 * group of cases guards the reading time, since the text is meant to be read in a single sweep.
 */
import { diffInvitees, inviteListProblem, MAX_INVITEES, parseInviteEmails } from "./inviteEmails";

const address = (n: number) => `ida${n}@kavro.example`;
/**
 * Numbered from 0, so that no address repeats and ends up among the duplicates: `many(3)` gives
 * ida0, ida1 and ida2.
 */
const many = (count: number) => Array.from({ length: count }, (_, n) => address(n));

test.each<[string, string, string[]]>([
  ["nothing", " \n\r\n", []],
  ["every separator", "a@x.dk,b@x.dk; c@x.dk\td@x.dk\r\ne@x.dk", ["a", "b", "c", "d", "e"]],
  ["names with addresses", `Ida Berg <A@X.dk>, "Berg, Bo; far" <b@x.dk> Per <c@x.dk>`, ["a", "b", "c"]],
  ["a whole entry in quotes", `"Ida Berg <a@x.dk>","Bo <b@x.dk>"`, ["a", "b"]],
  ["a quote that never ends", `"Ida <a@x.dk>, 'b@x.dk'`, ["a", "b"]],
  ["an address before a name counts as a part of it", "a@x.dk Bo <b@x.dk>", ["b"]],
  ["a separator keeps both", "a@x.dk, Bo <b@x.dk>", ["a", "b"]],
  ["brackets with room in them", "< a@x.dk >; <<b@x.dk>>", ["a", "b"]],
])("%s", (_, text, owners) => {
  // The empty lists matter as much as the addresses: a piece of a name left behind would turn up
  // in `invalid`.
  expect(parseInviteEmails(text)).toEqual({
    valid: owners.map((owner) => `${owner}@x.dk`),
    invalid: [],
    duplicates: [],
  });
});

test("an address is told from what only looks like one", () => {
  const good = ["o'neil@x.dk", "a+b@x-y.co.uk", "_a.b-c_@1.dk"];
  const bad = [
    "a@x",
    "a@x.d",
    ".a@x.dk",
    "a.@x.dk",
    "a..b@x.dk",
    "søren@x.dk",
    "a@-x.dk",
    "a@b@x.dk",
    "a@x.dk.",
    "@x.dk",
    "Ida",
  ];
  // One entry a line, so each bad one comes back as a group of its own, in the order given.
  const { valid, invalid } = parseInviteEmails([...good, ...bad].join("\n"));
  expect(valid).toEqual(good);
  expect(invalid.map(({ entries }) => entries)).toEqual(bad.map((entry) => [entry]));
});

test("faults are named line by line, as they were written", () => {
  const text = 'Ida <Ida@X.dk>; bo@x.dk, bo@x.dk\r\n<Per>  "Åse"\r\n\r\nIDA@x.dk';
  expect(parseInviteEmails(text)).toEqual({
    valid: ["ida@x.dk", "bo@x.dk"],
    invalid: [{ line: 2, entries: ["Per", "Åse"] }],
    duplicates: [
      { email: "bo@x.dk", line: 1, firstLine: 1 },
      { email: "ida@x.dk", line: 4, firstLine: 1 },
    ],
  });
});

test("5,000 people can be invited, and not one more", () => {
  const problem = (text: string) => inviteListProblem(parseInviteEmails(text));
  expect(problem(many(MAX_INVITEES).join("\n"))).toBeNull();
  expect(problem(many(MAX_INVITEES + 1).join("\n"))).toBe("tooMany");
  // This list has both faults, 5,001 addresses and a name without one; the unreadable entry is
  // reported first.
  expect(problem([...many(MAX_INVITEES + 1), "Ida"].join("\n"))).toBe("invalid");
});

test.each([
  ["addresses on one line", many(MAX_INVITEES).join(" ")],
  ["names without addresses", "Ida Berg ".repeat(40_000)],
  ["open brackets and quotes", `<"a'`.repeat(40_000)],
  ["quotes inside a word", `a${"'".repeat(100_000)}b`],
])("a long text of %s is read at once", (_, text) => {
  const before = performance.now();
  parseInviteEmails(text);
  // By far: a pattern that begins anew at each character takes half a minute.
  expect(performance.now() - before).toBeLessThan(1000);
});

test("what a new list adds and removes", () => {
  expect(diffInvitees([["a", "b", "c"]], ["d", "c", "a"])).toEqual({ added: ["d"], removed: ["b"] });
  // The second one was sent, and may have arrived.
  expect(diffInvitees([["a"], ["a", "x"]], ["a"])).toEqual({ added: [], removed: ["x"] });
  // An address counts as added unless every known list has it. Here "x" is missing from the first,
  // so it is still new although the second holds it.
  expect(diffInvitees([["a"], ["a", "x"]], ["a", "x"])).toEqual({ added: ["x"], removed: [] });
});
