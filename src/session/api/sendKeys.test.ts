/*
 * Checks with counted keys that only the last content is remembered: going back to an earlier one
 * gives "key 3".
 */
import { createSendKeys } from "./sendKeys";

test("the same content keeps its key, and any change gives it a new one", () => {
  let made = 0;
  const keyOf = createSendKeys(() => `key ${++made}`);
  expect(keyOf({ text: "Hej" })).toBe("key 1");
  expect(keyOf({ text: "Hej" })).toBe("key 1");
  expect(keyOf({ text: "Hej", to: 2 })).toBe("key 2");
  expect(keyOf({ text: "Hej" })).toBe("key 3");
});
