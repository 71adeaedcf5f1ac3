import { nextChange } from "./clock";

// Without a zone, an instant is one of the machine's own zone, whichever that is.
const NOW = "2026-03-02T14:05:30";

test.each([
  ["of this minute", "2026-03-02T14:05:10", "2026-03-02T14:07"],
  ["of some minutes", "2026-03-02T13:50:00", "2026-03-02T14:06"],
  ["of some hours", "2026-03-02T09:30:00", "2026-03-02T14:30"],
  ["of some days", "2026-02-27T18:00:00", "2026-03-02T18:00"],
  ["that reads otherwise from midnight on", "2026-03-01T10:00:00", "2026-03-03T00:00"],
  ["yet to come", "2026-03-02T19:00:00", "2026-03-02T19:00"],
  ["that can't be read", "snart", "2026-03-03T00:00"],
])("an instant %s", (_, instant, expected) => {
  expect(new Date(nextChange(instant, Date.parse(NOW)))).toEqual(new Date(expected));
});
