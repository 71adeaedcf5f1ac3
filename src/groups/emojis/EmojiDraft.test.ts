/*
 * Exercises EmojiDraft with fake uploads and fake senders, so each test decides when an upload
 * finishes and whether the server accepts the emoji. The draft makes an emoji only once the newest
 * picture has its upload id, and a failure counts only while the draft hasn't been cleared.
 */
import { newDraft } from "@/compose/attachments/draftAttachment";
import { EmojiDraft } from "./EmojiDraft";

const file = (name: string) => async () => [
  newDraft(
    { uri: `file:///${name}`, name, type: "image/png" },
    { isImage: true, isVideo: false, duration: null },
  ),
];

/**
 * Lets the promise callbacks that are already queued run, so an upload's id has reached the list
 * before the next expectation.
 */
const settle = () => new Promise(setImmediate);

test("the emoji waits for the picture that was chosen last", async () => {
  const uploads: ((id: number) => void)[] = [];
  const draft = new EmojiDraft(() => new Promise((resolve) => uploads.push(resolve)));
  await draft.pick(file("Glad kat.png"));
  uploads[0]?.(1);
  await settle();
  const send = jest.fn(async () => {});
  let choose = () => {};
  // The picker stays open until choose() runs, so the first create is refused although upload 1 is
  // done.
  const picking = draft.pick(() => new Promise((resolve) => (choose = () => resolve(file("sur.png")()))));
  expect(await draft.create(send)).toEqual({ made: false, givenUp: false });
  choose();
  await picking;
  expect(await draft.create(send)).toEqual({ made: false, givenUp: false });
  uploads[1]?.(2);
  await settle();
  expect(await draft.create(send)).toEqual({ made: true, givenUp: false });
  expect(send.mock.calls).toEqual([[{ uploadId: 2, shortcode: "glad_kat" }]]);
});

test("a failure keeps what was made ready, and one after the sheet was closed is told apart", async () => {
  const draft = new EmojiDraft(async () => 7);
  await draft.pick(file("kat.png"));
  await settle();
  const refuse = () => Promise.reject(new Error("taken"));
  expect(await draft.create(refuse)).toEqual({ made: false, givenUp: false });
  expect(draft.state.get()).toEqual({ name: "kat", creating: false, failed: true });
  expect(draft.picture.state.get().drafts).toMatchObject([{ uploadId: 7 }]);

  // create runs up to its await of the sender before clear() is called, so it has already noted
  // the old turn.
  const creating = draft.create(refuse);
  draft.clear();
  expect(await creating).toEqual({ made: false, givenUp: true });
  expect(draft.state.get()).toEqual({ name: "", creating: false, failed: false });
  expect(draft.picture.state.get().drafts).toEqual([]);
});
