/*
 * Gives decisionOf notifications with complete, missing and malformed parts, and checks which of
 * them count. A separate test sends a notification without a group through makeWhole.
 */
import { makeWhole } from "@/session/api/wholeRecords";
import type { NotificationParams, NotificationRow } from "../records";
import { testNotification } from "../testing/testNotification";
import { decisionOf } from "./decision";

/**
 * The space, the ampersand and the å must all come out percent-encoded in the path.
 */
const group = { id: 71, slug: "haven & gården", name: "Haven" };
/**
 * The params are taken as a plain object so that wrong types can be passed, and fields come last
 * so that a test can replace the group or the post.
 */
const notice = (params: object, fields: Partial<NotificationRow> = {}) =>
  decisionOf(
    testNotification(1, {
      group,
      postId: 7,
      template: { key: "post_rejected", params: params as NotificationParams },
      ...fields,
    }),
  );

test("what is hidden can be seen in its thread, and nothing else", () => {
  const path = "/grupper/haven%20%26%20g%C3%A5rden/opslag/7";
  const hidden = { removal: "hidden" };
  expect(notice(hidden).threadPath).toBe(path);
  // A comment id equal to the post's id adds no anchor; 12 differs from 7 and does.
  expect(notice(hidden, { commentId: 7 }).threadPath).toBe(path);
  expect(notice(hidden, { commentId: 12 }).threadPath).toBe(`${path}#kommentar-12`);
  expect(notice(hidden, { group: null }).threadPath).toBeNull();
  expect(notice(hidden, { postId: null }).threadPath).toBeNull();
  expect(notice({ removal: "deleted" }).threadPath).toBeNull();
});

test("a notification that is of no group has none once its answer is read", () => {
  const answer = testNotification(1);
  makeWhole(answer);
  expect(answer).toEqual(testNotification(1));
});

test("a rule counts only with its number and its title, and what has another form is left out", () => {
  expect(notice({ rulePosition: 2, ruleTitle: "Ingen salg" }).rule).toEqual({
    position: 2,
    title: "Ingen salg",
  });
  expect(notice({ rulePosition: 2, ruleTitle: "" }).rule).toBeNull();
  // The number is a string here, and that alone discards the rule, good title included.
  expect(notice({ rulePosition: "2", ruleTitle: "Ingen salg" }).rule).toBeNull();
  expect(notice({ isComment: "true", removal: "burnt", reviewNote: 3 })).toMatchObject({
    isComment: false,
    removal: null,
    note: null,
  });
});
