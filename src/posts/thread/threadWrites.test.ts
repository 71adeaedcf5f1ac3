/*
 * Checks how writing and deleting comments change the cached thread, its counts and the post,
 * against a mocked server. `create` and `remove` go through `createThreadWrites`, while
 * `applyPendingLocal` plays the part of a poll that brings a list from the server. The cases cover
 * an answer that comes late, one that is lost, a refusal and a thread that isn't cached. Every
 * test starts from the records that `beforeEach` puts into the shared `queryClient`.
 */
import type { Comment, Post } from "@/posts/records";
import { makePost } from "@/demo/makePost";
import { ApiError } from "@/session/api/ApiError";
import type { ApiEnvelope } from "@/session/api/records";
import { createSendMemory } from "@/session/api/sendOnce";
import { commentsKey, postKey } from "@/session/cache/keys";
import { setOwner } from "@/session/cache/ownedFiles";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { applyPendingLocal } from "./localComments";
import { ownCommentIds } from "./ownComments";
import { comment, makeThread, person, SELF } from "./testing/makeThread";
import { createThreadWrites, type CommentInput } from "./threadWrites";

const POST = 100;
const GROUP = { id: 4, slug: "haven", name: "Haven" };
const api = {
  createComment: jest.fn<Promise<ApiEnvelope<Comment>>, [number, object, string]>(),
  comments: jest.fn(),
  updatePost: jest.fn(),
  deletePost: jest.fn(),
  post: jest.fn(),
};
const writes = createThreadWrites(api, POST, person(SELF));
const { remove } = writes;
let memory = createSendMemory();
/**
 * Reads `memory` at each call, so it uses the one that `beforeEach` has made for the test.
 */
const create = (written: CommentInput) => writes.create(written, memory);

const thread = () => queryClient.getQueryData<Comment[]>(commentsKey(POST)) ?? [];
const ids = () => thread().map(({ id }) => id);
/**
 * The numbers that have to move together: the post's two counts, and the reply count of each
 * cached comment by its id.
 */
const counts = () => {
  const post = queryClient.getQueryData<Post>(postKey(POST));
  const replies = thread().map(({ id, replyCount }) => [id, replyCount]);
  return { post: post?.replyCount, top: post?.topLevelCommentCount, replies: Object.fromEntries(replies) };
};
const input = (fields: Partial<CommentInput> = {}): CommentInput => ({
  bodyMarkdown: "Hej **alle**",
  displayText: "Hej alle",
  mentions: [],
  uploadIds: [],
  attachments: [],
  isAnonymous: false,
  dismissedLinkPreviewUrl: null,
  postedTo: POST,
  ...fields,
});
const answer = (data: Comment): ApiEnvelope<Comment> => ({ data, meta: {} });
/** What the server gives to whom doesn't look. */
const lost = new ApiError(0, "timeout");

beforeEach(() => {
  // Drops the implementations and queued answers of the test before, which is why `api.comments`
  // gets its own again below.
  jest.resetAllMocks();
  memory = createSendMemory();
  forgetEverything();
  setOwner(SELF);
  const fields = { replyCount: 5, topLevelCommentCount: 2 };
  queryClient.setQueryData(
    postKey(POST),
    makePost(POST, GROUP, person(2), "2026-01-01T11:00:00.000Z", [], fields),
  );
  // The server's list is whatever the cache holds at the time of the call, so reading the thread
  // again brings nothing new by itself.
  api.comments.mockImplementation(async () => ({ data: thread(), meta: {} }));
  // In thread order 1, 2, 3, 4, 5: 2 and 4 answer 1, and 3 answers 2. So 1 counts three replies
  // and 2 counts one.
  queryClient.setQueryData(commentsKey(POST), makeThread([[1, [2, 3], 4], 5]));
});

test("a reply shows at once, and the server's own takes its place and is counted on all above it", async () => {
  let arrive: (sent: ApiEnvelope<Comment>) => void = () => {};
  api.createComment.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  const greeting = { displayText: "@Ida ja", mentions: [{ id: 2, name: "Ida" }] };
  const sent = create(input({ postedTo: 2, ...greeting }));
  // Lets the promise steps that are due run, while the request itself is still open.
  await new Promise(setImmediate);
  // Behind 3, the last comment under 2, and in front of 4.
  const local = thread()[3];
  expect(local).toMatchObject({ parentId: 2, depth: 2, author: { id: SELF }, can: { reply: false } });
  // A negative id can't clash with the positive ones that the server's comments have here.
  expect(local?.id).toBeLessThan(0);
  // Or its row would name whom it answers once more, until the server's own is there.
  expect(local?.bodyBlocks).toMatchObject([{ content: [{ type: "mention", userId: 2 }, { text: " ja" }] }]);

  // A list that was made before the comment arrived doesn't take it away.
  const polled = applyPendingLocal(makeThread([[1, [2, 3], 4], 5]), thread(), POST);
  expect(polled.map(({ id }) => id)).toEqual([1, 2, 3, local?.id, 4, 5]);

  // One that holds it already, before its own answer has come, doesn't show it twice.
  const mine = comment(9, { parentId: 2, depth: 2, author: person(SELF) });
  const quicker = applyPendingLocal([...makeThread([[1, [2, 3], 4], 5]), mine], thread(), POST);
  expect(quicker.map(({ id }) => id)).toEqual([1, 2, 3, 4, 5, 9]);

  arrive(answer(comment(9, { parentId: 2, depth: 2 })));
  expect(await sent).toBe(9);
  expect(ids()).toEqual([1, 2, 3, 9, 4, 5]);
  // Comment 9 is under 2, which is under 1: 2 goes from 1 to 2 and 1 from 3 to 4. The post goes
  // from 5 to 6, but its top-level count stays at 2.
  expect(counts()).toEqual({ post: 6, top: 2, replies: { 1: 4, 2: 2, 3: 0, 4: 0, 5: 0, 9: 0 } });
  expect(ownCommentIds().has(9)).toBe(true);

  const old = applyPendingLocal(makeThread([[1, [2, 3], 4], 5]), thread(), POST);
  expect(old.map(({ id }) => id)).toContain(9);
  // Once a list has held it, a later one without it is right.
  applyPendingLocal(thread(), thread(), POST);
  expect(applyPendingLocal(makeThread([5]), thread(), POST)).toHaveLength(1);
  // Others may have written meanwhile.
  expect(queryClient.getQueryState(commentsKey(POST))?.isInvalidated).toBe(true);
});

test("what got no answer is found in the thread, and isn't sent again", async () => {
  api.createComment.mockRejectedValueOnce(lost);
  await expect(create(input())).rejects.toBe(lost);
  expect(ids()).toEqual([1, 2, 3, 4, 5]);
  // The thread holds nothing with these words yet.
  expect(await writes.hasArrived(input(), memory)).toBe(false);

  // It had arrived: a poll has brought it and counted it.
  const arrived = comment(9, {
    can: { ...comment(9).can, edit: true },
    createdAt: new Date().toISOString(),
  });
  queryClient.setQueryData(commentsKey(POST), [...thread(), arrived]);
  api.post.mockResolvedValue(answer({ ...arrived, bodyMarkdown: input().bodyMarkdown }));
  expect(await writes.hasArrived(input(), memory)).toBe(true);
  // The same words sent anonymously are another comment.
  expect(await writes.hasArrived(input({ isAnonymous: true }), memory)).toBe(false);
  await create(input());
  // Still the one call that got lost: this time `create` finds comment 9 instead of sending.
  expect(api.createComment).toHaveBeenCalledTimes(1);
  expect(ids()).toEqual([1, 2, 3, 4, 5, 9]);
  // `create` doesn't count a comment that it has found. The seeded 5 would otherwise be 6.
  expect(counts().post).toBe(5);

  // The same words, meant anew, are sent. When they get lost, those before aren't taken for them.
  api.createComment.mockResolvedValueOnce(answer({ ...arrived, id: 10 }));
  expect(await create(input())).toBe(10);
  api.createComment.mockRejectedValueOnce(lost);
  // Comment 9 has the same words and is still in the thread, but it has already been matched to an
  // earlier send, so the error comes through.
  await expect(create(input())).rejects.toBe(lost);
});

test("a refused comment is sent once and leaves nothing behind", async () => {
  api.createComment.mockRejectedValue(new ApiError(422, ""));
  await expect(create(input())).rejects.toMatchObject({ status: 422 });
  // A refusal is an answer, unlike a timeout, so nothing is sent a second time.
  expect(api.createComment).toHaveBeenCalledTimes(1);
  expect(ids()).toEqual([1, 2, 3, 4, 5]);
  // An empty list stays empty: no local copy is waiting to be put back.
  expect(applyPendingLocal([], thread(), POST)).toEqual([]);
});

test("a thread that isn't loaded doesn't become one of a single comment", async () => {
  queryClient.removeQueries({ queryKey: commentsKey(POST) });
  api.createComment.mockResolvedValue(answer(comment(9)));
  await create(input());
  expect(queryClient.getQueryData(commentsKey(POST))).toBeUndefined();
  // The post is cached on its own, and is counted up even without a thread.
  expect(counts().post).toBe(6);
});

test("a deleted comment keeps its place while it has replies", async () => {
  api.deletePost.mockResolvedValue(undefined);
  const find = (id: number) => thread().find((entry) => entry.id === id) ?? comment(id);
  await remove(find(2));
  expect(find(2).state).toBe("removed");
  // The post loses one, but 1 still counts three, since 2 keeps its place in the thread.
  expect(counts()).toMatchObject({ post: 4, top: 2, replies: { 1: 3 } });

  await remove(find(3));
  expect(ids()).toEqual([1, 2, 4, 5]);
  // 3 had no replies, so it goes, and both comments above it count one less. 2 stays as removed,
  // even with none left under it.
  expect(counts()).toMatchObject({ post: 3, top: 2, replies: { 1: 2, 2: 0 } });

  api.deletePost.mockRejectedValue(lost);
  // The deletion got no answer, so the comment is asked for. It is still there, which makes the
  // failure real.
  api.post.mockResolvedValueOnce(answer(find(5)));
  await expect(remove(find(5))).rejects.toBe(lost);
  expect(ids()).toContain(5);
  // Only the answer was lost.
  api.post.mockRejectedValueOnce(new ApiError(404, {}));
  // Now the question is answered with 404: the comment is gone, so `remove` succeeds and 5 is
  // taken off both counts of the post.
  await remove(find(5));
  expect(counts()).toMatchObject({ post: 2, top: 1 });
});
