/*
 * Runs `useFeed` against a fake server and a fake clock, to check when new posts are merely
 * offered and when they enter the list. A test changes `entries`, `state` or `fails`, moves the
 * clock with `pass`, and then compares the shown ids and the count on offer. The query client is
 * the app's own shared one, so it is emptied after each test.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { dropGroupFromFeed } from "@/posts/cachedPosts";
import type { FeedEntry } from "@/posts/records";
import { FEED_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { feedPage, type FeedPages } from "./feedPages";
import { feedEntry as entry } from "./testing/feedEntry";
import { useFeed } from "./useFeed";

let entries: FeedEntry[];
let state: string;
let fails: boolean;
/**
 * Answers as the server does to a poll: a caller who already has the current `state` gets null
 * instead of entries. A first read sends no `ifChanged`, so it gets the list.
 */
const mockFeed = jest.fn(async ({ ifChanged }: { ifChanged?: string }) => {
  if (fails) throw new Error("offline");
  const unchanged = ifChanged === state;
  return { data: unchanged ? null : entries, meta: { state, unchanged } };
});
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/session/useOnScreen", () => ({ useOnScreen: () => true }));
// Jest lifts these mocks above the imports and lets them name outer variables that begin with
// "mock". `mockFeed` is called inside an arrow function because it has no value yet when the
// factory may run.
jest.mock("@/session/api/ApiContext", () => {
  const api = { feed: (query: object) => mockFeed(query) };
  return { useApi: () => api };
});

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

/**
 * The async form also lets promises settle between timers, so `pass(0)` is enough for a pending
 * read to arrive and be drawn.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
let draws = 0;
/**
 * `feed` and `ids` are functions because `result.current` changes with each drawing; a value taken
 * once would go stale.
 */
async function open({ reading = false } = {}) {
  const { result } = renderHook(
    () => {
      draws++;
      return useFeed(() => reading);
    },
    { wrapper },
  );
  await pass(0);
  return { feed: () => result.current, ids: () => result.current.rows?.map(({ post }) => post.id) };
}
/**
 * A new `state` must go with the new entry, or the next poll would be told that nothing has
 * changed.
 */
const post = (hour: number) => {
  entries = [entry(hour), ...entries];
  state = `s${hour}`;
};

beforeEach(() => {
  // The clock starts at hour 100, so the entries, whose ids are their hours, all lie in the past.
  jest.useFakeTimers({ now: 100 * 3_600_000 });
  [entries, state, fails] = [[entry(2), entry(1)], "s", false];
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test("a poll draws nothing until there is something new, which then waits for the user", async () => {
  const { feed, ids } = await open();
  // Drawings from the opening are over by now; the count starts from zero afterwards.
  await pass(10_000);
  draws = 0;
  await pass(50_000);
  expect(mockFeed).toHaveBeenLastCalledWith({ ifChanged: "s", sort: undefined });
  expect(draws).toBe(0);

  post(3);
  await pass(11_000);
  expect([ids(), feed().newPosts]).toEqual([[2, 1], 1]);
  act(() => feed().showNewPosts());
  await pass(0);
  expect([ids(), feed().newPosts, feed().visit]).toEqual([[3, 2, 1], 0, 1]);
});

test("a new post is offered although somebody has commented on a shown one since", async () => {
  const { ids, feed } = await open();
  post(3);
  // From hours 3, 2, 1 the oldest post moves to the front with a sorting time of hour 4. It is
  // shown already, so the offer still counts one.
  const [, , last] = entries;
  if (last) entries = [{ ...last, sortedAt: entry(4).sortedAt }, ...entries.slice(0, 2)];
  await pass(11_000);
  expect([ids(), feed().newPosts]).toEqual([[2, 1], 1]);
});

test("what was offered goes with a newer answer, which may lack some of it", async () => {
  const { feed, ids } = await open();
  post(3);
  await pass(11_000);
  entries = [entry(4), entry(1)];
  // Nobody is reading here, so the first page that is read anew replaces the list and clears the
  // offer. Post 2, missing from the answer, goes too.
  await act(() => queryClient.invalidateQueries({ queryKey: FEED_KEY }));
  await pass(0);
  expect([ids(), feed().newPosts]).toEqual([[4, 1], 0]);
  // With no offer left, this returns early and the list stays.
  act(() => feed().showNewPosts());
  expect(ids()).toEqual([4, 1]);
});

test("the list from the last start stays still under a user who reads it already", async () => {
  // An update time of zero makes the cached list 100 hours old, like one kept from an earlier
  // start.
  const last = () =>
    queryClient.setQueryData<FeedPages>(
      FEED_KEY,
      { pages: [feedPage({ data: [entry(2), entry(1)], meta: {} }, 0)], pageParams: [null] },
      { updatedAt: 0 },
    );
  last();
  post(3);
  const reading = await open({ reading: true });
  expect([reading.ids(), reading.feed().newPosts]).toEqual([[2, 1], 1]);
  expect(reading.feed().rows?.[0]?.fresh).toBe(true);

  // Takes away the first half's list and offer; the server's entries still include post 3.
  queryClient.clear();
  last();
  const atTop = await open();
  expect([atTop.ids(), atTop.feed().newPosts]).toEqual([[3, 2, 1], 0]);
});

test("who was reading a list that had only posts of a group that they have left sees the others", async () => {
  const { ids, feed } = await open({ reading: true });
  // Older than both posts that were shown, so it isn't there as a newer post. It gets in because
  // an emptied list is replaced even while `isReading` says true.
  entries = [entry(0.5)];
  act(() => dropGroupFromFeed("haven"));
  await act(() => queryClient.invalidateQueries({ queryKey: FEED_KEY }));
  await pass(0);
  expect([ids(), feed().newPosts]).toEqual([[0.5], 0]);
});

test("refreshing takes in what is new, and a refresh that fails leaves the offer", async () => {
  const { feed, ids } = await open();
  post(3);
  await pass(11_000);
  fails = true;
  // Awaited only after the clock has moved: a wait on a fake timer would otherwise never end.
  const failed = feed().refresh();
  await pass(10_000);
  await failed;
  // The failure returns before the offer is cleared or a visit begins, hence one post on offer and
  // visit 0.
  expect([ids(), feed().newPosts, feed().visit]).toEqual([[2, 1], 1, 0]);

  fails = false;
  await act(() => feed().refresh());
  await pass(0);
  expect([ids(), feed().newPosts, feed().visit]).toEqual([[3, 2, 1], 0, 1]);
});
