/*
 * Drives FeedReader with a mocked feed call, fake timers and the real query client, and reads the
 * outcome from the cache and from what is offered. The cached list is put in place before each
 * test, as the reader renews a list but doesn't create one. Moving the clock fires the polls and
 * also lets promises settle, so pass(0) is enough to finish an answer that has just been given.
 */
import { dropPostEverywhere, patchPostEverywhere } from "@/posts/cachedPosts";
import type { FeedEntry } from "@/posts/records";
import type { ApiEnvelope } from "@/session/api/records";
import { FEED_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { forgetRecords } from "@/session/cache/wipe";
import { feedPage, type FeedPages } from "./feedPages";
import { FeedReader } from "./FeedReader";
import { feedEntry as entry } from "./testing/feedEntry";

/**
 * Data is null in an answer that only says that nothing has changed.
 */
type Answer = ApiEnvelope<FeedEntry[] | null>;
const feed = jest.fn<Promise<Answer>, [object?]>();
const offer = jest.fn();
const UNCHANGED: Answer = { data: null, meta: { unchanged: true } };

const shown = () => queryClient.getQueryData<FeedPages>(FEED_KEY)?.pages ?? [];
const titles = () => shown().map(({ entries }) => entries.map(({ post }) => [post.id, post.title]));
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

// The clock is faked before the pages are built, so both get fetchedAt 1000. Post 2 stands on both
// pages, which shows whether a renewal reaches each copy.
beforeEach(() => {
  jest.useFakeTimers({ now: 1000 });
  jest.resetAllMocks();
  const pages = [
    [entry(3), entry(2)],
    [entry(2), entry(1)],
  ].map((data) => feedPage({ data, meta: {} }));
  queryClient.setQueryData<FeedPages>(FEED_KEY, { pages, pageParams: [null, "a"] });
});
// The post that one test drops has to be back for the next, which expects post 3 in the list
// again.
afterEach(() => {
  forgetRecords();
  jest.useRealTimers();
});

test("a poll renews what is shown in its place, and only offers what is new", async () => {
  const reader = new FeedReader({ feed });
  // Reading the first page stores state s1 and the interval of 4000 ms. The page is returned and
  // not cached, so the empty data leaves the list from the setup alone.
  feed.mockResolvedValueOnce({ data: [], meta: { state: "s1", pollAfterMs: 4000 } });
  await reader.page("newest", null);
  const stop = reader.follow("newest", offer);
  await pass(3999);
  expect(feed).toHaveBeenCalledTimes(1);

  const news = [entry(4), entry(2, { title: "Ny" })];
  feed.mockResolvedValueOnce({ data: news, meta: { state: "s2" } });
  // The 4000th millisecond fires the poll. Post 4 isn't in the cached list, so it's offered
  // without being inserted, while post 2 gets its new title on both pages.
  await pass(1);
  expect(feed).toHaveBeenLastCalledWith({ ifChanged: "s1", sort: undefined });
  expect(titles()).toEqual([
    [
      [3, ""],
      [2, "Ny"],
    ],
    [
      [2, "Ny"],
      [1, ""],
    ],
  ]);
  expect(offer).toHaveBeenCalledWith(expect.objectContaining({ entries: news }));

  // A failure and a poll without news leave everything as it is, and the next one comes all the same.
  const before = shown();
  feed.mockRejectedValueOnce(new Error("offline")).mockResolvedValue(UNCHANGED);
  // Two intervals of 4000 ms pass: the first poll fails, the second is unchanged. With the page
  // read and the poll that had news, that makes four calls.
  await pass(8000);
  expect(feed).toHaveBeenLastCalledWith({ ifChanged: "s2", sort: undefined });
  // Compares by identity: even an equal copy would mean that the cache had been written.
  expect(shown()).toBe(before);
  expect(offer).toHaveBeenCalledTimes(1);
  stop();
  await pass(60_000);
  expect(feed).toHaveBeenCalledTimes(4);
});

test("the first poll without news tells that a list from the last start is fresh", async () => {
  // The reader opens at 50,000, after the pages were fetched at 1000, so they don't count as
  // fresh. The poll 10,000 ms later moves the first page to 60,000 and leaves the second.
  jest.setSystemTime(50_000);
  const stop = new FeedReader({ feed }).follow("newest", offer);
  feed.mockResolvedValue(UNCHANGED);
  await pass(10_000);
  expect(shown().map(({ fetchedAt }) => fetchedAt)).toEqual([60_000, 1000]);
  stop();
});

test("an answer that was asked for before the user's change doesn't take it back", async () => {
  const stop = new FeedReader({ feed }).follow("newest", offer);
  // The promise hands out its resolver, so the poll stays in flight until the test calls answer.
  let answer: (given: Answer) => void = () => {};
  feed.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await pass(10_000);
  patchPostEverywhere(2, { title: "Min" });
  dropPostEverywhere(3);
  // The late answer still has post 3 and an old title for post 2. The dropped post is filtered
  // out, and the changed one is replaced by the cached entry.
  answer({ data: [entry(3), entry(2, { title: "Gammel" }), entry(1)], meta: { state: "s1" } });
  await pass(0);
  expect(titles()[0]).toEqual([[2, "Min"]]);
  const [{ entries }] = offer.mock.calls[0];
  expect(entries.map(({ post }: FeedEntry) => post.title)).toEqual(["Min", ""]);

  // What others did to the changed post comes with the next answer, which has to be a full one.
  feed.mockResolvedValue(UNCHANGED);
  // The cache changed between question and answer, so s1 wasn't kept and ifChanged is undefined.
  await pass(10_000);
  expect(feed).toHaveBeenLastCalledWith({ ifChanged: undefined, sort: undefined });
  stop();
});

test("a list that has stopped only learns from a late answer when to ask next", async () => {
  const reader = new FeedReader({ feed });
  const stop = reader.follow("newest", offer);
  let answer: (given: Answer) => void = () => {};
  feed.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await pass(10_000);
  stop();
  // The interval is stored before the reader checks whether it was stopped, so 500 ms holds for
  // the next follow, while title and offer are ignored.
  answer({ data: [entry(3, { title: "Sen" })], meta: { pollAfterMs: 500 } });
  await pass(0);
  expect(titles()[0]?.[0]).toEqual([3, ""]);
  expect(offer).not.toHaveBeenCalled();

  feed.mockResolvedValue(UNCHANGED);
  const stopAgain = reader.follow("newest", offer);
  await pass(500);
  expect(feed).toHaveBeenCalledTimes(2);
  stopAgain();
});
