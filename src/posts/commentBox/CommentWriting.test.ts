/*
 * Drives CommentWriting with mocked thread writes and checks three places at once: the text in its
 * state, the files the composer holds and the saved draft of the post. Most tests hold an answer
 * of the server back, do something else in the meantime and then let it arrive, as the hard cases
 * are those where an edit, a send and a reopened box overlap. box() plays the screen, later()
 * gives promises that are finished by hand, and settled() lets the code behind them run on.
 */
import { newDraft, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import type { Comment } from "@/posts/records";
import { comment, person, SELF } from "@/posts/thread/testing/makeThread";
import type { ThreadWrites } from "@/posts/thread/threadWrites";
import { getDraft, setDraft } from "@/session/drafts";
import { CommentWriting, writingOn, type CommentTarget, type Written } from "./CommentWriting";

const POST = 100;
const create = jest.fn<ReturnType<ThreadWrites["create"]>, Parameters<ThreadWrites["create"]>>();
const edit = jest.fn<ReturnType<ThreadWrites["edit"]>, Parameters<ThreadWrites["edit"]>>();
const source = jest.fn<ReturnType<ThreadWrites["source"]>, Parameters<ThreadWrites["source"]>>();
const writes: ThreadWrites = { create, edit, source, remove: () => Promise.resolve() };

/**
 * An uploadId of null stands for a file that hasn't been uploaded yet.
 */
const file = (name: string, uploadId: number | null): DraftAttachment => ({
  ...newDraft(
    { uri: `file:///${name}`, name, type: "text/plain" },
    { isImage: false, isVideo: false, duration: null },
  ),
  uploadId,
});
/**
 * flatMap drops the files without an upload: ids 7 and null become [7].
 */
const written = (text: string, attachments: DraftAttachment[] = []): Written => ({
  text,
  attachments,
  uploadIds: attachments.flatMap(({ uploadId }) => uploadId ?? []),
  isAnonymous: false,
});
/**
 * setImmediate comes after all promise callbacks that are waiting, so a chain of several awaits
 * has run to its end by then.
 */
const settled = () => new Promise(setImmediate);
/**
 * finish resolves the promise and then waits for settled(), so a test can check the outcome right
 * after it.
 */
const later = <Value>() => {
  let finish: (value: Value) => void = () => {};
  const promise = new Promise<Value>((resolve) => (finish = resolve));
  return { promise, finish: (value: Value) => (finish(value), settled()) };
};

/** The box as the screen has it: the composer takes what the writing gives it. */
function box(writing: CommentWriting) {
  const shown = { files: [...writing.state.get().attachments], done: 0, sent: [] as number[] };
  let given = writing.state.get().attachments;
  writing.state.onChange(() => {
    const { attachments } = writing.state.get();
    // Only a new list replaces the files. Typing copies the state with the same list in it, so
    // what was attached in the composer since then stays.
    if (attachments !== given) shown.files = [...attachments];
    given = attachments;
  });
  const close = writing.show({
    attachments: () => shown.files,
    focus: () => {},
    // Aiming at null is what makes the writing put back what an edit had pushed aside.
    onTargetDone: () => {
      shown.done += 1;
      aim(writing, null);
    },
    onSent: (id) => shown.sent.push(id),
  });
  // This is the same object that attachments() reads, so a test attaches files by setting
  // shown.files.
  return Object.assign(shown, { close });
}
const aim = (writing: CommentWriting, target: CommentTarget | null) => writing.aim(target, SELF, writes);
const text = (writing: CommentWriting) => writing.state.get().text;

const stored = (id: number, bodyMarkdown: string): Comment => ({ ...comment(id), bodyMarkdown });

// The reset also drops answers that were queued with the Once methods but not used. The draft is
// kept outside the writings and would otherwise reach the next test.
beforeEach(() => {
  jest.resetAllMocks();
  setDraft(POST, "", []);
});

test("an edit begins with the comment's own text, and gives back what the box held before", async () => {
  const writing = new CommentWriting(POST);
  const shown = box(writing);
  writing.change("Halvt skrevet");
  shown.files = [file("a.txt", 7), file("b.txt", null)];

  const first = later<Comment>();
  source.mockReturnValueOnce(first.promise);
  aim(writing, { kind: "edit", comment: comment(1) });
  // Typed or saved now, a text would take the place of one that hasn't come yet.
  writing.change("Hov");
  // While the source is loading, change() leaves the state alone and send() returns null before it
  // calls any write.
  expect(await writing.send(written("Hov"), writes)).toBeNull();
  expect(edit).not.toHaveBeenCalled();

  source.mockResolvedValueOnce(stored(2, "Nummer **to**"));
  aim(writing, { kind: "edit", comment: comment(2) });
  await settled();
  // The source of comment 1 comes last, but the target is comment 2 by now, so beginEdit drops it.
  await first.finish(stored(1, "For sent"));
  expect(writing.state.get()).toMatchObject({ text: "Nummer **to**", source: "here" });
  expect(shown.files).toEqual([]);
  writing.change("Nummer 2");
  // The second edit doesn't overwrite what the first one put aside, and typing in an edit doesn't
  // touch the draft.
  expect(getDraft(POST)?.text).toBe("Halvt skrevet");

  const saved = later<void>();
  edit.mockReturnValueOnce(saved.promise);
  void writing.send(written("Nummer 2"), writes);
  // The box now holds more than what was sent, so saveEdit doesn't report the target as done and
  // the edit stays open.
  writing.change("Nummer 2, og mere");
  await saved.finish();
  expect(shown.done).toBe(0);
  edit.mockResolvedValueOnce();
  await writing.send(written("Nummer 2, og mere"), writes);
  expect(shown.done).toBe(1);
  expect(text(writing)).toBe("Halvt skrevet");
  // Unfinished uploads are marked as failed only when the box closes. This one stayed open, so
  // b.txt goes on as it was.
  expect(shown.files).toMatchObject([
    { name: "a.txt", uploadId: 7 },
    { name: "b.txt", failed: false },
  ]);
});

// The answers are functions because they have to be queued inside the test, after beforeEach has
// reset the mocks.
test.each([
  ["doesn't come", () => source.mockRejectedValueOnce(new Error("no answer"))],
  ["comes without the text", () => source.mockResolvedValueOnce({ ...comment(1), bodyMarkdown: null })],
])("nothing can be saved when the comment to edit %s", async (_, answer) => {
  const writing = new CommentWriting(POST);
  answer();
  // The comment shows a text, so an empty source can't be right; saving it would wipe "Vigtigt".
  const shown = { ...comment(1), bodyBlocks: null, bodyHtml: "<p>Vigtigt</p>" };
  aim(writing, { kind: "edit", comment: shown });
  await settled();
  expect(writing.state.get().problem?.what).toBe("loadFailed");
  await writing.send(written(""), writes);
  expect(edit).not.toHaveBeenCalled();
});

test("what is written and attached while a comment is sent stays, whatever is edited meanwhile", async () => {
  const writing = new CommentWriting(POST);
  const shown = box(writing);
  const [sentFile, newFile] = [file("a.txt", 7), file("b.txt", null)];
  shown.files = [sentFile];
  writing.change("Hej");
  const sent = later<number>();
  create.mockReturnValueOnce(sent.promise);
  void writing.send(written("Hej", [sentFile]), writes);
  writing.change("Hej igen");
  shown.files = [sentFile, newFile];
  source.mockResolvedValueOnce(stored(2, "Gammel"));
  aim(writing, { kind: "edit", comment: comment(2) });
  await settled();

  // The edit holds the box, so the sent part is taken out of what was put aside: "Hej igen"
  // without "Hej" leaves "igen", and of the two files only b.txt is left.
  await sent.finish(31);
  expect(shown.sent).toEqual([31]);
  expect(text(writing)).toBe("Gammel");
  expect(getDraft(POST)?.text).toBe("igen");
  aim(writing, null);
  expect(text(writing)).toBe("igen");
  expect(shown.files).toMatchObject([{ name: "b.txt" }]);
});

test("a comment that arrives after its box has gone doesn't come back, and one that fails isn't lost", async () => {
  const first = writingOn(POST);
  const shown = box(first);
  shown.files = [file("a.txt", 7)];
  first.change("Hej");
  const sent = later<number>();
  create.mockReturnValueOnce(sent.promise);
  void first.send(written("Hej", shown.files), writes);
  // Closing while a send is under way copies the composer's files into the state, where the next
  // box finds them.
  shown.close();

  // The send is still under way, so this is the same object as first and not a new one made from
  // the draft.
  const second = writingOn(POST);
  const reopened = box(second);
  expect(second.state.get()).toMatchObject({ text: "Hej", sending: true });
  expect(reopened.files).toMatchObject([{ name: "a.txt" }]);
  await sent.finish(31);
  expect([text(second), reopened.files, getDraft(POST)]).toEqual(["", [], null]);

  second.change("Hej igen");
  create.mockRejectedValueOnce(new Error("refused"));
  expect(await second.send(written("Hej igen"), writes)).toMatchObject({ what: "sendFailed" });
  expect(text(second)).toBe("Hej igen");
  expect(getDraft(POST)?.text).toBe("Hej igen");
  // The failed send is no longer under way, so this writing is a new one and has its text from the
  // draft.
  expect(text(writingOn(POST))).toBe("Hej igen");
});

test.each([
  ["somebody", comment(1), "", "@Person 2 "],
  ["somebody, in a text that has begun", comment(1), "Ja", "Ja"],
  ["an anonymous author", comment(1, { isAnonymous: true }), "", ""],
  ["oneself", comment(1, { author: person(SELF) }), "", ""],
])("an answer to %s", (_, answered, before, expected) => {
  const writing = new CommentWriting(POST);
  writing.change(before);
  aim(writing, { kind: "reply", comment: answered });
  expect(text(writing)).toBe(expected);
  // Nobody is mentioned who isn't answered after all.
  aim(writing, { kind: "reply", comment: comment(2, { author: person(3) }) });
  expect(text(writing)).toBe(before || "@Person 3 ");
  aim(writing, null);
  expect(text(writing)).toBe(before);
});

test("an unfinished answer stays one when the box opens again, unless there is nothing to answer any more", async () => {
  const first = new CommentWriting(POST);
  aim(first, { kind: "reply", comment: comment(1) });
  first.change("Ja, men");
  source.mockResolvedValueOnce(stored(2, "Gammel"));
  aim(first, { kind: "edit", comment: comment(2) });
  await settled();
  expect(getDraft(POST)).toMatchObject({ text: "Ja, men", answers: 1 });

  // Made from a draft that answers comment 1, its target is undefined until somebody aims it. That
  // is why aim(null) isn't skipped as no change: it removes the answer, and the second try goes to
  // the post.
  const orphan = new CommentWriting(POST);
  create.mockRejectedValueOnce(new Error("refused")).mockResolvedValueOnce(31);
  await orphan.send(written("Ja, men"), writes);
  aim(orphan, null);
  await orphan.send(written("Ja, men"), writes);
  expect(create.mock.calls.map(([{ postedTo }]) => postedTo)).toEqual([1, POST]);
  expect(getDraft(POST)).toBeNull();
});

const [A, B] = ["https://a.example/1", "https://b.example/2"];
// Undefined means that the closed preview is as it was, even when its link has left the text. The
// last row gives null because the first link is now B, and the closed one was A.
test.each([
  { stored: null, closed: null, body: A, sent: undefined },
  { stored: A, closed: null, body: "uden link", sent: undefined },
  { stored: null, closed: A, body: `Se ${A}`, sent: A },
  { stored: null, closed: A, body: `Se ${B} og ${A}`, sent: null },
])(
  "an edit tells which preview was closed: $stored, then $closed",
  async ({ stored: was, closed, body, sent }) => {
    const writing = new CommentWriting(POST);
    source.mockResolvedValueOnce(stored(1, "Se her"));
    edit.mockResolvedValueOnce();
    aim(writing, { kind: "edit", comment: comment(1, { dismissedLinkPreviewUrl: was }) });
    await settled();
    if (closed) writing.dismissPreview(closed);
    writing.change(body);
    await writing.send(written(body), writes);
    expect(edit).toHaveBeenCalledWith(1, body, [], sent);
  },
);
