/*
 * Checks how rows are split at midnight and which part of a notification's text is bold. Both
 * tables write the result in short form: titles and row ids for the sections, and an asterisk
 * before each bold run.
 */
import { testNotification } from "../testing/testNotification";
import { actorRuns } from "./actorRuns";
import { sectioned } from "./sectioned";

/**
 * Months count from 0, so this is 2 March in the local time zone. `at` builds its times in the
 * same zone, which makes the cases hold wherever they run.
 */
const midnight = new Date(2026, 2, 2).getTime();
const at = (day: number, hour: number) => new Date(2026, 2, day, hour).toISOString();
const titles = { today: "I dag", earlier: "Tidligere" };

// `at(2, 0)` is midnight itself and belongs to today. With nothing of today there is no title at
// all, not even the earlier one.
test.each([
  ["only of today", [at(2, 8), at(2, 0)], ["I dag", 1, 2]],
  ["only from before midnight", [at(1, 23)], [1]],
  ["of both", [at(2, 0), at(1, 23)], ["I dag", 1, "Tidligere", 2]],
  ["none", [], []],
])("notifications %s", (_, times, expected) => {
  const rows = times.map((createdAt, index) => testNotification(index + 1, { createdAt }));
  expect(sectioned(rows, midnight, titles).map(({ title, row }) => title ?? row.id)).toEqual(expected);
});

test.each([
  ["Amina Saids opslag", "Amina Said", ["*Amina Saids", " opslag"]],
  ["Amina, Jonas og 2 andre", "Amina", ["*Amina", ", Jonas og 2 andre"]],
  ["Amina", "Amina", ["*Amina"]],
  ["Din video er klar", "Amina", ["Din video er klar"]],
  ["Din video er klar", undefined, ["Din video er klar"]],
])("%s: the name %s is bold", (text, actorName, expected) => {
  const runs = actorRuns({ text, template: { key: "reply", params: { actorName } } });
  expect(runs.map((run) => (run.bold ? `*${run.text}` : run.text))).toEqual(expected);
});
