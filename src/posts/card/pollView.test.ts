/*
 * Checks the pure functions behind a poll: what `pollView` shows and allows, how `withOption`
 * changes a selection, how shares are rounded, and how `pollFacts` words its line. The cases start
 * from one sample poll and override the fields that matter to them. The expected lines are Danish,
 * since `postMessages.da` is passed in.
 */
import { postMessages } from "@/posts/postMessages";
import type { Poll } from "@/posts/records";
import { optionPercent, pollFacts, pollView, withOption } from "./pollView";

const option = (digest: string, voteCount: number | null) => ({ digest, html: digest, voteCount });
/**
 * By default an open poll for one answer, with 2 + 1 = 3 votes, that the reader may vote in and
 * has not answered.
 */
const poll = (fields: Partial<Poll> = {}): Poll => ({
  id: 1,
  name: "Hvornår?",
  type: "regular",
  status: "open",
  closeAt: null,
  results: "always",
  chartType: "bar",
  votersVisible: false,
  min: null,
  max: null,
  voterCount: 3,
  options: [option("a", 2), option("b", 1)],
  myVotes: [],
  can: { vote: true },
  ...fields,
});
/**
 * `as const` keeps the literal type "multiple", which a spread into `Partial<Poll>` needs; a plain
 * `string` would not fit.
 */
const several = { type: "multiple" } as const;

test("an answered poll shows its numbers, and offers only what can still be done", () => {
  const voted = poll({ myVotes: ["a"] });
  expect(pollView(voted, null, false)).toMatchObject({
    numbers: true,
    marked: ["a"],
    canRemove: true,
    canChange: false,
  });
  // The third argument means that a request is under way: it locks the poll, so the answer cannot
  // be removed meanwhile.
  expect(pollView(voted, null, true)).toMatchObject({ locked: true, canRemove: false });
  expect(pollView(poll({ ...several, myVotes: ["a"] }), null, false).canChange).toBe(true);
  expect(pollView(poll({ myVotes: ["a"], status: "closed" }), null, false)).toMatchObject({
    numbers: true,
    canRemove: false,
  });
  // The server withholds the numbers: the answer is marked, and stays.
  const withheld = poll({ myVotes: ["a"], voterCount: null, results: "on_vote" });
  expect(pollView(withheld, null, false)).toMatchObject({ numbers: false, locked: true, marked: ["a"] });
});

test("several answers are collected up to the most, and sent from the fewest on", () => {
  const choosing = poll({ ...several, min: 2, max: 2 });
  expect(withOption(choosing, ["a"], "b")).toEqual(["a", "b"]);
  // Null, not an unchanged list, tells the caller that the press was refused. Taking an option
  // away, as in the next case, works even when the selection is full.
  expect(withOption(choosing, ["a", "b"], "c")).toBeNull();
  expect(withOption(choosing, ["a", "b"], "a")).toEqual(["b"]);
  expect(pollView(choosing, ["a"], false).canSend).toBe(false);
  expect(pollView(choosing, ["a", "b"], false)).toMatchObject({ canSend: true, needsButton: true });
  // Without a `min`, one answer is enough to send.
  expect(pollView(poll(several), ["a"], false).canSend).toBe(true);
  // A changed answer is chosen anew, without the numbers.
  expect(pollView(poll({ ...several, myVotes: ["a"] }), ["b"], false)).toMatchObject({
    numbers: false,
    marked: ["b"],
    needsButton: true,
  });
});

// 2 of 3 is 66.7 and rounds to 67; 1 of 3 gives 33. With no voters the result is 0 before any
// division takes place, and a null `voteCount` counts as none.
test("shares are whole percentages, also of no votes", () => {
  const { options } = poll();
  expect(options.map((each) => optionPercent(each, poll()))).toEqual([67, 33]);
  expect(optionPercent(option("a", null), poll({ voterCount: 0 }))).toBe(0);
});

// Withheld numbers replace the vote count with the reason. Under `on_close` that reason already
// holds the closing time, so no separate closing note follows, whereas `on_vote` gets one. An
// undefined `voterCount` is treated like null.
test.each([
  [poll({ voterCount: 1 }), "1 stemme"],
  [poll({ ...several, votersVisible: true }), "3 stemmer · Vælg flere · Alle kan se, hvem der har stemt"],
  [poll({ status: "closed", closeAt: "2024-02-05T18:30:00Z" }), "3 stemmer · Afstemningen er lukket"],
  [poll({ closeAt: "2024-02-05T18:30:00Z" }), "3 stemmer · Lukker i dag"],
  [
    poll({ voterCount: null, results: "on_close", closeAt: "2024-02-05T18:30:00Z" }),
    "Resultatet vises, når afstemningen lukker i dag",
  ],
  [poll({ voterCount: null, results: "on_close" }), "Resultatet vises, når afstemningen lukker"],
  [
    poll({ voterCount: undefined, results: "on_vote", closeAt: "2024-02-05T18:30:00Z" }),
    "Resultatet vises, når du har stemt · Lukker i dag",
  ],
  [poll({ voterCount: null, results: "staff_only" }), "Resultatet er kun for administratorer"],
])("the facts of a poll %#", (shown, facts) => {
  // `pollFacts` takes the closing time as finished text, so a fixed "i dag" keeps the cases
  // independent of the clock.
  const closing = shown.closeAt === null ? null : "i dag";
  expect(pollFacts(shown, pollView(shown, null, false), false, closing, postMessages.da)).toBe(facts);
});
