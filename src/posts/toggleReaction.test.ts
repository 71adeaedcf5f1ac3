/*
 * Checks what is shown and sent when reactions are toggled faster than the server answers, or are
 * refused. The tests toggle through a mocked API, starting from a cached post with two reactions,
 * none of them the user's. What is drawn is read as a screen does it, unsent changes first and
 * then the record.
 */
import { makePost } from "@/demo/makePost";
import type { ReactionSummary } from "@/emoji/records";
import { ApiError } from "@/session/api/ApiError";
import type { ApiEnvelope } from "@/session/api/records";
import { postKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Post, ReactionAnswer } from "./records";
import { toggleReaction, unsentReactions } from "./toggleReaction";

const ID = 100;
const of = (count: number, mine: boolean): ReactionSummary => ({
  counts: count > 0 ? [{ emoji: "👍", count, url: null, mine }] : [],
  mine: mine ? "👍" : null,
});
const answer = (reactions: ReactionSummary): ApiEnvelope<ReactionAnswer> => ({
  data: { postId: ID, reactions },
  meta: {},
});
const cached = () => queryClient.getQueryData<Post>(postKey(ID))?.reactions ?? of(0, false);
const drawn = () => unsentReactions(ID) ?? cached();
/**
 * The entry of a finished change is removed in a scheduled callback, so it stays until the fake
 * clock moves.
 */
const settle = () => jest.advanceTimersByTimeAsync(1);

type Request = jest.Mock<Promise<ApiEnvelope<ReactionAnswer>>, [number, string]>;
const api: Record<"setReaction" | "removeReaction", Request> = {
  setReaction: jest.fn(),
  removeReaction: jest.fn(),
};
const toggle = () => toggleReaction(api, ID, cached(), { emoji: "👍" });

// Only the record is set anew here. The map of unsent changes outlives a test, so each test has to
// settle before it ends.
beforeEach(() => {
  jest.useFakeTimers();
  const group = { id: 4, slug: "haven", name: "Haven" };
  const post = makePost(ID, group, null, "2026-01-01T11:00:00.000Z", [], { reactions: of(2, false) });
  queryClient.setQueryData(postKey(ID), post);
});

test("two quick presses are sent in order, and the answer to the first doesn't undo the second", async () => {
  let like: (sent: ApiEnvelope<ReactionAnswer>) => void = () => {};
  api.setReaction.mockReturnValue(new Promise((resolve) => (like = resolve)));
  api.removeReaction.mockResolvedValue(answer(of(3, false)));
  const first = toggle();
  expect(drawn()).toEqual(of(3, true));
  const second = toggle();
  expect(drawn()).toEqual(of(2, false));
  await settle();
  expect(api.removeReaction).not.toHaveBeenCalled();

  // The server counts 4, one more than was drawn. The record takes that over, but the second press
  // still has its entry, so 2 stays on screen.
  like(answer(of(4, true)));
  await first;
  expect(drawn()).toEqual(of(2, false));
  await second;
  await settle();
  expect(drawn()).toEqual(of(3, false));
  expect(unsentReactions(ID)).toBeUndefined();
});

test("a refused reaction goes back, and the next one is sent all the same", async () => {
  api.setReaction.mockRejectedValueOnce(new ApiError(0, "offline"));
  api.removeReaction.mockResolvedValueOnce(answer(of(2, false)));
  // The second press builds on the unsent summary, where the user has already reacted, and so
  // becomes a removal even though the first is refused.
  const [refused, next] = [toggle(), toggle()];
  await expect(refused).rejects.toMatchObject({ status: 0 });
  await next;
  expect(api.removeReaction).toHaveBeenCalledTimes(1);

  api.setReaction.mockRejectedValueOnce(new ApiError(409, {}));
  const last = toggle();
  expect(drawn()).toEqual(of(3, true));
  await expect(last).rejects.toMatchObject({ status: 409 });
  await settle();
  expect(drawn()).toEqual(of(2, false));
});
