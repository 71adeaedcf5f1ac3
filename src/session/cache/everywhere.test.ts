/*
 * Puts one post into several cached answers, changes or drops it everywhere, and compares what the
 * cache then holds, with and without the undo. The tests share one query client, so the setup
 * writes the same three answers again before each. Post 2 is the one acted on; the others show
 * what must stay untouched.
 */
import { isRecord } from "@/session/isRecord";
import { dropEverywhere, findEverywhere, patchEverywhere } from "./everywhere";
import { queryClient } from "./queryClient";

interface Post {
  id: number;
  title: string;
  likes: { count: number };
}

const post = (id: number, title = `Opslag ${id}`): Post => ({ id, title, likes: { count: 2 } });
const isPost = (id: number) => (value: object) => "likes" in value && "id" in value && value.id === id;
const isPostRecord = (value: object): value is Post => isPost(2)(value);

const FEED = ["feed"];
const DETAIL = ["post", "detail", 2];
const OTHER = ["post", "detail", 9];
const read = (key: readonly unknown[]) => queryClient.getQueryData(key);
const feedOf = (...pages: Post[][]) => ({ pages: pages.map((rows) => ({ rows })), pageParams: [null] });

beforeEach(() => {
  // A fixed age: a patch that counted as a fresh answer would show as another time than 1000.
  queryClient.setQueryData(FEED, feedOf([post(1), post(2)], [post(3)]), { updatedAt: 1000 });
  queryClient.setQueryData(DETAIL, post(2));
  queryClient.setQueryData(OTHER, post(9));
});

test("every copy changes, the rest keeps its identity and its age", () => {
  const [feed, other] = [read(FEED), read(OTHER)];
  patchEverywhere(isPostRecord, ({ likes }) => ({ likes: { count: likes.count + 1 } }));
  expect(read(FEED)).toEqual(feedOf([post(1), { ...post(2), likes: { count: 3 } }], [post(3)]));
  expect(read(DETAIL)).toMatchObject({ likes: { count: 3 } });
  expect(findEverywhere(isPostRecord)).toEqual({ ...post(2), likes: { count: 3 } });
  expect(read(OTHER)).toBe(other);
  const secondPage = (data: unknown) => isRecord(data) && Array.isArray(data.pages) && data.pages[1];
  expect(secondPage(read(FEED))).toBe(secondPage(feed));
  expect(queryClient.getQueryState(FEED)?.dataUpdatedAt).toBe(1000);
});

test("an undo puts back this write's change, and keeps what a poll brought meanwhile", () => {
  const undo = patchEverywhere(isPostRecord, () => ({ title: "Nyt", likes: { count: 3 } }));
  // The title still reads as the write left it, so the undo takes it back. The likes are 8 and no
  // longer the 3 it wrote, so they stay.
  queryClient.setQueryData(DETAIL, { ...post(2, "Nyt"), likes: { count: 8 } });
  undo();
  expect(read(DETAIL)).toEqual({ ...post(2), likes: { count: 8 } });
  expect(read(FEED)).toEqual(feedOf([post(1), post(2)], [post(3)]));
});

test.each<[string, string[], number[], string]>([
  ["neither arrives: it is as before both", ["Nyt", "Opslag 2"], [0, 1], "Opslag 2"],
  ["neither arrives, and the later one fails first", ["Nyt", "Nyere"], [1, 0], "Opslag 2"],
  ["the first one fails, and the last one says the same", ["Nyt", "Nyere", "Nyt"], [0], "Nyt"],
  ["only the last one arrives", ["Nyt", "Nyere", "Nyest"], [0, 1], "Nyest"],
  ["the last two fail", ["Nyt", "Nyere", "Nyt"], [1, 2], "Nyt"],
])("changes of one field above each other: %s", (_, titles, undone, expected) => {
  const undos = titles.map((title) => patchEverywhere(isPostRecord, () => ({ title })));
  // In the third row the cache reads "Nyt" again, but through the last change. Undoing the first
  // one therefore leaves the cache alone and hands "Opslag 2" to the "Nyere" change as its former
  // title.
  for (const index of undone) undos[index]?.();
  expect(read(DETAIL)).toEqual(post(2, expected));
  expect(read(FEED)).toEqual(feedOf([post(1), post(2, expected)], [post(3)]));
});

test("a change leaves a record that was marked stale as stale", async () => {
  // Sets the mark without a request. New data normally clears it, so the patch has to put it back.
  await queryClient.invalidateQueries({ queryKey: DETAIL, refetchType: "none" });
  patchEverywhere(isPostRecord, () => ({ title: "Nyt" }));
  expect(queryClient.getQueryState(DETAIL)?.isInvalidated).toBe(true);
});

test("a record leaves every list and returns to its place, among what has come since", () => {
  const undo = dropEverywhere(isPost(2), ([family]) => family !== "dm");
  expect(read(FEED)).toEqual(feedOf([post(1)], [post(3)]));
  expect(read(DETAIL)).toEqual(post(2));
  // Post 2 was at index 1, which now lies before post 1. The undo goes by the former neighbour,
  // post 1, and lands at index 2.
  queryClient.setQueryData(FEED, feedOf([post(7), post(1)], [post(3)]));
  undo();
  expect(read(FEED)).toEqual(feedOf([post(7), post(1), post(2)], [post(3)]));
  // A second undo finds the post in the list and adds no duplicate.
  undo();
  expect(read(FEED)).toEqual(feedOf([post(7), post(1), post(2)], [post(3)]));
});
