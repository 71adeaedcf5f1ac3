/*
 * Checks that a change made in the cache while a read is under way outlives that read's answer,
 * for a post and for a thread of comments. Each case starts from a cached record, holds the first
 * request open, changes the cache and only then answers with the old record. The hook has to ask a
 * second time and show what that brings.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook, waitFor } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { makePost } from "@/demo/makePost";
import { dropPostEverywhere, patchPostEverywhere } from "@/posts/cachedPosts";
import { commentsKey, postKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { useComments, usePost } from "./queries";
import { makeThread, person } from "./testing/makeThread";

const mockApi = { post: jest.fn(), comments: jest.fn() };
// Jest lifts these calls above the imports, and lets a factory use an outer variable whose name
// begins with `mock`. `mockApi` is read only when `useApi` is called, by which time it is set.
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => mockApi }));
jest.mock("@/session/useOnScreen", () => ({ useOnScreen: (shown: boolean) => shown }));
// It brings everything that uploads need.
jest.mock("@/session/api/transport", () => ({}));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

const POST = 100;
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const post = (replyCount: number, mine: string | null) => {
  const fields = { replyCount, reactions: { counts: [], mine } };
  return makePost(
    POST,
    { id: 4, slug: "haven", name: "Haven" },
    person(2),
    "2026-01-01T11:00:00.000Z",
    [],
    fields,
  );
};

test.each([
  {
    what: "a reaction",
    useRecord: () => usePost(POST, true),
    key: postKey(POST),
    ask: mockApi.post,
    change: () => patchPostEverywhere(POST, { reactions: { counts: [], mine: "👍" } }),
    states: [post(1, null), post(1, "👍"), post(5, "👍")],
  },
  {
    what: "the deletion of a comment",
    useRecord: () => useComments(POST, true),
    key: commentsKey(POST),
    ask: mockApi.comments,
    change: () => dropPostEverywhere(2),
    states: [makeThread([1, 2]), makeThread([1]), makeThread([1, 3])],
  },
])(
  "$what stays when an answer from before it comes after it",
  async ({ useRecord, key, ask, change, states }) => {
    const [before, changed, after] = states;
    const answers: ((answer: object) => void)[] = [];
    // Each request stays open until the test calls its resolver, so the length of `answers` counts
    // the requests.
    ask.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    // A time just after the epoch makes the record long out of date, so that mounting asks for it.
    queryClient.setQueryData(key, before, { updatedAt: 1 });
    const { result, unmount } = renderHook<{ data: unknown }, void>(useRecord, { wrapper });
    await waitFor(() => expect(answers).toHaveLength(1));

    act(() => void change());
    answers[0]?.({ data: before, meta: {} });
    // The cache no longer holds the object that the read began with, so `readAfterChanges` drops
    // the first answer and reads again.
    await waitFor(() => expect(answers).toHaveLength(2));
    expect(result.current.data).toEqual(changed);
    answers[1]?.({ data: after, meta: {} });
    await waitFor(() => expect(result.current.data).toEqual(after));
    unmount();
  },
);
