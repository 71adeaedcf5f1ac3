/*
 * Plays the life of the saved query cache and the kept messages: changes are saved, the app is
 * left, started again or wiped, and the files and the cache are compared with what should remain.
 * Each test begins with a wipe, a restore for one user and a running writer, on a clock that moves
 * only when told to. `leaveApp` forces a pending save and `startAgain` stands for the next start,
 * so most tests change the cache, leave, and then look at the file or start again.
 */
import { deleteCacheFile, listCacheFiles, readCacheFile, writeCacheFile } from "@/platform/files/cacheFiles";
import * as cacheFiles from "@/platform/files/cacheFiles";
import type { Message } from "@/messages/records";
import { ApiError } from "@/session/api/ApiError";
import { readStored, writeStored } from "./fileStore";
import type { QueryKey } from "./keys";
import { keepMessages, readMessages } from "./messageFiles";
import { queryClient } from "./queryClient";
import { persistQueryCache, restoreQueryCache } from "./snapshot";
import { forgetEverything } from "./wipe";

// `ownedFiles` calls this on a wipe whenever an owner is set.
jest.mock("@/platform/alert", () => ({ hushAlerts() {} }));
/**
 * Filled as soon as a listener is registered; only the latest one is held.
 */
let leaveApp: () => void = () => {};
jest.mock("@/platform/appState", () => ({
  isForeground: () => true,
  onForeground: (listener: (foreground: boolean) => void) => {
    leaveApp = () => listener(false);
    return () => {};
  },
}));

const FILE = "kavro-query-cache.json";
const USER = 7;
const HOUR = 60 * 60 * 1000;

const put = (key: QueryKey, data: unknown = { key }) => queryClient.setQueryData(key, data);
/**
 * Without a file the parsed value is null and the result undefined, which differs from a snapshot
 * that holds no keys.
 */
const savedKeys = (): string[] | undefined => {
  const file = JSON.parse(readCacheFile(FILE) ?? "null");
  return file?.state.map((entry: { key: QueryKey }) => entry.key.join("/"));
};

let stop: () => void = () => {};

beforeEach(() => {
  // The fake clock comes first, so that the times of records and files, and the delay before a
  // save, all follow it.
  jest.useFakeTimers({ now: new Date("2026-03-02T08:00:00Z") });
  forgetEverything();
  restoreQueryCache(USER);
  stop = persistQueryCache(USER);
});

afterEach(() => {
  stop();
  // The mocks go before the last wipe: a spy that refuses to delete files would otherwise leave
  // some for the next test.
  jest.restoreAllMocks();
  forgetEverything();
});

/** What the next start of the app finds, with an empty memory. */
function startAgain(userId: number): void {
  stop();
  // The wipe that empties the memory deletes files too, so their texts are read before it and
  // written back after it.
  const files = listCacheFiles().map((name) => [name, readCacheFile(name) ?? ""] as const);
  forgetEverything();
  for (const [name, text] of files) writeCacheFile(name, text);
  restoreQueryCache(userId);
}

test("the first change is saved at once, later ones together, and leaving the app saves what is pending", () => {
  put(["feed"]);
  put(["search", "kaffe"]);
  // The search was put in as well but isn't among the saved keys: not every query goes into the
  // snapshot.
  jest.advanceTimersByTime(1);
  expect(savedKeys()).toEqual(["feed"]);

  put(["user", USER]);
  jest.advanceTimersByTime(1000);
  put(["dm", "conversations"], []);
  // The clock is now at 14,001 ms and neither later change is in the file. At 15,002 ms both are.
  jest.advanceTimersByTime(13_000);
  expect(savedKeys()).toEqual(["feed"]);
  jest.advanceTimersByTime(1001);
  expect(savedKeys()).toEqual(["feed", "user/7", "dm/conversations"]);

  put(["feed-prompts"]);
  leaveApp();
  expect(savedKeys()).toContain("feed-prompts");

  // With the file gone, a new save would show. Putting back the data that is already there must
  // not cause one, neither on leaving nor within a minute.
  deleteCacheFile(FILE);
  put(["feed-prompts"], queryClient.getQueryData(["feed-prompts"]));
  leaveApp();
  jest.advanceTimersByTime(60_000);
  expect(savedKeys()).toBeUndefined();
});

test("the newest posts with their threads, the newest group records and the user's own profile are saved", () => {
  for (const id of [1, 2, 3, 4, 5]) {
    // The steps of 10 ms give the records different ages, so that it is clear which are the
    // newest.
    jest.advanceTimersByTime(10);
    put(["post", "comments", id], []);
    put(["post", "detail", id]);
    put(["group", `g${id}`]);
    // The ids run from 5 to 9 and pass the user's own, 7, on the third turn. Only that profile is
    // expected, though 8 and 9 are newer.
    put(["user", id + 4]);
  }
  leaveApp();
  const three = [3, 4, 5].flatMap((id) => [`post/comments/${id}`, `post/detail/${id}`, `group/g${id}`]);
  // Posts 3 to 5 keep both their comments and their details, while of the groups four are kept, g2
  // to g5.
  expect(new Set(savedKeys())).toEqual(new Set(["group/g2", "user/7", ...three]));
});

test("a group's own record and its posts are saved with whatever of the group is newer", () => {
  // The empty part is the group's own record. The two groups take turns, so each part of `have` is
  // 10 ms newer than that of `kor`.
  for (const part of [[], ["posts"], ["chat"], ["facepile"], ["members"], ["documents"], ["emojis"]]) {
    put(["group", "kor", ...part]);
    jest.advanceTimersByTime(10);
    put(["group", "have", ...part]);
    jest.advanceTimersByTime(10);
  }
  leaveApp();
  // Documents and emojis were put in last and fill the four places of the newest. The own records
  // of both groups come along although they are the oldest, but of the posts only the newer ones,
  // those of `have`.
  const newest = ["group/kor/documents", "group/have/documents", "group/kor/emojis", "group/have/emojis"];
  expect(new Set(savedKeys())).toEqual(new Set(["group/kor", "group/have", "group/have/posts", ...newest]));
});

// The two texts make 410,000 characters together, of which the feed has 20,000 and fits alone. At
// 400,000 it doesn't, and the earlier file must go as well instead of showing an old feed.
test("a snapshot that grows too long shrinks to the feed, and goes when that alone is too long", () => {
  put(["group", "havefolk"], "x".repeat(390_000));
  put(["feed"], "y".repeat(20_000));
  leaveApp();
  expect(savedKeys()).toEqual(["feed"]);
  put(["feed"], "y".repeat(400_000));
  leaveApp();
  expect(readCacheFile(FILE)).toBeNull();
});

test.each([
  { what: "the same user within 72 hours", user: USER, later: 72 * HOUR, shown: true },
  { what: "the same user a moment later than that", user: USER, later: 72 * HOUR + 1, shown: false },
  { what: "another user", user: 8, later: 0, shown: false },
  { what: "a file cut off while it was written", user: USER, later: 0, shown: false, cut: true },
])("starting again with $what: the last state is shown: $shown", ({ user, later, shown, cut }) => {
  const savedAt = Date.now();
  put(["feed"], { pages: [["første"], ["anden"]], pageParams: [null, "c2"] });
  leaveApp();
  const text = readCacheFile(FILE) ?? "";
  // Without its last nine characters the text is no longer valid JSON, and the start must go on as
  // if nothing were saved.
  if (cut) writeCacheFile(FILE, text.slice(0, -9));
  // This moves the date without running timers. An age of exactly 72 hours still counts as
  // showable; one millisecond more doesn't.
  jest.setSystemTime(savedAt + later);
  startAgain(user);

  const feed = queryClient.getQueryState(["feed"]);
  // Of the two pages only the first comes back, and its parameter with it, as pages and parameters
  // must stay equal in number.
  expect(feed?.data).toEqual(shown ? { pages: [["første"]], pageParams: [null] } : undefined);
  // The records keep the time of their answer, so a restored list doesn't pass for a fresh one.
  expect(feed?.dataUpdatedAt).toBe(shown ? savedAt : undefined);
});

test("a list whose refresh failed is saved as it was, one that the user may no longer see isn't", async () => {
  const refresh = async (key: QueryKey, status: number) => {
    put(key);
    const failing = async () => Promise.reject(new ApiError(status, null));
    // With the default `staleTime` the data just put in would be returned without a request. With
    // the default `retry`, status 0 would be tried again after a delay that this clock never
    // passes.
    await expect(
      queryClient.fetchQuery({ queryKey: key, queryFn: failing, staleTime: 0, retry: false }),
    ).rejects.toThrow(`API ${status}`);
  };
  await refresh(["feed"], 0);
  await refresh(["group", "havefolk"], 403);
  leaveApp();
  expect(savedKeys()).toEqual(["feed"]);
});

test("records that a version with other shapes has saved aren't shown", () => {
  put(["feed"]);
  leaveApp();
  // User, age and records stay as they were, so only the version can be what hides the feed.
  writeCacheFile(FILE, (readCacheFile(FILE) ?? "").replace(/"version":\d+/, '"version":0'));
  startAgain(USER);
  expect(queryClient.getQueryData(["feed"])).toBeUndefined();
});

test("saved records that no start can draw are given up after the third one", () => {
  put(["feed"]);
  leaveApp();
  const found = () => queryClient.getQueryData(["feed"]) !== undefined;
  jest.advanceTimersByTime(10_000);
  // None of these starts goes on to `persistQueryCache`. The first three find the feed, the fourth
  // doesn't.
  for (let start = 1; start <= 3; start++) {
    startAgain(USER);
    expect(found()).toBe(true);
  }
  startAgain(USER);
  expect(found()).toBe(false);
});

test("the newest messages of the last 12 conversations are kept, for their reader alone", () => {
  const messages = Array.from({ length: 60 }, (_, id) => ({ id }) as Message);
  for (let id = 1; id <= 12; id += 1) keepMessages(id, messages);
  // Conversation 1 moves back to the front, which leaves 2 as the one kept longest ago. Number 13
  // then pushes out 2 and not 1.
  keepMessages(1, messages);
  keepMessages(13, messages);
  expect(readMessages(1)).toEqual(messages.slice(20));
  expect(readMessages(2)).toBeNull();
  // The files are still there after this start, but they carry the id of user 7.
  startAgain(8);
  expect(readMessages(1)).toBeNull();
});

test("a wipe leaves nothing but the user's own choices, even when a file can't be deleted", async () => {
  // This request is still on its way when the wipe comes, and its answer would arrive 500 ms
  // later.
  const late = queryClient.fetchQuery({
    queryKey: ["feed"],
    queryFn: () => new Promise((answer) => setTimeout(answer, 500, "den gamle brugers")),
  });
  for (const key of ["me", "drafts", "mitid-flow", "recent-searches-7", "dm-messages-1", "dm-messages-2"]) {
    writeStored(key, "privat");
  }
  writeStored("news-7", "valg");
  put(["dm", "conversations"], []);

  const { deleteCacheFile: really } = jest.requireActual("@/platform/files/cacheFiles");
  jest.spyOn(cacheFiles, "deleteCacheFile").mockImplementation((name) => {
    if (name === "kavro-me.json" || name === "kavro-dm-messages-1.json") throw new Error("busy");
    really(name);
  });
  stop();
  forgetEverything();

  // The two files whose deletion throws are still listed, but the error hasn't kept the others
  // from being deleted.
  expect(listCacheFiles().sort()).toEqual(["kavro-dm-messages-1.json", "kavro-me.json", "kavro-news-7.json"]);
  // The rejection is awaited while the clock runs, so it is handled when it comes. A minute takes
  // in the late answer and any delayed save, and the cache must still be empty.
  await Promise.all([expect(late).rejects.toThrow("Cancelled"), jest.advanceTimersByTimeAsync(60_000)]);
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
  expect(readStored("query-cache")).toBeNull();
  // After the wipe there is no owner, so `keepMessages` returns without writing.
  keepMessages(3, []);
  expect(readStored("dm-messages-3")).toBeNull();
});
