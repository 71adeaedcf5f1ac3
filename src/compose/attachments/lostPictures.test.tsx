/*
 * Plays through an app that ends during a choice. Each `start` loads the modules with empty memory
 * over the same disk, so a choice reaches the next start only by what was written there.
 */
import * as disk from "expo-file-system";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";

const mockPending = jest.fn();
jest.mock("expo-image-picker", () => ({ getPendingResultAsync: () => mockPending() }));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

const { Directory, File, Paths } = disk;
const folder = new Directory(Paths.cache, "ImagePicker");
const copy = (name: string, text: string) => {
  const file = new File(folder, name);
  file.write(text);
  return file.uri;
};
/** What a start of the app has in memory. */
function start(userId: number): typeof import("./lostPictures") {
  let started: typeof import("./lostPictures") | undefined;
  // Isolated modules would otherwise load a file system of their own. Unlike `jest.mock`, `doMock`
  // isn't hoisted, so it can use `disk`.
  jest.doMock("expo-file-system", () => disk);
  jest.isolateModules(() => {
    // The owner must be set in the isolated copy, which is the one that `lostPictures` reads; the
    // `setOwner` imported above belongs to another.
    require("@/session/cache/ownedFiles").setOwner(userId);
    started = require("./lostPictures");
  });
  if (!started) throw new Error("Not started");
  return started;
}
/** The app ends while something is chosen. */
const ends = () => new Promise<never>(() => {});

beforeEach(() => {
  mockPending.mockResolvedValue(null);
  setOwner(1);
  forgetEverything();
  if (folder.exists) folder.delete();
  folder.create();
});

test("a picture that was taken when the app had ended comes to its own place, once, and to nobody else", async () => {
  copy("sent.jpeg", "earlier");
  const first = start(1);
  await first.chooseFor("post:have", async () => copy("chosen.jpeg", "handed over"));
  // Not awaited, as it never settles. The list of earlier copies and both new files are written
  // before the first await, so the next start finds them.
  void first.chooseFor("100", async () => {
    copy("video.mp4", "only begun");
    copy("taken.jpeg", "new");
    return ends();
  });

  // Another user reads the stored choices as empty and so writes nothing, which leaves the first
  // user's record whole.
  expect(await start(2).takeLostPictures("100")).toEqual([]);
  const second = start(1);
  // Searching turns the earlier copies into what was found, so the copy written next can't be
  // counted in.
  await second.findLostPictures();
  copy("other.jpeg", "chosen since");
  // It waits until its place is opened, even if the app is closed before.
  const third = start(1);
  expect(await third.takeLostPictures("post:have")).toEqual([]);
  expect(await third.takeLostPictures("100")).toMatchObject([{ uri: expect.stringMatching(/taken\.jpeg$/) }]);
  expect(await third.takeLostPictures("100")).toEqual([]);
});

test("a choice whose end was never heard of gets nothing that was chosen since for something else", async () => {
  const first = start(1);
  void first.chooseFor("100", ends);
  // Beginning this choice drops the unfinished "100", because only choices with found pictures are
  // kept beside a new one.
  await first.chooseFor("200", async () => copy("other.jpeg", "attached there"));
  expect(await start(1).takeLostPictures("100")).toEqual([]);
});

test("what the phone itself hands over comes whole, and a closed camera leaves nothing", async () => {
  void start(1).chooseFor("100", ends);
  const assets = [{ uri: "file:///a.mp4", type: "video", duration: 2000, mimeType: "video/mp4" }];
  // Answers one call only; after it, `beforeEach`'s null holds again for the closed camera. The
  // 2000 milliseconds come back as 2 seconds.
  mockPending.mockResolvedValueOnce({ canceled: false, assets });
  expect(await start(1).takeLostPictures("100")).toEqual([
    { kind: "video", uri: "file:///a.mp4", name: null, type: "video/mp4", duration: 2 },
  ]);

  void start(1).chooseFor("100", async () => {
    copy("closed.jpeg", "");
    return ends();
  });
  expect(await start(1).takeLostPictures("100")).toEqual([]);
});
