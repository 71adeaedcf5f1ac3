/*
 * Checks that a moderator's verdict reaches the cached feed at once, both for a flagged post and
 * for a flagged comment below it. The server is mocked to accept everything, so the differences in
 * the feed come from useJudgeFlag's own changes to the cache.
 */
import { renderHook } from "@testing-library/react-native";
import { feedEntry } from "@/posts/feed/testing/feedEntry";
import type { FeedEntry, Post } from "@/posts/records";
import { comment } from "@/posts/thread/testing/makeThread";
import { FEED_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Flag } from "../../records";
import { type FlagVerdict, useJudgeFlag } from "./queries";

/**
 * One mock answers all three verdicts, so this test doesn't notice which of them was called. Jest
 * lifts jest.mock above the imports and allows such a factory to use outer variables when their
 * names begin with "mock".
 */
const mockDecided = jest.fn(async () => ({ data: {} }));
jest.mock("@/session/api/ApiContext", () => ({
  useApi: () => ({ dismissFlag: mockDecided, hideFlagged: mockDecided, deleteFlagged: mockDecided }),
}));
jest.mock("@/session/api/transport", () => ({ newIdempotencyKey: () => "key" }));
// The client is shared by the whole module, so its entries are removed at the end.
afterAll(() => queryClient.clear());

/**
 * Comment 8 belongs to post 3, which ties the verdict on the comment to the entry below.
 */
const reported = comment(8, { rootPostId: 3 });
const entry = feedEntry(3, { comments: [reported], replyCount: 1, topLevelCommentCount: 1 });
const container = { type: "group" } as const;
/**
 * The part of the feed being compared; comments holds just the isHidden value of each comment.
 */
const whole = { id: 3, isHidden: false, replyCount: 1, comments: [false] };

// Each row gives the verdict, the feed after judging the post, and the entry after judging the
// comment. A deleted post leaves an empty feed, while a deleted comment leaves its post with
// replyCount 0.
test.each<[FlagVerdict, Pick<Post, "id" | "isHidden" | "replyCount">[], object]>([
  ["dismissed", [whole], whole],
  ["post_hidden", [{ ...whole, isHidden: true }], { ...whole, comments: [true] }],
  ["post_deleted", [], { ...whole, replyCount: 0, comments: [] }],
])("a verdict shows wherever what it is about stands: %s", async (verdict, ofPost, ofComment) => {
  queryClient.setQueryData(FEED_KEY, [entry]);
  const flag: Flag = {
    id: 1,
    status: "pending",
    createdAt: "2026-01-01T00:00:00.000Z",
    reason: null,
    isAutomatic: true,
    reportedBy: null,
    reportedRule: null,
    content: { container, state: "comment", comment: reported },
    reportedCopy: null,
    reviewedBy: null,
    reviewedAt: null,
    reviewNote: null,
    rule: null,
    can: { dismiss: true, hidePost: true, deletePost: true },
  };
  const { result } = renderHook(() => useJudgeFlag("haven"));
  const shown = () =>
    queryClient
      .getQueryData<FeedEntry[]>(FEED_KEY)
      ?.map(({ post: { id, isHidden, replyCount, comments } }) => ({
        id,
        isHidden,
        replyCount,
        comments: comments?.map((one) => one.isHidden),
      }));
  await result.current(flag, verdict, null, null, "m-1");
  expect(shown()).toEqual([ofComment]);

  // The first verdict has changed the feed, so it is filled again before the same verdict is given
  // on the post.
  queryClient.setQueryData(FEED_KEY, [entry]);
  const content = { container, state: "post", post: entry.post } as const;
  await result.current({ ...flag, content }, verdict, null, null, "m-2");
  expect(shown()).toEqual(ofPost);
});
