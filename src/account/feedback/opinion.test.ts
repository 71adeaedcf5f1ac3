/*
 * Tests what the feedback form would send in each mode, which pictures a refusal points to, and
 * which descriptions of the app fit the pattern. The cases are plain calls, without a server or a
 * screen. Those about the form start from one that is filled in and replace only what is at issue.
 */
import { CLIENT_INFO } from "./clientInfo";
import { opinionOf, picturesRefused } from "./opinion";

const none = { uploading: false, uploadIds: [] };
/**
 * The ids don't run in order, so a place can't be mistaken for an id: place 1 is upload 5.
 */
const written = { text: " Fint! ", uploads: { uploading: false, uploadIds: [7, 5] }, memo: "file:///memo" };

test.each([
  ["two characters say nothing", { text: "ok ", uploads: none }, null],
  ["nor do spaces", { text: "   ", uploads: none }, null],
  ["three do", { text: "nej", uploads: none }, { message: "nej", imageUploadIds: [] }],
  ["a picture needs no words", { text: " " }, { message: null, imageUploadIds: [7, 5] }],
  ["no picture may still be on its way", { uploads: { uploading: true, uploadIds: [7] } }, null],
  ["the memo stays behind", {}, { message: "Fint!", imageUploadIds: [7, 5] }],
])("in writing, %s", (_, changes, sent) => {
  // Changes replace whole fields, so a case that names only `text` keeps both pictures and the
  // memo.
  expect(opinionOf("text", { ...written, ...changes })).toEqual(sent);
});

test("the memo goes without the text", () => {
  expect(opinionOf("voice", written)).toEqual({ memo: "file:///memo" });
  expect(opinionOf("voice", { ...written, memo: null })).toBeNull();
});

// The place comes as the string "1" and still has to match the index 1. A path that ends with the
// list's own name matches no place, so both pictures are meant.
test.each([
  ["one by its place", [{ path: ["imageUploadIds", "1"] }], [5]],
  ["the list", [{ path: ["imageUploadIds"] }], [7, 5]],
  ["nothing", null, [7, 5]],
])("a refusal that names %s means these pictures", (_, fields, refused) => {
  expect(picturesRefused({ error: { code: "attachmentNotOwned", fields } }, [7, 5])).toEqual(refused);
});

// 200 and 201 characters are the two sides of the length limit. The comma and the question mark
// fail because the pattern doesn't allow them.
test.each([
  ["Android API 35 · app 1.0.0 (16) · 4f2a9c1e", true],
  ["å".repeat(200), true],
  ["å".repeat(201), false],
  ["Android API 35, app 1.0.0", false],
  ["Android API 0 · app 1.0.0 (?)", false],
  ["", false],
])("the server takes %j as the app's description: %s", (line, taken) => {
  expect(CLIENT_INFO.test(line)).toBe(taken);
});
