import { COMMENT } from "@/posts/commentBox/commentOn";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import { getDraft } from "@/session/drafts";
import { newDraft } from "../attachments/draftAttachment";
import { Writing } from "./Writing";
import { writingsOf } from "./writingsOf";

const file = (name: string) => {
  const kind = { isImage: false, isVideo: false, duration: null };
  return { ...newDraft({ uri: `file:///${name}`, name, type: "text/plain" }, kind), uploadId: 7 };
};
const names = ({ files }: Pick<Writing<object>, "files">) =>
  files.state.get().drafts.map(({ name, uploadId }) => [name, uploadId]);
/** What the next start of the app finds. */
const restarted = () => new Writing(COMMENT, 100);
const later = () => {
  let end = { arrive: () => {}, fail: () => {} };
  const answer = new Promise<string>((resolve, reject) => {
    end = { arrive: () => resolve("svar"), fail: () => reject(new Error("nej")) };
  });
  return { ...end, deliver: () => answer };
};

beforeEach(() => {
  forgetEverything();
  setOwner(1);
});

/** An anonymous answer with a file. */
function written() {
  const writing = new Writing(COMMENT, 100);
  writing.change({ text: "Hej", isAnonymous: true, answers: 5 });
  writing.files.replace([file("a.txt")]);
  return writing;
}

test("a failed send gives back all that was written, also to the next start of the app", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  // The next one can begin, and whoever closes the app now finds both.
  expect(writing.state.get().content).toMatchObject({ text: "", answers: null, isAnonymous: true });
  expect(restarted().state.get().content).toMatchObject({ text: "Hej", answers: 5, isAnonymous: true });

  fail();
  expect(await sending).toMatchObject({ isBack: true });
  for (const one of [writing, restarted()]) {
    expect(one.state.get().content).toMatchObject({ text: "Hej", answers: 5, isAnonymous: true });
    expect(names(one)).toEqual([["a.txt", 7]]);
  }
});

test("what has arrived leaves only what was written since", async () => {
  const writing = written();
  const { deliver, arrive } = later();
  const sending = writing.send(deliver);
  writing.change({ text: "Og så" });
  writing.files.replace([file("b.txt")]);
  arrive();
  expect(await sending).toMatchObject({ sent: "svar" });
  for (const one of [writing, restarted()]) {
    expect([one.state.get().content.text, names(one)]).toEqual(["Og så", [["b.txt", 7]]]);
  }
});

test("what failed stands before what was begun since, but never before words for somebody else", async () => {
  const [same, other] = [written(), written()];
  const sends = [later(), later()] as const;
  const endings = [same.send(sends[0].deliver), other.send(sends[1].deliver)];
  same.change({ text: "Og så", answers: 5, isAnonymous: false });
  other.change({ text: "Hej Bo", answers: 6 });
  for (const { fail } of sends) fail();
  expect(await Promise.all(endings)).toMatchObject([{ isBack: true }, { isBack: false }]);
  expect(same.state.get().content).toMatchObject({ text: "Hej\n\nOg så", isAnonymous: true });
  expect(other.state.get().content).toMatchObject({ text: "Hej Bo", answers: 6 });

  // Another try of it leaves alone what is being written.
  await other.send(async () => "svar", { content: same.state.get().content, files: [] });
  expect(other.state.get().content.text).toBe("Hej Bo");
});

test("a form that stays until the server has it is empty for the next one, and full until it has closed", async () => {
  const postIn = writingsOf({ empty: {}, tests: {}, stays: true });
  const writing = postIn("post:have");
  expect(postIn("post:have")).toBe(writing);
  writing.change({ text: "Hej" });
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  expect(writing.state.get()).toMatchObject({ content: { text: "Hej" }, isSending: true });
  fail();
  await sending;
  await writing.send(async () => {});
  writing.end();
  expect(writing.state.get().content.text).toBe("Hej");
  expect([getDraft("post:have"), postIn("post:have").state.get().content.text]).toEqual([null, ""]);
});

test("what failed doesn't take the place of an answer that was only begun, nor make a name known", async () => {
  const [chosen, hidden] = [written(), written()];
  hidden.change({ isAnonymous: false });
  const sends = [later(), later()] as const;
  const endings = [chosen.send(sends[0].deliver), hidden.send(sends[1].deliver)];
  chosen.change({ text: "@Bo ", greeting: "@Bo ", answers: 6 });
  hidden.change({ answers: 5, isAnonymous: true });
  for (const { fail } of sends) fail();
  expect(await Promise.all(endings)).toMatchObject([{ isBack: false }, { isBack: true }]);
  expect(chosen.state.get().content).toMatchObject({ text: "@Bo ", answers: 6 });
  expect(hidden.state.get().content).toMatchObject({ text: "Hej", answers: 5, isAnonymous: true });
});

test("choices without words are nobody's draft, and a user's words nobody else's", () => {
  const on = writingsOf(COMMENT);
  const close = on(100).open();
  // The screen shows something else for a while, such as an edit.
  const hide = on(100).show(() => true);
  on(100).change({ isAnonymous: true });
  hide();
  expect(on(100).state.get().content.isAnonymous).toBe(true);
  close();
  expect(on(100).state.get().content.isAnonymous).toBe(false);

  on(100).change({ text: "Hej" });
  forgetEverything();
  setOwner(2);
  expect(on(100).state.get().content.text).toBe("");
});
