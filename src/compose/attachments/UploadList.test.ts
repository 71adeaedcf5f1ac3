/*
 * Checks how `UploadList` takes in files, uploads them, and reports on them, without a network or
 * real files. `openList` gives the list a `send` that records its calls and stays open until a
 * test ends it, so the tests decide the order of events. After a step that settles a promise, they
 * wait for the list to react before they look at its state. Uploads are addressed by the order in
 * which they were started, and a retry counts as a new one.
 */
import { discardCopy } from "@/platform/files/uploadFiles";
import { newDraft, type DraftAttachment } from "./draftAttachment";
import { progressOf, UploadList, type SendAttachment } from "./UploadList";

// Besides keeping the tests off the file system, the mock records which copies were thrown away;
// `discarded` reads that record.
jest.mock("@/platform/files/uploadFiles", () => ({ discardCopy: jest.fn() }));
// The mock is shared by all tests, so without this a test would also see the files discarded by
// those before it.
beforeEach(() => jest.clearAllMocks());

const file = (name: string) =>
  newDraft(
    { uri: `file:///${name}`, name, type: "image/jpeg" },
    { isImage: true, isVideo: false, duration: null },
  );
/**
 * Named by position: `files(3)` gives 0.jpg, 1.jpg and 2.jpg.
 */
const files = (count: number) => Array.from({ length: count }, (_, n) => file(`${n}.jpg`));
/** A picture that has to be made smaller, which ends when the test says so. */
function large(name: string) {
  // Does nothing until the list calls `prepare`, which puts the real ending in its place. `scaled`
  // reads the variable when called, so it gets the newest one.
  let finish = () => {};
  const small = { uri: `file:///small-${name}`, name, type: "image/jpeg" };
  const prepare = () => new Promise<typeof small>((resolve) => (finish = () => resolve(small)));
  return { draft: { ...file(name), prepare }, scaled: () => (finish(), settled()) };
}
/**
 * The calls are lists of arguments; flattened, they become one list of addresses in the order of
 * discarding.
 */
const discarded = () => jest.mocked(discardCopy).mock.calls.flat();
/**
 * `setImmediate` fires after the promise callbacks already waiting, so the list has had its turn
 * to react by then.
 */
const settled = () => new Promise((resolve) => setImmediate(resolve));

/** A list whose uploads wait until the test ends them. */
function openList(options: Partial<ConstructorParameters<typeof UploadList>[0]> = {}) {
  // One entry per call of `send`, in the order of the calls.
  const uploads: {
    name: string;
    signal: AbortSignal;
    report: (fraction: number) => void;
    succeed: (id: number) => Promise<unknown>;
    fail: () => Promise<unknown>;
  }[] = [];
  const send: SendAttachment = ({ name }, report, signal) =>
    new Promise((resolve, reject) => {
      uploads.push({
        name,
        signal,
        report,
        succeed: (id) => (resolve(id), settled()),
        fail: () => (reject(new Error("cut")), settled()),
      });
    });
  // The given options come last, so a test can replace the defaults as well as add to them.
  const list = new UploadList({ send, failure: ({ name }) => `${name} fejlede`, ...options });
  const drafts = () => list.state.get().drafts;
  return {
    list,
    drafts,
    names: () => drafts().map(({ name }) => name),
    error: () => list.state.get().error,
    add: (...added: DraftAttachment[]) => list.add(async () => added),
    // Throws where no such upload was started, so a test stops there instead of passing over it.
    upload: (at: number) => {
      const upload = uploads.at(at);
      if (!upload) throw new Error("No such upload");
      return upload;
    },
    count: () => uploads.length,
  };
}

// Follows one picture through choosing, shrinking, a failed upload and a retry. `complete` is true
// for an empty list, turns false as soon as the picker opens, and comes back only when the upload
// has succeeded.
test("a file holds back what it belongs to from the moment it is chosen", async () => {
  const { list, drafts, count, upload } = openList();
  const progress = () => progressOf(list.state.get());
  expect(progress()).toEqual({ uploading: false, complete: true });
  const { draft, scaled } = large("a");
  let handOver: (picked: DraftAttachment[]) => void = () => {};
  const adding = list.add(() => new Promise((resolve) => (handOver = resolve)));
  expect(progress()).toEqual({ uploading: true, complete: false });
  handOver([draft]);
  await adding;
  expect(drafts()).toMatchObject([{ uri: "file:///a" }]);
  // The draft is already listed under its first address, but nothing is sent before the smaller
  // copy is ready.
  expect(count()).toBe(0);
  expect(progress()).toEqual({ uploading: true, complete: false });

  await scaled();
  expect(drafts()).toMatchObject([{ uri: "file:///small-a" }]);
  await upload(0).fail();
  // A failed file is no longer uploading, yet it still keeps the whole from being complete.
  expect(progress()).toEqual({ uploading: false, complete: false });
  const [failed] = drafts();
  if (failed) list.retry(failed);
  await upload(1).succeed(1);
  expect(progress()).toEqual({ uploading: false, complete: true });
});

// Closes the list while one picture is being shrunk and a picker is still open, then lets both
// finish.
test("what nobody waits for any more isn't uploaded, and leaves no file behind", async () => {
  const { list, add, drafts, count } = openList();
  const { draft, scaled } = large("a");
  await add(draft);
  let handOver: (picked: DraftAttachment[]) => void = () => {};
  const adding = list.add(() => new Promise((resolve) => (handOver = resolve)));
  list.close();
  handOver([file("b")]);
  await adding;
  await scaled();
  expect(drafts()).toEqual([]);
  expect(count()).toBe(0);
  // The order tells when each copy goes: the listed one on closing, the late pick when it is
  // handed over, and the small copy once the shrinking ends.
  expect(discarded()).toEqual(["file:///a", "file:///b", "file:///small-a"]);
  expect(progressOf(list.state.get())).toEqual({ uploading: false, complete: true });
});

test("where there is place for one, the newest choice wins, whichever upload ends first", async () => {
  const { list, add, drafts, upload } = openList({ onlyNewest: true });
  await add(file("first"));
  // The library was opened once more, and closed again.
  await add();
  // An empty choice replaces nothing, even where only the newest is kept.
  expect(drafts()).toMatchObject([{ name: "first" }]);
  await add(file("second"));
  // The second upload ends before the first. The late answer to the first must neither bring it
  // back nor overwrite the id 2.
  await upload(1).succeed(2);
  await upload(0).succeed(1);
  expect(drafts()).toMatchObject([{ name: "second", uploadId: 2 }]);
  expect(list.state.get().error).toBeNull();
  expect(discarded()).toEqual(["file:///first"]);
});

// Both uploads are open at the same time, and the second ends while the first is halfway.
test("every file uploads at once, and what is told of one reaches that one alone", async () => {
  const { add, drafts, upload, error, list } = openList();
  await add(file("a"), file("b"));
  upload(0).report(0.5);
  await upload(1).succeed(7);
  // A report that comes after success is ignored: the progress stays at 1 and doesn't fall back to
  // 0.9.
  upload(1).report(0.9);
  expect(drafts()).toMatchObject([
    { name: "a", progress: 0.5, uploadId: null },
    { name: "b", progress: 1, uploadId: 7 },
  ]);

  await upload(0).fail();
  expect(drafts()[0]).toMatchObject({ failed: true, uploadId: null });
  expect(error()).toBe("a fejlede");
  const [failed] = drafts();
  if (failed) list.retry(failed);
  expect(error()).toBeNull();
  expect(drafts()[0]).toMatchObject({ failed: false, progress: 0 });
  // The retry is the third call of `send`, after those for a and b, hence index 2.
  await upload(2).succeed(8);
  expect(drafts()[0]).toMatchObject({ uploadId: 8 });
});

test("a removed file's upload ends, and nothing is heard of it again", async () => {
  const { add, drafts, upload, error, list } = openList();
  await add(file("a"), file("b"));
  list.remove(drafts()[0]?.key ?? "");
  expect(upload(0).signal.aborted).toBe(true);
  // An aborted upload still rejects, as a real one would, but that must not show as an error. The
  // same goes for `stop` below.
  await upload(0).fail();
  expect(error()).toBeNull();
  list.stop();
  expect(upload(1).signal.aborted).toBe(true);
  await upload(1).fail();
  expect(error()).toBeNull();
});

// Three files are there when the slow picker opens, so it is told 10 - 3 = 7. Five more arrive
// meanwhile, which makes 8, and of the seven it then hands over only two still fit.
test("the list never passes its cap, also when two additions overlap", async () => {
  const { list, add, drafts } = openList();
  await add(...files(3));
  const asked: number[] = [];
  let finishSlowly: (picked: DraftAttachment[]) => void = () => {};
  const slow = list.add((most) => {
    asked.push(most);
    return new Promise((resolve) => (finishSlowly = resolve));
  });
  await add(...files(5));
  finishSlowly(files(7));
  await slow;
  expect(asked).toEqual([7]);
  expect(drafts()).toHaveLength(10);

  const picker = jest.fn();
  await list.add(picker);
  // With the list full, the picker isn't even opened.
  expect(picker).not.toHaveBeenCalled();
});

// Two of the three files are refused, but there is one message, and only the accepted file is
// uploaded.
test("refused files are left out and told of once; a picker that fails changes nothing", async () => {
  const { list, add, names, error, count } = openList({
    refusal: ({ name }) => (name.startsWith("stor") ? "For stor." : null),
  });
  await add(file("stor 1"), file("lille"), file("stor 2"));
  expect(names()).toEqual(["lille"]);
  expect(count()).toBe(1);
  expect(error()).toBe("For stor.");
  await list.add(() => Promise.reject(new Error("closed")));
  // A picker that fails leaves the earlier message standing; the next addition that goes through
  // clears it.
  expect(error()).toBe("For stor.");
  await add(file("flere"));
  expect(error()).toBeNull();
});

test("a file moves one place, and never out of the list", async () => {
  const { list, add, drafts, names } = openList();
  await add(file("a"), file("b"), file("c"));
  // Takes the keys of the first and the last file; the gap between the commas skips the middle
  // one.
  const [a = "", , c = ""] = drafts().map(({ key }) => key);
  list.move(a, 1);
  expect(names()).toEqual(["b", "a", "c"]);
  // The last file can't go further, and asking for "d0" changes nothing either, so the order stays
  // as it was.
  list.move(c, 1);
  list.move("d0", 1);
  expect(names()).toEqual(["b", "a", "c"]);
});
