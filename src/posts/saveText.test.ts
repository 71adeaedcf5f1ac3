/*
 * Saves edits with saveText through the API client, answered by the demo's handler instead of a
 * network. Each test creates its own comment with one file, then changes it, and wraps updatePost
 * or post where an answer has to get lost or come late.
 */
import { createDemo } from "@/demo/createDemo";
import { ApiError } from "@/session/api/ApiError";
import { createApi } from "@/session/api/createApi";
import type { Comment, PostChange } from "./records";
import { saveText } from "./saveText";

const { handle } = createDemo({ storeShots: false });
const api = createApi({
  request: async ({ method, path, query = {}, body }) =>
    structuredClone(handle({ method, path, query, body: body as Record<string, unknown> })),
  upload: jest.fn(),
  uploadVideo: jest.fn(),
});
const files = [{ uploadId: 41 }];
/**
 * What the form held when it was opened. saveText counts a field as changed only if it differs
 * from this.
 */
const began: PostChange = { bodyMarkdown: "En stige", attachments: files };

/** What somebody changes of a comment, what they have changed on another phone since they opened it, and what stands. */
test.each<[Partial<PostChange>, Partial<PostChange>, PostChange]>([
  [{ bodyMarkdown: "To stiger" }, {}, { bodyMarkdown: "To stiger", attachments: files }],
  [{ attachments: [] }, {}, { bodyMarkdown: "En stige", attachments: [] }],
  [{ attachments: [] }, { bodyMarkdown: "Tre" }, { bodyMarkdown: "Tre", attachments: [] }],
  [{ bodyMarkdown: "To" }, { attachments: [] }, { bodyMarkdown: "To", attachments: [] }],
])("an edit of %j after %j leaves %j", async (change, elsewhere, expected) => {
  const { id } = (await api.createComment(3000, { bodyMarkdown: "En stige", attachments: files }, "key"))
    .data;
  // The other phone saves after the form was opened, so `began` knows nothing of it. In the third
  // row the text still equals "En stige", so the newer "Tre" is sent with the emptied files.
  await api.updatePost(id, { ...began, ...elsewhere });
  await saveText(api, id, { wanted: { ...began, ...change }, begin: () => [began] });
  const { bodyMarkdown, attachments } = (await api.post<Comment>(id)).data ?? {};
  expect({ bodyMarkdown, attachments: attachments?.map(({ uploadId }) => ({ uploadId })) }).toEqual(expected);
});

test.each([
  ["has arrived", true],
  ["hasn't", false],
])("an edit without an answer is told as saved only when it %s", async (_, arrives) => {
  const { id } = (await api.createComment(3000, { bodyMarkdown: "En stige", attachments: files }, "other"))
    .data;
  const lost = new ApiError(0, null);
  const updatePost = async (...change: Parameters<typeof api.updatePost>) => {
    // The change is stored before the error is thrown, so reading the comment again can find it.
    // Otherwise the old text still stands and the error reaches the caller.
    if (arrives) await api.updatePost(...change);
    throw lost;
  };
  const saving = saveText({ ...api, updatePost }, id, {
    wanted: { ...began, bodyMarkdown: "To stiger" },
    begin: () => [began],
  });
  // Turns a rejection into a value, so one check covers both cases, and toBe asks for the very
  // same error object.
  const ending = saving.then(
    (saved) => saved?.bodyMarkdown,
    (error: unknown) => error,
  );
  expect(await ending).toBe(arrives ? "To stiger" : lost);
});

test("what is read again for an earlier save is never taken for what stands after a newer one", async () => {
  const { id } = (await api.createComment(3000, { bodyMarkdown: "En stige", attachments: files }, "third"))
    .data;
  const updatePost = async (...change: Parameters<typeof api.updatePost>) => {
    await api.updatePost(...change);
    throw new ApiError(0, null);
  };
  let answer = () => {};
  let reads = 0;
  const post: typeof api.post = async (...asked) => {
    const there = await api.post<never>(...asked);
    reads += 1;
    // The second read is the first save looking up what became of its change. Its answer is
    // fetched before the pause, so it still says "To stiger" when it is let go.
    if (reads === 2) await new Promise<void>((resolve) => (answer = resolve));
    return there;
  };
  const save = (bodyMarkdown: string) =>
    saveText({ post, updatePost }, id, { wanted: { ...began, bodyMarkdown }, begin: () => [began] }).then(
      (saved) => saved?.bodyMarkdown,
      () => "unknown",
    );
  const first = save("To stiger");
  // Gives the first save time to reach the held read. Started sooner, the second save could make
  // read number two itself.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(await save("Tre stiger")).toBe("Tre stiger");
  answer();
  // The late answer matches what the first save sent, but "Tre stiger" has replaced it by now, so
  // that save must reject.
  expect(await first).toBe("unknown");
});
