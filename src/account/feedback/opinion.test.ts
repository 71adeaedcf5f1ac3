import { CLIENT_INFO } from "./clientInfo";
import { opinionOf } from "./opinion";

const none = { complete: true, uploadIds: [] };
const written = { text: " Fint! ", uploads: { complete: true, uploadIds: [7, 5] }, memo: "file:///memo" };

test.each([
  ["two characters say nothing", { text: "ok ", uploads: none }, null],
  ["nor do spaces", { text: "   ", uploads: none }, null],
  ["three do", { text: "nej", uploads: none }, { message: "nej", imageUploadIds: [] }],
  ["a picture needs no words", { text: " " }, { message: null, imageUploadIds: [7, 5] }],
  ["all pictures have to be there", { uploads: { complete: false, uploadIds: [7] } }, null],
  ["the memo stays behind", {}, { message: "Fint!", imageUploadIds: [7, 5] }],
])("in writing, %s", (_, changes, sent) => {
  expect(opinionOf("text", { ...written, ...changes })).toEqual(sent);
});

test("the memo goes without the text", () => {
  expect(opinionOf("voice", written)).toEqual({ memo: "file:///memo" });
  expect(opinionOf("voice", { ...written, memo: null })).toBeNull();
});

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
