import { ApiError } from "@/session/api/ApiError";
import { COMMENT } from "@/posts/commentBox/commentOn";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything, forgetRecords } from "@/session/cache/wipe";
import { getDraft } from "@/session/drafts";
import { newDraft } from "../attachments/draftAttachment";
import { Writing, type Written } from "./Writing";
import { writingsOf } from "./writingsOf";

const file = (name: string) => {
  const kind = { isImage: false, isVideo: false, duration: null };
  return { ...newDraft({ uri: `file:///${name}`, name, type: "text/plain" }, kind), uploadId: 7 };
};
const names = ({ files }: Pick<Writing<object> | Written<object>, "files">) =>
  ("state" in files ? files.state.get().drafts : files).map(({ name, uploadId }) => [name, uploadId]);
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
  // The next one can begin, and whoever closes the app now finds it as it was.
  expect(writing.state.get().content).toMatchObject({ text: "", answers: null, isAnonymous: true });
  expect(restarted().state.get().content).toMatchObject({ text: "Hej", answers: 5, isAnonymous: true });

  fail();
  expect(await sending).toHaveProperty("problem");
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

test("what failed and what was begun since stay apart, also after a restart", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  writing.change({ text: "Hej Bo", answers: 6, isAnonymous: false });
  writing.files.replace([file("b.txt")]);
  const waiting = (one: typeof writing) =>
    one.state.get().unsent.map((each) => [each.written.content.text, names(each.written)]);
  expect(waiting(restarted())).toEqual([["Hej", [["a.txt", 7]]]]);
  fail();
  await sending;
  for (const one of [writing, restarted()]) {
    expect(waiting(one)).toEqual([["Hej", [["a.txt", 7]]]]);
    expect([one.state.get().content.text, names(one)]).toEqual(["Hej Bo", [["b.txt", 7]]]);
  }

  // Another try sends exactly what had failed, once.
  const [first] = writing.state.get().unsent;
  const sent: object[] = [];
  const again = () =>
    writing.send(async ({ content, files }) => sent.push({ ...content, files }), first?.written);
  await again();
  expect(await again()).toBeNull();
  expect(sent).toMatchObject([{ text: "Hej", answers: 5, isAnonymous: true, files: [{ name: "a.txt" }] }]);
  expect([waiting(writing), writing.state.get().content.text]).toEqual([[], "Hej Bo"]);
});

test("what a read has brought doesn't wait any more, unless it was changed since", async () => {
  const writing = written();
  const lose = async ({ memory }: Written<object>) => {
    memory.set({ content: "", key: "k", at: Date.now() });
    throw new Error("lost");
  };
  await writing.send(lose);
  const changed = restarted();
  await changed.settle(async () => {
    changed.change({ text: "Hej alle" });
    return true;
  });
  expect(changed.state.get().content.text).toBe("Hej alle");
  const grown = restarted();
  await grown.settle(async () => {
    grown.files.replace([file("a.txt"), { ...file("b.txt"), uploadId: 8 }]);
    return true;
  });
  expect(names(grown)).toHaveLength(2);
  await writing.settle(async () => true);
  expect([writing.state.get().content.text, names(writing), getDraft(100)]).toEqual(["", [], null]);
});

test("an app that is closed as the answer comes still knows that it has sent it", async () => {
  const writing = written();
  await writing.send(async ({ memory }) => {
    writing.change({ text: "Og så" });
    memory.set({ content: "", key: "k", at: Date.now() });
    memory.set(null);
  });
  // The next start has only what lies on disk by now.
  setOwner(2);
  getDraft(100);
  setOwner(1);
  const [first] = restarted().state.get().unsent;
  expect(first?.written.memory.get()).toMatchObject({ key: "k" });
});

test("a form that stays until the server has it is empty for the next one, and full until it has closed", async () => {
  const postIn = writingsOf({ empty: {}, tests: {}, stays: true });
  const writing = postIn("post:have");
  expect(postIn("post:have")).toBe(writing);
  writing.change({ text: "Hej" });
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  expect(writing.state.get()).toMatchObject({ content: { text: "Hej" }, isSending: true });
  // Who types on hears of the failure too.
  writing.change({ text: "Hej alle" });
  fail();
  await sending;
  expect(writing.state.get().problem).toBeInstanceOf(Error);
  await writing.send(async () => {});
  writing.end();
  expect(writing.state.get().content.text).toBe("Hej alle");
  expect([getDraft("post:have"), postIn("post:have").state.get().content.text]).toEqual([null, ""]);
});

test("what takes another's place is never undone by that one's next try, and each failure is told", async () => {
  const edit = writingsOf({ empty: {}, tests: {}, stays: true })("message:edit:1");
  const text = () => edit.state.get().content.text;
  edit.prefill({ text: "Kl. 17" });
  const [first, second] = [later(), later()];
  edit.change({ text: "Kl. 18" });
  const sending = edit.send(first.deliver);
  edit.change({ text: "Kl. 19" });
  first.fail();
  const failed = await sending;
  expect([edit.state.get().problem, text()]).toEqual([new Error("nej"), "Kl. 19"]);
  const older = failed && "written" in failed ? failed.written : null;
  const tryAgain = edit.send(second.deliver, older);
  // The newer one goes out meanwhile.
  expect(await edit.send(async () => "svar")).toMatchObject({ isAll: true });
  second.fail();
  expect(await tryAgain).toBeNull();
  expect(await edit.send(async () => "svar", older)).toBeNull();

  // Closed while it was being saved, it stands there again.
  edit.change({ text: "Kl. 20" });
  const third = later();
  const closed = edit.send(third.deliver);
  edit.drop();
  edit.prefill({ text: "Kl. 19" });
  third.fail();
  await closed;
  expect([text(), getDraft("message:edit:1")?.text]).toEqual(["Kl. 20", "Kl. 20"]);
});

test("what the client has put in is nobody's draft until it was sent", async () => {
  const writing = new Writing(COMMENT, 100);
  writing.prefill({ text: "Et link" });
  writing.change({ text: "Et link!" });
  writing.change({ text: "Et link" });
  expect([writing.isEmpty, getDraft(100)]).toEqual([true, null]);
  await writing.send(async () => {
    throw new Error("nej");
  });
  expect([writing.isEmpty, getDraft(100)?.text]).toEqual([false, "Et link"]);
});

test("what failed doesn't take the place of an answer that was only begun", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  writing.change({ text: "@Bo ", greeting: "@Bo ", answers: 6 });
  fail();
  await sending;
  expect(writing.state.get()).toMatchObject({ content: { text: "@Bo ", answers: 6 }, unsent: [{}] });
});

test("files that the server has given up meanwhile are sent anew for the next try", async () => {
  const writing = written();
  const send = jest.fn(async () => 8);
  writing.open({ send });
  const refusal = new ApiError(422, { error: { code: "attachmentNotOwned" } });
  await writing.send(() => Promise.reject(refusal));
  await new Promise(process.nextTick);
  expect([writing.state.get().content.text, names(writing)]).toEqual(["Hej", [["a.txt", 8]]]);
});

test("who has to sign in anew finds their text with its files", () => {
  const on = writingsOf(COMMENT);
  on(100).change({ text: "Hej" });
  on(100).files.replace([file("a.txt")]);
  forgetRecords();
  setOwner(1);
  expect([on(100).state.get().content.text, names(on(100))]).toEqual(["Hej", [["a.txt", 7]]]);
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
