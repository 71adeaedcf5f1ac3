/*
 * Checks when `useReading` tells the server that a post has been seen, and which instant it keeps
 * as the border of what is new. Each test renders the hook with a post last seen at some instant,
 * then changes its props or lets fake time pass. The marks sent are read from a mocked API.
 */
import { act, renderHook } from "@testing-library/react-native";
import { makePost } from "@/demo/makePost";
import { makeThread, person } from "@/posts/thread/testing/makeThread";
import { carryBaseline } from "@/posts/unreadBaseline";
import { forgetEverything } from "@/session/cache/wipe";
import { useReading } from "./useReading";

const mockApi = { markPostsRead: jest.fn(async () => ({})) };
// Jest lifts this call above the imports, and allows it to name `mockApi` only because of the
// prefix "mock". The variable is read later, when the hook runs.
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => mockApi }));
jest.mock("@/session/useOnScreen", () => ({ useOnScreen: (shown: boolean) => shown }));
// It brings everything that uploads need.
jest.mock("@/session/api/transport", () => ({}));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

const POST = 100;
/** When comment `id` was written. */
const at = (id: number) => `2026-01-01T12:0${id}:00.000Z`;
const post = (viewerLastSeenAt: string | null) => {
  const group = { id: 4, slug: "haven", name: "Haven" };
  return makePost(POST, group, person(2), "2026-01-01T11:00:00.000Z", [], { viewerLastSeenAt });
};

interface Shown {
  seenAt: string | null;
  comments?: number[];
  isFresh?: boolean;
  focused?: boolean;
}
/**
 * Comments 1 and 2 are the default, so the newest instant is `at(2)` unless a test says otherwise.
 */
function open(first: Shown) {
  return renderHook(
    ({ seenAt, comments = [1, 2], isFresh = false, focused = true }: Shown) =>
      useReading({ post: post(seenAt), comments: makeThread(comments), isFresh, focused }),
    { initialProps: first },
  );
}
const passed = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * `flat` takes away the list of arguments around each call, so one entry is the array of marks
 * sent in one request.
 */
const marks = () => mockApi.markPostsRead.mock.calls.flat();

// Marks and baselines outlive a rendered hook, so they are wiped here, or one test would decide
// the next.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  forgetEverything();
});
afterEach(() => jest.useRealTimers());

test("what is new is told by a fresh copy alone, and stays so while the reader sees more", async () => {
  const { result, rerender } = open({ seenAt: at(2) });
  expect([result.current, marks()]).toEqual([null, []]);

  rerender({ seenAt: at(1), isFresh: true });
  expect(result.current).toBe(at(1));
  expect(marks()).toEqual([[{ id: POST, seenAt: at(2) }]]);
  // The server has heard of it. A comment that is still being sent is nothing that it knows.
  rerender({ seenAt: at(2), isFresh: true, comments: [1, 2, -9] });
  // Comment 3 has come, but the screen isn't focused: no second mark until the focus returns
  // below.
  rerender({ seenAt: at(2), isFresh: true, comments: [1, 2, 3], focused: false });
  expect([result.current, marks().length]).toEqual([at(1), 1]);
  rerender({ seenAt: at(2), isFresh: true, comments: [1, 2, 3] });
  expect(marks()[1]).toEqual([{ id: POST, seenAt: at(3) }]);
});

// The post itself says `at(2)`, which would leave nothing new; the carried `at(1)` wins.
test("what the card showed as new still is", () => {
  carryBaseline(POST, at(1));
  const { result } = open({ seenAt: at(2), isFresh: true });
  expect(result.current).toBe(at(1));
});

// The long wait sends the mark and carries `at(1)` over, so a fresh copy that already says `at(2)`
// doesn't wipe out what was new.
test("what was new stays so when the fresh copy comes only after the post counts as seen", async () => {
  const { result, rerender } = open({ seenAt: at(1) });
  await passed(5000);
  rerender({ seenAt: at(2) });
  rerender({ seenAt: at(2), isFresh: true });
  expect([result.current, marks().length]).toEqual([at(1), 1]);
});

// Leaving at once sends nothing, leaving after 400 ms does. The last reader stays, and has a third
// comment, so that there is something newer to mark than before.
test("without a fresh copy, the post counts as seen after a while, or when a reader leaves who has looked", async () => {
  open({ seenAt: null }).unmount();
  expect(marks()).toEqual([]);

  const second = open({ seenAt: null });
  await passed(400);
  expect(marks()).toEqual([]);
  second.unmount();
  expect(marks()).toHaveLength(1);

  open({ seenAt: null, comments: [1, 2, 3] });
  await passed(5000);
  expect(marks()).toHaveLength(2);
});
