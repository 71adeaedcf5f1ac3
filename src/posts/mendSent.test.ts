/*
 * Checks which changes `mendSent` makes by editing the post that arrived, and which make it delete
 * that post and return null, so that the caller has to send a new one.
 */
import { makePost } from "@/demo/makePost";
import { mendSent } from "./mendSent";
import type { NewPost } from "./records";

const MADE = makePost(7, { id: 4, slug: "haven", name: "Haven" }, null, "2026-01-01T11:00:00.000Z", [], {});
const POST: NewPost = {
  bodyMarkdown: "Hvornår?",
  title: null,
  attachments: [],
  isAnonymous: false,
  dismissedLinkPreviewUrl: null,
};
/**
 * `POST` has no `polls` field at all, so the two poll rows cover a field that is missing on either
 * side.
 */
const WITH_POLL: NewPost = {
  ...POST,
  polls: [
    {
      name: "Hvornår?",
      type: "regular",
      options: ["Lørdag", "Søndag"],
      votersVisible: true,
      results: "always",
      closeAt: null,
    },
  ],
};

// The columns are the name, what was sent, what is wanted now, and the outcome.
test.each<[string, NewPost, NewPost, "changed" | "made anew"]>([
  ["another word", POST, { ...POST, bodyMarkdown: "Hvor?" }, "changed"],
  ["another name", POST, { ...POST, isAnonymous: true }, "made anew"],
  ["a poll that was added", POST, WITH_POLL, "made anew"],
  ["a poll that was taken out", WITH_POLL, POST, "made anew"],
])("what may have arrived, and has %s since", async (_, sent, wanted, becomes) => {
  const api = { updatePost: jest.fn().mockResolvedValue({ data: MADE }), deletePost: jest.fn() };
  const mended = await mendSent(api, MADE, wanted, sent);
  // The faked edit answers with `MADE`, so getting it back means that the edit was used; null goes
  // with exactly one deletion.
  expect(mended).toBe(becomes === "changed" ? MADE : null);
  expect(api.deletePost).toHaveBeenCalledTimes(becomes === "changed" ? 0 : 1);
});
