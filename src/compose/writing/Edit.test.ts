/*
 * Checks what becomes of a change to a stored record when saves overlap, fail, or end after the
 * form was closed. The record is a note with one picture that the server already has. Each test
 * begins an edit of it and hands `save` a sender, often the one from `server`, whose answers the
 * test gives when it wants to. The outcome is read from what `save` resolves to, from the edit's
 * state and from the stored draft.
 */
import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import { newDraft } from "@/compose/attachments/draftAttachment";
import { ApiError } from "@/session/api/ApiError";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything, forgetRecords } from "@/session/cache/wipe";
import { getDraft } from "@/session/drafts";
import type { Change } from "./Edit";
import { editsOf } from "./editsOf";

interface Said {
  text: string;
  uploads: (number | null)[];
}

const SAVED = attachmentDraft({ uploadId: 7, filename: "a.jpg", kind: "image", url: "" } as never);
const chosen = () =>
  newDraft(
    { uri: "file:///b.jpg", name: "b.jpg", type: "image/jpeg" },
    { isImage: true, isVideo: false, duration: null },
  );
/**
 * Every note starts with the saved picture, so its uploads begin with 7. The key lets a draft
 * outlive the edit, which several tests rely on.
 */
const notes = editsOf<{ id: number; text: string }, object, Said>({
  fill: ({ text }) => ({ content: { text, mentions: [] }, files: [SAVED] }),
  say: ({ content, files }) => ({ text: content.text, uploads: files.map(({ uploadId }) => uploadId) }),
  key: ({ id }) => `note:edit:${id}`,
});
const NOTE = { id: 1, text: "Kl. 17" };

/** Saves whose answers come when they are told to. What the server has is the last that it has answered. */
function server() {
  // One entry for each save that has gone out, in that order. Called without an error it lets the
  // save succeed, with one it makes it fail.
  const answers: ((error?: unknown) => void)[] = [];
  const state = { text: NOTE.text };
  const deliver = async ({ wanted, begin }: Change<Said>) => {
    begin();
    await new Promise<void>((resolve, reject) => {
      answers.push((error) => (error ? reject(error) : resolve()));
    });
    // Set when the answer comes and not when the save goes out, so the order of the answers
    // decides what the server ends up with.
    state.text = wanted.text;
  };
  return { state, deliver, answers };
}

// Drafts outlive an edit on purpose: without this, the words of one test would stand in the form
// of the next.
beforeEach(() => {
  forgetEverything();
  setOwner(1);
});

test("a text that is taken back while it is being saved is taken back for everybody", async () => {
  const edit = notes.begin(NOTE);
  const { state, deliver, answers } = server();
  edit.change({ text: "Kl. 18" });
  const first = edit.save(deliver);
  // Who only looks at it isn't asked whether to discard it.
  expect(edit.isChanged).toBe(false);
  edit.change({ text: "Kl. 17" });
  // The newest goes out at once, whatever becomes of the one before.
  const second = edit.save(deliver);
  expect(answers).toHaveLength(2);
  for (const answer of answers) answer();
  // The first save gives null although it succeeded, since a newer one had taken its place by
  // then. The second speaks for the form.
  expect([await first, await second, state.text]).toEqual([null, { isAll: true }, "Kl. 17"]);
});

test.each([
  ["no answer", new ApiError(0, null), true],
  ["a refusal", new ApiError(422, null), false],
  // The try before may have got no answer.
  ["a server without time", new ApiError(429, null), true],
])("whoever takes their change back after %s", async (_, error, hasToSave) => {
  const edit = notes.begin(NOTE);
  const { deliver, answers } = server();
  edit.change({ text: "Kl. 18" });
  const saving = edit.save(deliver);
  answers[0]?.(error);
  expect(await saving).toEqual({ problem: error });
  expect([edit.state.get().field.problem, getDraft("note:edit:1")?.text]).toEqual([error, "Kl. 18"]);
  edit.change({ text: "Kl. 17" });
  // After a refusal the server has "Kl. 17" alone, and going back to it leaves nothing to save.
  // Without a clear answer it may have either text, so "Kl. 17" has to be sent again.
  expect(edit.isChanged).toBe(hasToSave);
});

test("one that waited for the network doesn't go out when something newer was saved since", async () => {
  const edit = notes.begin(NOTE);
  edit.change({ text: "Kl. 18" });
  // A promise runs its function at once, so `read` is the real `resolve` before it is called
  // below.
  let read = () => {};
  const reading = new Promise<void>((resolve) => (read = resolve));
  const write = jest.fn();
  const first = edit.save(async ({ begin }) => {
    await reading;
    begin();
    write();
  });
  // Its writer gives it up, and opens the same again.
  edit.close();
  const again = notes.begin(NOTE);
  // The record says "Kl. 17", but the save that is still under way puts its own words back into
  // the form.
  expect(again.state.get().field.content.text).toBe("Kl. 18");
  again.change({ text: "Kl. 19" });
  expect(await again.save(async ({ begin }) => begin())).toEqual({ isAll: true });
  read();
  // `begin` raises before `write` is reached, as a newer save has come since, and `save` turns
  // that into null.
  expect(await first).toBeNull();
  expect(write).not.toHaveBeenCalled();
});

test("what was read before an earlier save was answered isn't taken for what that has left", async () => {
  const edit = notes.begin(NOTE);
  const { deliver, answers } = server();
  edit.change({ text: "Kl. 18" });
  const first = edit.save(deliver);
  // The text is the same as in the first save. Without another difference, the second would have
  // nothing to send and would end at once.
  edit.files.replace([]);
  const second = edit.save(async ({ wanted, begin }) => {
    // The first save is answered between the start of the second and its `begin`. What `begin`
    // gives was fixed at the start, and still holds "Kl. 17" beside "Kl. 18".
    answers[0]?.();
    await first;
    // Whoever merges has to see that the text isn't as it was.
    expect(begin().map(({ text }) => text === wanted.text)).toContain(false);
  });
  expect(await second).toEqual({ isAll: true });
});

test("a draft that has arrived since doesn't stand in the place of newer words", () => {
  const reopen = (text: string) => {
    forgetRecords();
    setOwner(1);
    return notes.begin({ id: 1, text });
  };
  notes.begin(NOTE).change({ text: "Kl. 18" });
  // The record now says what the draft says, so opening it empties the draft. Otherwise "Kl. 18"
  // would cover the "Kl. 19" that comes next.
  reopen("Kl. 18");
  expect(reopen("Kl. 19").state.get().field.content.text).toBe("Kl. 19");
});

test("what is closed while it is being saved stands there again when that fails", async () => {
  const edit = notes.begin(NOTE);
  const { deliver, answers } = server();
  edit.change({ text: "Kl. 18" });
  const saving = edit.save(deliver);
  edit.change({ text: "Kl. 18 eller 19" });
  // Closing takes the form back to what is being saved: " eller 19" is given up, "Kl. 18" stays as
  // the draft.
  edit.close();
  answers[0]?.(new ApiError(422, null));
  await saving;
  expect([notes.begin(NOTE).state.get().field.content.text, getDraft("note:edit:1")?.text]).toEqual([
    "Kl. 18",
    "Kl. 18",
  ]);
});

test("a picture that is added while a change is being saved is a change as well", async () => {
  const edit = notes.begin(NOTE);
  edit.change({ text: "Kl. 18" });
  // The sender itself adds the picture while the save runs. The text stays the same, so it is the
  // files that make `isAll` false.
  expect(await edit.save(async () => edit.files.replace([SAVED, chosen()]))).toEqual({ isAll: false });
});

test("a change that is over isn't saved any more: it has no pictures left", async () => {
  const edit = notes.begin(NOTE);
  edit.end();
  const send = jest.fn();
  expect(await edit.save(send)).toBeNull();
  expect(send).not.toHaveBeenCalled();
});

test("a picture that the server has given up since is sent anew for the next try, which waits for it", async () => {
  const edit = notes.begin(NOTE);
  let uploads = 0;
  edit.screens.enter({
    send: async () => {
      // The upload takes a turn of the event loop, so the second save starts while the picture is
      // still on its way and has to wait for it.
      await new Promise(setImmediate);
      return ++uploads;
    },
  });
  await edit.files.add(async () => [chosen()]);
  await edit.files.whole();
  const told: Said["uploads"][] = [];
  const save = () =>
    edit.save(async ({ wanted, begin }) => {
      begin();
      told.push(wanted.uploads);
      // The error code tells the edit that files are lacking, and it uploads them anew: the
      // picture gets 2 in place of 1, while the saved one keeps 7.
      if (wanted.uploads.includes(1)) throw new ApiError(422, { error: { code: "attachmentNotOwned" } });
    });
  await save();
  expect(await save()).toEqual({ isAll: true });
  expect(told).toEqual([
    [7, 1],
    [7, 2],
  ]);
});

test("a picture that is still being chosen when its writer gives up their change doesn't come to it later", async () => {
  const edit = notes.begin(NOTE);
  const { deliver, answers } = server();
  edit.change({ text: "Kl. 18" });
  const saving = edit.save(deliver);
  // The choice is made a turn later, and so after `close`. Had the picture come in, `isAll` would
  // be false at the end.
  const choosing = edit.files.add(() => new Promise((resolve) => setImmediate(resolve, [chosen()])));
  edit.close();
  await choosing;
  answers[0]?.();
  expect(await saving).toEqual({ isAll: true });
});

test("who has signed out hears nothing of a change that was being saved", async () => {
  const edit = notes.begin(NOTE);
  const { deliver, answers } = server();
  edit.change({ text: "Kl. 18" });
  const saving = edit.save(deliver);
  forgetRecords();
  answers[0]?.(new ApiError(0, null));
  // A failure gives `{ problem }` to the save that is still the newest. After the records are
  // forgotten this one isn't, and gives null.
  expect(await saving).toBeNull();
});
