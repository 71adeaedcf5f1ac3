/*
 * Runs savePrefs against a server of two functions: newsPrefs gives what held contains, and
 * updateNewsPrefs is a mock whose answers each test decides. What the user would see is read from
 * the query cache, which is filled with START before every test, since savePrefs does nothing
 * while the cache is empty. The tests then compare the cache with the lists that were sent.
 */
import type { NewsPrefs } from "@/posts/records";
import type { ApiEnvelope } from "@/session/api/records";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { newsPrefsKey, pendingSaves, savePrefs, withKommune, withOutlet } from "./savePrefs";

type Sent = Pick<NewsPrefs, "kommuner" | "mutedSourceIds">;
const updateNewsPrefs = jest.fn<Promise<ApiEnvelope<NewsPrefs>>, [Sent]>();
/** What the server holds when a save asks it first. */
let held: NewsPrefs;
const newsPrefs = async () => ({ data: held, meta: {} });
/**
 * Turning an outlet off is what puts its id in the muted list.
 */
const mute = (id: string) => savePrefs({ newsPrefs, updateNewsPrefs }, withOutlet(id, false));
const muted = () => queryClient.getQueryData<NewsPrefs>(newsPrefsKey)?.mutedSourceIds;
/**
 * A timer runs after the promise steps already queued, so a save gets as far as it can without an
 * answer.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

const START: NewsPrefs = { kommuner: [], mutedSourceIds: ["dr"], chips: [] };
/** As the server answers: with chips of its own. */
const saved = (prefs: Sent) => ({ data: { ...prefs, chips: [] }, meta: {} });

beforeEach(() => {
  forgetEverything();
  updateNewsPrefs.mockReset();
  held = START;
  queryClient.setQueryData(newsPrefsKey, START);
});

test("changes show at once, and each save sends all that has changed before it starts", async () => {
  // Holds the answers back, so that the test lets them arrive one at a time.
  const answers: (() => void)[] = [];
  updateNewsPrefs.mockImplementation(
    (prefs) => new Promise((resolve) => answers.push(() => resolve(saved(prefs)))),
  );
  const all = [mute("a"), mute("b")];
  await settle();
  expect(muted()).toEqual(["dr", "a", "b"]);
  expect(updateNewsPrefs).toHaveBeenCalledTimes(1);
  const third = mute("c");
  await settle();
  answers.shift()?.();
  await settle();
  // The first answer is older than what is shown.
  expect(muted()).toEqual(["dr", "a", "b", "c"]);
  answers.shift()?.();
  await settle();
  answers.shift()?.();
  await Promise.all([...all, third]);
  expect(updateNewsPrefs).toHaveBeenLastCalledWith({ kommuner: [], mutedSourceIds: ["dr", "a", "b", "c"] });
  expect(pendingSaves.get()).toBe(0);
});

test("a save that fails takes back its own change, and none takes back what another device has chosen", async () => {
  held = { ...START, kommuner: ["kommune:0101"] };
  updateNewsPrefs.mockRejectedValueOnce(new Error("500")).mockImplementation(async (prefs) => saved(prefs));
  // Waits for both outcomes; Promise.all would stop at the first failure.
  const [first, second] = await Promise.allSettled([mute("a"), mute("b")]);
  expect([first.status, second.status]).toEqual(["rejected", "fulfilled"]);
  // The municipality comes from held, as the cache began without one, and a is missing because its
  // own save failed.
  expect(updateNewsPrefs).toHaveBeenLastCalledWith({ kommuner: held.kommuner, mutedSourceIds: ["dr", "b"] });
  expect(muted()).toEqual(["dr", "b"]);
});

test.each([true, false])("a municipality is %s as it was pressed, also when it is so already", async (on) => {
  const copenhagen = "kommune:0101";
  // The cache starts as the opposite of the server, so the press asks for what the server has
  // already.
  queryClient.setQueryData(newsPrefsKey, { ...START, kommuner: on ? [] : [copenhagen] });
  held = { ...START, kommuner: on ? [copenhagen] : [] };
  updateNewsPrefs.mockImplementation(async (prefs) => saved(prefs));
  await savePrefs({ newsPrefs, updateNewsPrefs }, withKommune(copenhagen, on));
  expect(queryClient.getQueryData<NewsPrefs>(newsPrefsKey)?.kommuner).toEqual(held.kommuner);
});

test("nothing is sent of preferences that aren't known", async () => {
  queryClient.removeQueries({ queryKey: newsPrefsKey });
  await mute("a");
  expect(updateNewsPrefs).not.toHaveBeenCalled();
});
