/*
 * Each test drives a Writing on a draft key, ends its sends in a chosen way, and checks which
 * piece stands in the field and which waits in `sent`. Many of them then build a second Writing on
 * the same key 100, which shares nothing with the first but the stored draft and so shows what a
 * restart would find. The order of calls matters, because a send moves its piece before its first
 * await, and whatever is changed after that belongs to the next piece unless the kind stays in its
 * form.
 */
import { ApiError } from "@/session/api/ApiError";
import { COMMENT } from "@/posts/commentBox/commentOn";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything, forgetRecords } from "@/session/cache/wipe";
import { getDraft } from "@/session/drafts";
import { newDraft } from "../attachments/draftAttachment";
import { findLostPictures } from "../attachments/lostPictures";
import { Writing, type Written } from "./Writing";
import { writingsOf } from "./writingsOf";

/**
 * The upload id is laid over what `newDraft` gives, so the file counts as uploaded already.
 * `forgetfulServer` tells this first upload from a later one by the same 7.
 */
const file = (name: string) => {
  const kind = { isImage: false, isVideo: false, duration: null };
  return { ...newDraft({ uri: `file:///${name}`, name, type: "text/plain" }, kind), uploadId: 7 };
};
/**
 * A Writing or a piece holds its files in a list with a store, whereas what goes out holds a plain
 * array. Both come back as pairs such as ["a.txt", 7].
 */
const names = ({ files }: Pick<Writing<object> | Written<object>, "files">) =>
  ("state" in files ? files.state.get().drafts : files).map(({ name, uploadId }) => [name, uploadId]);
/** What the next start of the app finds. */
const restarted = () => new Writing(COMMENT, 100);
/**
 * A delivery whose end the test decides. Until `arrive` or `fail` is called, the send stays on its
 * way.
 */
const later = () => {
  let end = { arrive: () => {}, fail: () => {} };
  const answer = new Promise<string>((resolve, reject) => {
    end = { arrive: () => resolve("svar"), fail: () => reject(new Error("nej")) };
  });
  // The promise has run its callback by now, so the spread copies the real functions and not the
  // empty ones from above.
  return { ...end, deliver: () => answer };
};

// The drafts outlive a Writing, so without the wipe a test would begin with what the one before
// left under key 100. The owner is set anew because some tests switch to another.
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
  // Not awaited: `send` runs up to its first await at once, so the piece has left the field and
  // the draft is stored before the next line.
  const sending = writing.send(deliver);
  // The next one can begin, and whoever closes the app now finds it as it was.
  expect(writing.state.get().field.content).toMatchObject({ text: "", answers: null, isAnonymous: true });
  // The stored field is empty and "Hej" is among the unsent ones. The constructor finds no words
  // in the field and moves the first unsent one there.
  expect(restarted().state.get().field.content).toMatchObject({ text: "Hej", answers: 5, isAnonymous: true });

  fail();
  expect(await sending).toHaveProperty("problem");
  // Nothing was written since, so `fail` puts the piece back into the field instead of leaving it
  // in `sent`.
  for (const one of [writing, restarted()]) {
    expect(one.state.get().field.content).toMatchObject({ text: "Hej", answers: 5, isAnonymous: true });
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
    // `remove` takes the piece out by its id, so the field with "Og så" and its own list of files
    // isn't touched.
    expect([one.state.get().field.content.text, names(one)]).toEqual(["Og så", [["b.txt", 7]]]);
  }
});

test("what failed and what was begun since stay apart, also after a restart", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  // The field now differs from what it started with, which is what keeps `fail` from putting "Hej"
  // back there.
  writing.change({ text: "Hej Bo", answers: 6, isAnonymous: false });
  writing.files.replace([file("b.txt")]);
  const waiting = (one: typeof writing) =>
    one.state.get().sent.map((each) => [each.content.text, names(each)]);
  expect(waiting(restarted())).toEqual([["Hej", [["a.txt", 7]]]]);
  fail();
  await sending;
  for (const one of [writing, restarted()]) {
    expect(waiting(one)).toEqual([["Hej", [["a.txt", 7]]]]);
    expect([one.state.get().field.content.text, names(one)]).toEqual(["Hej Bo", [["b.txt", 7]]]);
  }

  // Another try sends exactly what had failed, once.
  const [first] = writing.state.get().sent;
  const sent: object[] = [];
  // `first` is the same piece both times. After the first try its id is no longer found, so the
  // second gives null and delivers nothing.
  const again = () => writing.send(async ({ content, files }) => sent.push({ ...content, files }), first);
  await again();
  expect(await again()).toBeNull();
  expect(sent).toMatchObject([{ text: "Hej", answers: 5, isAnonymous: true, files: [{ name: "a.txt" }] }]);
  expect([waiting(writing), writing.state.get().field.content.text]).toEqual([[], "Hej Bo"]);
});

test("what a read has brought doesn't wait any more, unless it was changed since", async () => {
  const writing = written();
  await writing.send(lose);
  const changed = restarted();
  // The change happens while `settle` waits for the answer. It compares the content before and
  // after, and leaves the piece alone although the answer was true.
  await changed.settle(async () => {
    changed.change({ text: "Hej alle" });
    return true;
  });
  expect(changed.state.get().field.content.text).toBe("Hej alle");
  const grown = restarted();
  await grown.settle(async () => {
    // Here the text is the same and the files differ: the list has another state than before the
    // question, and that is enough to keep the piece.
    grown.files.replace([file("a.txt"), { ...file("b.txt"), uploadId: 8 }]);
    return true;
  });
  expect(names(grown)).toHaveLength(2);
  // This instance still holds "Hej" unchanged, so it is settled. It then stores its own empty
  // state over what the two others had put under the same key.
  await writing.settle(async () => true);
  expect([writing.state.get().field.content.text, names(writing), getDraft(100)]).toEqual(["", [], null]);
});

test("an app that is closed as the answer comes still knows that it has sent it", async () => {
  const writing = written();
  await writing.send(async ({ memory }) => {
    writing.change({ text: "Og så" });
    // Setting a memory saves the drafts to disk at once, while setting null changes just the
    // record that is held. The disk therefore still has the key when the send has ended.
    memory.set({ content: "", key: "k", at: Date.now() });
    memory.set(null);
  });
  // The next start has only what lies on disk by now.
  setOwner(2);
  getDraft(100);
  setOwner(1);
  const [first] = restarted().state.get().sent;
  expect(first?.unanswered).toMatchObject({ key: "k" });
});

test("what the client has put in is nobody's draft until it was sent", async () => {
  const writing = new Writing(COMMENT, 100);
  writing.prefill({ text: "Et link" });
  writing.change({ text: "Et link!" });
  // Back at the prefilled text, the content equals `start` again by value, so it counts as empty
  // and the draft is cleared.
  writing.change({ text: "Et link" });
  expect([writing.isEmpty, getDraft(100)]).toEqual([true, null]);
  // Sending sets `start` to null. The same words then count as written, and a failure leaves them
  // as a draft.
  await writing.send(async () => {
    throw new Error("nej");
  });
  expect([writing.isEmpty, getDraft(100)?.text]).toEqual([false, "Et link"]);
});

test("what failed stands in the field again, also when something was typed there and taken back", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  writing.change({ text: "O" });
  // The content is a new object but equal to `start`, so the field counts as untouched and takes
  // "Hej" back.
  writing.change({ text: "" });
  fail();
  await sending;
  expect(writing.state.get()).toMatchObject({ field: { content: { text: "Hej" } }, sent: [] });
});

test("what failed doesn't take the place of an answer that was only begun", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  writing.change({ text: "@Bo ", greeting: "@Bo ", answers: 6 });
  fail();
  await sending;
  // The `{}` matches any piece, so this checks that exactly one waits beside the field.
  expect(writing.state.get()).toMatchObject({ field: { content: { text: "@Bo ", answers: 6 } }, sent: [{}] });
});

/**
 * The memory is set before the throw, so the piece fails with `unanswered` filled in. Without
 * that, `settle` would pass it over. Tests further up can use this constant because their bodies
 * run after the whole file has been evaluated.
 */
const lose = async ({ memory }: Written<object>) => {
  memory.set({ content: "", key: "k", at: Date.now() });
  throw new Error("lost");
};

test("the next one carries no name either, however the anonymous one before has ended", async () => {
  const writing = written();
  await writing.send(lose);
  // Settling removes the piece from the field, and what follows begins with what `next` takes over
  // from it, here the anonymity.
  await writing.settle(async () => true);
  expect(writing.state.get().field.content).toMatchObject({ text: "", isAnonymous: true });
});

test("the newest choice counts for the next one, however late an earlier text arrives", async () => {
  const writing = new Writing(COMMENT, 100);
  // The choice made for the next one is weighed in `fail` just while a screen is open. Without
  // this, the named text would return to the field.
  writing.screens.enter();
  const { deliver, fail } = later();
  writing.change({ text: "Med navn" });
  const sending = writing.send(deliver);
  writing.change({ text: "Uden navn", isAnonymous: true });
  await writing.send(async () => {});
  fail();
  const ending = await sending;
  // The failed one is sent from `sent`. From the field, its removal would begin the next one with
  // its own choice, and the name would be back.
  if (ending && "failed" in ending) await writing.send(async () => {}, ending.failed);
  expect(writing.state.get()).toMatchObject({
    field: { content: { text: "", isAnonymous: true } },
    sent: [],
  });
});

test("a file that is being uploaded to a lost text doesn't go when that turns out to have arrived", async () => {
  const writing = written();
  await writing.send(lose);
  // A file without an upload id leaves the list incomplete, so `settle` skips the piece before it
  // asks whether it has arrived.
  writing.files.replace([file("a.txt"), { ...file("b.txt"), uploadId: null }]);
  await writing.settle(async () => true);
  expect(names(writing)).toHaveLength(2);
});

test("a file that is being chosen for a lost text doesn't go with it either", async () => {
  const writing = written();
  await writing.send(lose);
  let choosing: Promise<void> | undefined;
  await writing.settle(async () => {
    // The choosing begins during the question and ends later, through `setImmediate`. The count of
    // files being chosen already changes the list's state, which is enough to keep the piece.
    choosing = writing.files.add(() => new Promise((resolve) => setImmediate(resolve, [file("b.txt")])));
    return true;
  });
  await choosing;
  expect(names(writing)).toHaveLength(2);
});

/** The server has given up the first upload, and takes the next one, which the phone would refuse by now. */
function forgetfulServer(writing: ReturnType<typeof written>) {
  // The list of files was made before these rules were given. It looks them up through the screens
  // at each use, so they hold for it as well.
  writing.screens.enter({ send: async () => 8, refusal: () => "Too large" });
  const taken: unknown[] = [];
  const deliver = async ({ content, files }: Written<object>) => {
    // The first try comes with id 7 and fails. `fail` then has the files uploaded anew, the rules
    // above give 8, and the next try gets through.
    if (files[0]?.uploadId === 7) throw new ApiError(422, { error: { code: "attachmentNotOwned" } });
    taken.push([content.text, files.length]);
  };
  return { taken, deliver };
}

test("another try takes along the files that the server has given up, from wherever it is made", async () => {
  const writing = written();
  const { taken, deliver } = forgetfulServer(writing);
  const ending = await writing.send(deliver);
  if (ending && "failed" in ending) await writing.send(deliver, ending.failed);
  expect(taken).toEqual([["Hej", 1]]);

  // Beside something that was begun since.
  const other = written();
  const server = forgetfulServer(other);
  const sending = other.send(server.deliver);
  other.change({ text: "Og så" });
  await sending;
  // "Og så" keeps the failed piece out of the field, so it is taken from `sent` here.
  await other.send(server.deliver, other.state.get().sent[0]);
  expect([server.taken, other.state.get().field.content.text]).toEqual([[["Hej", 1]], "Og så"]);
});

test("the failure of a text that was given up on its way is nobody's", async () => {
  const writing = written();
  const { deliver, fail } = later();
  const sending = writing.send(deliver);
  // With the piece gone, `fail` finds no such id and returns null, so the problem doesn't end up
  // on "Og så".
  writing.drop(writing.state.get().sent[0]);
  writing.change({ text: "Og så" });
  fail();
  expect(await sending).toBeNull();
  expect(writing.state.get()).toMatchObject({
    field: { content: { text: "Og så" }, problem: null },
    sent: [],
  });
});

/** A form stays full while it is sent; its writer has typed a last word by then. */
async function form(deliver: () => Promise<unknown>) {
  // With `stays`, the piece is marked as away but remains in the field, so the changes below reach
  // the very piece that is being sent.
  const writing = new Writing({ ...COMMENT, stays: true }, 100);
  writing.change({ text: "Jeg har det svært", isAnonymous: true });
  const sending = writing.send(async ({ memory }) => {
    memory.set({ content: "{}", key: "k", at: Date.now() });
    await deliver();
    memory.set(null);
  });
  writing.change({ text: "Jeg har det svært." });
  // The piece is away, so this waits until the send has ended. It reads the text when it runs:
  // after a failure it adds to the last word, after an arrival to an empty field.
  writing.writeOn(() => writing.change({ text: `${writing.state.get().field.content.text}Et link` }));
  await sending;
  return writing.state.get().field;
}

test("a form that failed has its last word and all that belongs to it, and what was put in meanwhile", async () => {
  const { content, unanswered } = await form(() => Promise.reject(new Error("lost")));
  expect(content).toMatchObject({ text: "Jeg har det svært.Et link", isAnonymous: true });
  expect(unanswered).toMatchObject({ key: "k" });
});

test("what is put into a form doesn't go with what has arrived", async () => {
  expect((await form(async () => {})).content.text).toBe("Et link");

  const writing = written();
  await writing.send(lose);
  // Nothing is on its way here, but the answer is still unknown, and that alone makes `writeOn`
  // wait for `settle`.
  writing.writeOn(() => writing.change({ text: `${writing.state.get().field.content.text}Et link` }));
  expect(writing.state.get().field.content.text).toBe("Hej");
  await writing.settle(async () => true);
  expect([writing.state.get().field.content.text, names(writing)]).toEqual(["Et link", []]);
});

test("who has to sign in anew finds their text with its files", () => {
  const on = writingsOf(COMMENT);
  on(100).change({ text: "Hej" });
  on(100).files.replace([file("a.txt")]);
  forgetRecords();
  setOwner(1);
  expect([on(100).state.get().field.content.text, names(on(100))]).toEqual(["Hej", [["a.txt", 7]]]);
});

test("choices without words are nobody's draft, and a user's words nobody else's", () => {
  const on = writingsOf(COMMENT);
  const close = on(100).screens.enter();
  // The screen shows something else for a while, such as an edit.
  const hide = on(100).screens.show(() => true);
  on(100).change({ isAnonymous: true });
  // Hiding takes away a sight and leaves the count of open screens at one, so the choice stays.
  // Closing brings it to zero, and a field without words begins anew.
  hide();
  expect(on(100).state.get().field.content.isAnonymous).toBe(true);
  close();
  expect(on(100).state.get().field.content.isAnonymous).toBe(false);

  on(100).change({ text: "Hej" });
  forgetEverything();
  setOwner(2);
  expect(on(100).state.get().field.content.text).toBe("");
});

test("a choice waits for the picture that was taken when the app had ended, and means nothing without one", async () => {
  const writing = written();
  await writing.send(lose);
  // The failed text had returned to the field. It has to move beside it first, or the choice below
  // would change that text.
  writing.putAside();
  writing.change({ isAnonymous: true, answers: 6 });
  // The choosing never ends, so the field doesn't count as empty and its choice is stored although
  // it has no words.
  void writing.files.add(() => new Promise(() => {}));
  const stands = () => {
    const { field, sent } = restarted().state.get();
    return [field, ...sent].map(({ content }) => [content.text, content.answers]);
  };
  expect(stands()).toEqual([
    ["", 6],
    ["Hej", 5],
  ]);
  // None was taken.
  await findLostPictures();
  // No picture can come back now, so a restart drops the wordless field and moves "Hej" up from
  // the unsent ones.
  expect(stands()).toEqual([["Hej", 5]]);

  writing.drop(writing.state.get().sent[0]);
  // The stored choice has neither words nor an unsent text behind it any more, so the restart
  // begins with an empty field.
  expect(stands()).toEqual([["", null]]);
});

test("who has signed out hears nothing of a text whose files were still being sent", async () => {
  const writing = writingsOf(COMMENT)(100);
  writing.change({ text: "Hej" });
  writing.files.replace([{ ...file("a.txt"), uploadId: null, failed: true }]);
  // This upload never ends, so the send is still waiting for its files when the user goes. Once a
  // Writing is left, `fail` returns null and stores nothing.
  writing.screens.enter({ send: () => new Promise(() => {}) });
  const sending = writing.send(async () => {});
  forgetRecords();
  expect(await sending).toBeNull();
});
