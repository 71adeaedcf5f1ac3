import { EmojiDraft } from "./EmojiDraft";

const file = (name: string) => async () => ({ uri: `file:///${name}`, name, type: "image/png" });

/** An upload that ends when the test says so. */
function slowUpload() {
  const uploads: { ok: (id: number) => void; fail: () => void }[] = [];
  const upload = () =>
    new Promise<{ id: number }>((resolve, reject) => {
      uploads.push({ ok: (id) => resolve({ id }), fail: () => reject(new Error("offline")) });
    });
  return { uploads, upload };
}

const settle = () => new Promise(setImmediate);

test("the emoji gets the picture that was chosen last, whichever upload ends last", async () => {
  const draft = new EmojiDraft();
  const { uploads, upload } = slowUpload();
  void draft.pick(file("Glad kat.png"), upload);
  await settle();
  void draft.pick(file("sur.png"), upload);
  await settle();
  expect(draft.state.get()).toMatchObject({ name: "glad_kat", picture: "file:///sur.png", uploading: true });

  uploads[1]?.ok(2);
  await settle();
  uploads[0]?.fail();
  await settle();
  expect(draft.state.get()).toMatchObject({ uploadId: 2, picture: "file:///sur.png", failed: null });

  // The library was opened once more, and closed again.
  await draft.pick(async () => null, upload);
  expect(draft.state.get().uploadId).toBe(2);
});

test("a picture that comes after the sheet was closed belongs to no emoji", async () => {
  const draft = new EmojiDraft();
  const { uploads, upload } = slowUpload();
  void draft.pick(file("kat.png"), upload);
  await settle();
  draft.clear();
  uploads[0]?.ok(1);
  await settle();
  expect(draft.state.get()).toMatchObject({ name: "", picture: null, uploadId: null, uploading: false });
});

test("a failure keeps what was made ready, and one after the sheet was closed is told apart", async () => {
  const draft = new EmojiDraft();
  await draft.pick(file("kat.png"), async () => ({ id: 7 }));
  const refuse = () => Promise.reject(new Error("taken"));
  expect(await draft.create(refuse)).toEqual({ made: false, givenUp: false });
  expect(draft.state.get()).toMatchObject({ name: "kat", uploadId: 7, creating: false, failed: "create" });

  const creating = draft.create(refuse);
  draft.clear();
  expect(await creating).toEqual({ made: false, givenUp: true });
  expect(draft.state.get()).toMatchObject({ name: "", failed: null });
});
