import { rewritePicture } from "@/platform/pictures/rewritePicture";
import { scaledDown } from "@/platform/pictures/scaledDown";
import { preparePasted, preparePicture } from "./preparePicture";

jest.mock("@/platform/pictures/rewritePicture", () => ({ rewritePicture: jest.fn() }));

const rewrite = jest.mocked(rewritePicture);
// Set anew before each test, because the test of an unreadable picture leaves the mock rejecting.
beforeEach(() => rewrite.mockResolvedValue({ uri: "file:///new", width: 1, height: 1 }));

const picked = (name: string | null, type: string, width: number, height: number) => ({
  kind: "picture" as const,
  uri: "file:///old",
  name,
  type,
  width,
  height,
});

// A JPEG is kept up to a longest side of 2048. Only the endings heic, heif and png give way to
// .jpg, so a.gif keeps its name although its type changes.
test.each([
  ["a small JPEG as it is", picked("a.jpg", "image/jpeg", 1000, 800), "old", "a.jpg"],
  ["a large JPEG smaller", picked("a.JPG", "image/jpeg", 4000, 3000), "new", "a.JPG"],
  ["a small screenshot as a JPEG", picked("skærm.PNG", "image/png", 1000, 800), "new", "skærm.jpg"],
  ["a GIF as a JPEG by its old name", picked("a.gif", "image/gif", 100, 100), "new", "a.gif"],
  ["a photo without a name", picked(null, "image/heic", 4000, 3000), "new", "billede-5.jpg"],
])("sends %s", async (_, picture, uri, name) => {
  // The 5 shows only where a name has to be made up, as in billede-5.jpg.
  expect(await preparePicture(picture, 5)).toEqual({ uri: `file:///${uri}`, name, type: "image/jpeg" });
});

test("a picture that can't be read goes as it was picked", async () => {
  rewrite.mockRejectedValue(new Error("unreadable"));
  const picture = await preparePicture(picked("a.heic", "image/heic", 4000, 3000), 5);
  expect(picture).toEqual({ uri: "file:///old", name: "a.heic", type: "image/heic" });
  // The mock still rejects here, so the pasted picture falls back to its own name and type too.
  expect(await preparePasted("file:///tmp/b.heif", 5)).toMatchObject({ name: "b.heif", type: "image/heif" });
});

test.each([
  ["file:///tmp/a%20b.png", { uri: "file:///tmp/a%20b.png", name: "a b.png", type: "image/png" }],
  ["file:///tmp/c.HEIC", { uri: "file:///new", name: "c.png", type: "image/png" }],
  ["content://clip/", { uri: "content://clip/", name: "billede-5.png", type: "image/png" }],
])("a pasted %s", async (uri, file) => {
  expect(await preparePasted(uri, 5)).toEqual(file);
});

test("the longest side, or the width alone, decides the size", () => {
  const longest = { side: "longest", most: 2048 } as const;
  expect(scaledDown({ width: 4000, height: 3000 }, longest)).toEqual({ width: 2048 });
  expect(scaledDown({ width: 3000, height: 4000 }, longest)).toEqual({ height: 2048 });
  expect(scaledDown({ width: 2048, height: 2048 }, longest)).toBeNull();
  // A width of 1000 is within the limit, so the height of 5000 doesn't count.
  expect(scaledDown({ width: 1000, height: 5000 }, { side: "width", most: 2048 })).toBeNull();
});
