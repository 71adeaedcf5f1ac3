/*
 * Checks the two decisions behind leaving a form: which navigation actions are a single step back,
 * and what the form answers to an attempt.
 */
import { answerLeave } from "./answerLeave";
import { isOneStepBack } from "./isOneStepBack";

// A pop without a count is one step. `POP_TO_TOP` never is, however few screens it would close.
it.each([
  [{ type: "GO_BACK" }, true],
  [{ type: "POP" }, true],
  [{ type: "POP", payload: { count: 1 } }, true],
  [{ type: "POP", payload: { count: 2 } }, false],
  [{ type: "POP_TO_TOP" }, false],
  [{ type: "NAVIGATE", payload: { name: "feed" } }, false],
])("%j is one step back: %s", (action, expected) => {
  expect(isOneStepBack(action)).toBe(expected);
});

/**
 * Each row below changes only what it needs. The row that is both saving and dirty shows that the
 * save is looked at before the changes.
 */
const clean = { oneStepBack: true, hasSteps: false, saving: false, dirty: false };

it.each([
  ["leaves a clean form", clean, "leave"],
  ["asks before changes are lost", { ...clean, dirty: true }, "ask"],
  ["waits for a save to end", { ...clean, saving: true, dirty: true }, "hold"],
  ["goes a step back in a form with steps", { ...clean, hasSteps: true, dirty: true }, "stepBack"],
  ["ignores a step back while such a form saves", { ...clean, hasSteps: true, saving: true }, "ignore"],
  [
    "leaves a form with steps by two steps at once",
    { ...clean, hasSteps: true, oneStepBack: false },
    "leave",
  ],
])("%s", (_name, attempt, answer) => {
  expect(answerLeave(attempt)).toBe(answer);
});
