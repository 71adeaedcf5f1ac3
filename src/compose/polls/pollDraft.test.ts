/*
 * Checks the rules of a poll draft as plain functions: when it may be added, what is sent to the
 * server, and how closing days are counted. The current time is passed in, so the results don't
 * depend on when the tests run.
 */
import {
  advancedIssue,
  canAdd,
  closeAtOf,
  dayOffsetOf,
  emptyPoll,
  hasDuplicates,
  pollToInput,
} from "./pollDraft";

const NOW = Date.UTC(2026, 4, 1, 10);
/**
 * Trimming leaves two answers of the three rows, just enough to be added.
 */
const poll = { ...emptyPoll(), question: " Hvornår? ", options: ["Lørdag", "", " Søndag "] };

test("a poll needs a question, two different answers, and a time to close that is still to come", () => {
  expect(canAdd(poll, NOW)).toBe(true);
  expect(canAdd(emptyPoll(), NOW)).toBe(false);
  expect(canAdd({ ...poll, question: " " }, NOW)).toBe(false);
  expect(canAdd({ ...poll, options: ["Lørdag", " "] }, NOW)).toBe(false);
  expect(hasDuplicates({ ...poll, options: ["Lørdag", " Lørdag"] })).toBe(true);
  expect(hasDuplicates({ ...poll, options: ["Lørdag", "lørdag", "", ""] })).toBe(false);
  expect(canAdd({ ...poll, results: "on_close" }, NOW)).toBe(false);
  expect(advancedIssue("on_close", null, NOW)).toBe("closeAtRequired");
  // Closing at this very moment counts as past; a millisecond later doesn't.
  expect(advancedIssue("always", NOW, NOW)).toBe("closeAtPast");
  expect(advancedIssue("on_close", NOW + 1, NOW)).toBeNull();
});

test("the server gets what is filled in, and an instant", () => {
  expect(pollToInput({ ...poll, anonymous: true, multiple: true, closeAt: NOW })).toEqual({
    name: "Hvornår?",
    type: "multiple",
    votersVisible: false,
    results: "always",
    closeAt: "2026-05-01T10:00:00.000Z",
    options: ["Lørdag", "Søndag"],
  });
});

test("days are counted by the calendar, also across a change of the clocks", () => {
  // Where the clocks go forward on 29 March 2026, the midnights of 27 and 30 March are 71 hours
  // apart: 2.96 days, rounded to 3.
  const today = new Date(2026, 2, 27, 23, 50);
  for (const offset of [0, 1, 2, 3, 29]) {
    const closeAt = closeAtOf(today, offset, 0, 15);
    expect(dayOffsetOf(today, closeAt)).toBe(offset);
    expect(new Date(closeAt).getMinutes()).toBe(15);
  }
});
