/*
 * Pins the thresholds of spokenAgo, in Danish and against a fixed clock.
 */
import { requestMessages } from "./requestMessages";
import { spokenAgo } from "./spokenAgo";

const DAY = 86_400;

// A negative age is an instant in the future; two hours less one second still rounds down to one.
test.each([
  [-5, "lige nu"],
  [59, "lige nu"],
  [60, "for 1 minut siden"],
  [2 * 3600 - 1, "for 1 time siden"],
  [7 * DAY - 1, "for 6 dage siden"],
  [13 * DAY, "for 1 uge siden"],
])("%d seconds ago", (seconds, said) => {
  const now = Date.parse("2026-10-12T12:00:00Z");
  const instant = new Date(now - seconds * 1000).toISOString();
  expect(spokenAgo(instant, requestMessages.da, now)).toBe(said);
});
