/*
 * Checks what a moderator sees of a report: its heading, text and link, the note about a saved
 * copy, and the line saying who made it. The flags come from the demo group's own answer, and the
 * tests override single fields, so one fixture covers live, removed and copied content. Expected
 * texts are the Danish ones, partly written out and partly read from the messages.
 */
import { createDemo } from "@/demo/createDemo";
import { dataOf } from "@/demo/answers";
import { makeWhole } from "@/session/api/wholeRecords";
import type { Flag, FlagContent, ReportedCopy } from "../../records";
import { flagBody, reporterLabel } from "./flagBody";
import { moderationMessages } from "./moderationMessages";

const t = moderationMessages.da;
const demo = createDemo({ storeShots: false });
/**
 * Takes the first and third flag of the demo's list, a post and a comment, so the order of the
 * demo data matters here. Without data both are undefined, and the expectations fail instead of
 * this line throwing.
 */
const [post, , comment] =
  dataOf<Flag[]>(demo.handle({ method: "GET", path: "/groups/faelleshaven/flags" })) ?? [];
const removed: FlagContent = {
  state: "removed",
  container: { type: "group" },
  removed: { author: null, isComment: true, title: null, bodyHtml: "<p>Væk</p>" },
};
const copy = (because: ReportedCopy["because"]): ReportedCopy => ({
  because,
  title: "Da",
  bodyHtml: "<p>Da</p>",
});
/**
 * Overrides win over the fixture because they are spread last. A missing flag gives undefined,
 * which is not the null that flagBody returns when nothing is left.
 */
const view = (flag: Flag | undefined, fields: Partial<Flag> = {}) =>
  flag && flagBody({ ...flag, ...fields }, t);

test("a report shows what stands there now, and the way to it", () => {
  expect(view(post)).toMatchObject({
    label: "Opslag",
    author: { name: "Kirstine Møller" },
    context: "/grupper/faelleshaven/opslag/3015",
    copyNote: null,
  });
  expect(view(comment, { reportedCopy: null })).toMatchObject({
    label: "Kommentar",
    context: "/grupper/faelleshaven/opslag/3000#kommentar-5001",
  });
  // An event's discussion takes precedence over the post's own path, so the same post now leads to
  // event 7.
  const content = post?.content && { ...post.content, container: { type: "event" as const, eventId: 7 } };
  expect(view(post, { content })).toMatchObject({ context: "/begivenheder/7/diskussion" });
  expect(view(post, { content: removed })).toMatchObject({ label: "Slettet kommentar", context: null });
});

test("what is neither a post nor a comment has been removed, by whatever name", () => {
  // The round trip through JSON makes a deep copy, so makeWhole can change it without touching the
  // shared fixture. It also lets the state "archived" past the type check.
  const answer: Flag = JSON.parse(JSON.stringify({ ...post, content: { ...removed, state: "archived" } }));
  makeWhole(answer);
  expect(view(answer)).toMatchObject({ label: "Slettet kommentar", html: "<p>Væk</p>" });
});

test("a copy stands in for what has changed since or is gone", () => {
  expect(view(comment)).toMatchObject({
    label: "Kommentar",
    blocks: null,
    html: expect.stringContaining("nummer 14"),
    copyNote: `${t.copyEdited(true)} ${t.copyTextOnly}`,
  });
  const gone = view(post, { content: null, reportedCopy: copy("deleted") });
  expect(gone).toMatchObject({ label: "Anmeldt indhold", title: "Da", context: null });
  // The key must be missing, not null: null would mean an anonymous author, while here nobody can
  // tell.
  expect(gone).not.toHaveProperty("author");
  expect(gone?.copyNote).toContain("har slettet opslaget");
  expect(view(post, { content: null, reportedCopy: null })).toBeNull();
});

test("a report says who made it", () => {
  const reportedBy = post?.reportedBy ?? null;
  const said = (fields: Partial<Flag>) =>
    reporterLabel({ isAutomatic: false, reportedBy, ...fields }, t, "Ukendt");
  expect(said({})).toBe("Anmeldt af Henrik Dalsgaard");
  expect(said({ reportedBy: reportedBy && { ...reportedBy, name: " " } })).toBe("Anmeldt af Ukendt");
  expect(said({ reportedBy: null })).toBe("Anmeldt af en slettet bruger");
  expect(said({ isAutomatic: true })).toBe("Automatisk");
});
