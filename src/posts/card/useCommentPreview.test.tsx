/*
 * Runs the hook behind a card's comments with fake timers and a mocked API, and checks which rows
 * it shows, which comments it marks as new, when it loads the whole thread and when it reports the
 * post as seen. `show` draws the hook and boils its result down to ids, so that a test can
 * rerender with another record and compare short lists. The query client is shared, so each test
 * starts by wiping it.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { makePost } from "@/demo/makePost";
import type { Comment, Post } from "@/posts/records";
import { makeThread, person, SELF, type Node } from "@/posts/thread/testing/makeThread";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { remember, type CardMemory } from "./cardMemory";
import { useCommentPreview, type PreviewOptions } from "./useCommentPreview";

/**
 * Jest lifts the `jest.mock` calls above the imports and lets their factories use an outer
 * variable only if its name begins with `mock`.
 */
const mockApi = { comments: jest.fn(), markPostsRead: jest.fn(async () => ({})) };
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => mockApi }));
jest.mock("@/session/useSelfId", () => ({ useSelfId: () => 1 }));
// It brings everything that uploads need.
jest.mock("@/session/api/transport", () => ({}));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

const POST = 100;
const GROUP = { id: 4, slug: "haven", name: "Haven" };
const THREAD: Node[] = [1, 2, 3, 4, 5, 6, 7, 8];
/** When comment `id` was written. */
const at = (id: number) => `2026-01-01T12:0${id}:00.000Z`;

/**
 * The record carries comments 1 to 3 of 8, which leaves a gap of 5, and was last seen at the time
 * of comment 8, so nothing is new unless a test says so.
 */
function post(fields: Partial<Post>): Post {
  const comments = makeThread(THREAD.slice(0, 3));
  return makePost(POST, GROUP, person(SELF), "2026-01-01T11:00:00.000Z", [], {
    comments,
    replyCount: 8,
    topLevelCommentCount: 8,
    viewerLastSeenAt: at(8),
    ...fields,
  });
}

const OPTIONS: PreviewOptions = { active: true, highlightUnread: true, baselineReady: true, without: false };
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

/**
 * Options left out of a later `rerender` fall back to OPTIONS, not to those given here, so
 * `memory` has to be passed again where it matters.
 */
function show(first: Post, options: Partial<PreviewOptions> = {}) {
  const view = renderHook(
    (props: { post: Post } & Partial<PreviewOptions>) =>
      useCommentPreview(props.post, { ...OPTIONS, ...props }),
    { wrapper, initialProps: { post: first, ...options } },
  );
  const preview = () => view.result.current;
  return {
    ...view,
    preview,
    // A gap becomes its count in brackets, such as "[5]", to tell it from a comment's id.
    rows: () => preview().rows.map((row) => (row.kind === "gap" ? `[${row.count}]` : row.comment.id)),
    unread: () =>
      preview().rows.flatMap((row) =>
        row.kind === "comment" && preview().isUnread(row.comment) ? row.comment.id : [],
      ),
  };
}

/**
 * The async variant lets promises settle as the clock moves, so mocked answers arrive too.
 */
const passed = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  forgetEverything();
  mockApi.comments.mockResolvedValue({ data: makeThread(THREAD), meta: {} });
});

test("the beginning of the thread shows, and the whole of it is loaded when somebody asks", async () => {
  const memory: CardMemory = new Map();
  const card = show(post({}), { memory });
  await passed(0);
  // The size of the gap is known from the record, so no request is needed to draw it.
  expect([card.rows(), mockApi.comments.mock.calls]).toEqual([[1, 2, 3, "[5]"], []]);

  // Without ids this only says that the thread is wanted, which switches the query on.
  act(() => card.preview().reveal([]));
  await passed(10);
  act(() => card.preview().reveal([4, 5, 6]));
  expect(card.rows()).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
  card.unmount();
  // The new card shows all rows at its first drawing: the memory kept what was revealed, and the
  // query cache still has the thread.
  expect(show(post({}), { memory }).rows()).toHaveLength(8);
});

test("what was new at the first look stays marked, and only a fresh record tells what is", async () => {
  const stale = post({ viewerLastSeenAt: at(1) });
  const card = show(stale, { baselineReady: false });
  expect(card.unread()).toEqual([]);

  // Without `baselineReady: false` the default applies, and time 2 is frozen. Six are new but the
  // preview holds only comment 3 of them, so the thread is loaded for the others.
  card.rerender({ post: post({ viewerLastSeenAt: at(2), unreadCommentCount: 6 }) });
  await passed(10);
  expect(card.unread()).toEqual([3, 4, 5, 6, 7, 8]);
  card.rerender({ post: post({ viewerLastSeenAt: at(8) }) });
  expect(card.unread()).toEqual([3, 4, 5, 6, 7, 8]);
});

test("a new comment folds away none of those that the card shows", () => {
  const withComments = (count: number) =>
    post({
      comments: makeThread(THREAD.slice(0, count)),
      topLevelCommentCount: count,
      viewerLastSeenAt: at(6),
    });
  const card = show(withComments(6));
  card.rerender({ post: withComments(7) });
  expect(card.rows()).toEqual([1, 2, 3, "[3]", 7]);
});

test("a list that forgets what was new has it told anew", () => {
  const memory: CardMemory = new Map();
  const card = show(post({ viewerLastSeenAt: at(2), unreadCommentCount: 1 }), { memory });
  expect(card.unread()).toEqual([3]);
  // With the frozen baseline gone, the next drawing freezes time 8, after which nothing is new.
  remember(memory, POST, { frozen: undefined });
  card.rerender({ post: post({ viewerLastSeenAt: at(8) }), memory });
  expect(card.unread()).toEqual([]);
});

test("a post counts as seen after a second in sight, up to its newest comment", async () => {
  const marks = () => mockApi.markPostsRead.mock.calls.length;
  const card = show(post({ viewerLastSeenAt: null }));
  // Neither wait reaches the 1000 ms: the new record at 900 starts the timer again, and going out
  // of sight at 1800 cancels it.
  await passed(900);
  const later: Comment[] = makeThread(THREAD.slice(0, 4));
  card.rerender({ post: post({ viewerLastSeenAt: null, comments: later }) });
  await passed(900);
  card.rerender({ post: post({}), active: false });
  await passed(5000);
  expect(marks()).toBe(0);

  card.rerender({ post: post({ comments: later }), active: true });
  await passed(3000);
  // The stamp is that of comment 4, the newest in the record, and not the time of the look.
  expect(mockApi.markPostsRead).toHaveBeenCalledWith([{ id: POST, seenAt: at(4) }]);
});
