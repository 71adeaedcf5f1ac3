import type { NewsPrefs } from "@/posts/records";
import type { ApiEnvelope } from "@/session/api/records";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { newsPrefsKey, notePrefs, pendingSaves, savePrefs, withOutlet } from "./savePrefs";

type Sent = Pick<NewsPrefs, "kommuner" | "mutedSourceIds">;
const updateNewsPrefs = jest.fn<Promise<ApiEnvelope<NewsPrefs>>, [Sent]>();
const mute = (id: string) => savePrefs({ updateNewsPrefs }, withOutlet(id, false));
const muted = () => queryClient.getQueryData<NewsPrefs>(newsPrefsKey)?.mutedSourceIds;
const settle = () => new Promise((resolve) => setTimeout(resolve));

const START: NewsPrefs = { kommuner: [], mutedSourceIds: ["dr"], chips: [] };
/** As the server answers: with chips of its own. */
const saved = (prefs: Sent) => ({ data: { ...prefs, chips: [] }, meta: {} });

beforeEach(() => {
  forgetEverything();
  updateNewsPrefs.mockReset();
  queryClient.setQueryData(newsPrefsKey, notePrefs(START));
});

test("changes show at once, and each save sends all that has changed before it starts", async () => {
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

test("a save that fails takes back its change and those that wait behind it", async () => {
  updateNewsPrefs.mockRejectedValueOnce(new Error("500")).mockImplementation(async (prefs) => saved(prefs));
  const [first, second] = await Promise.allSettled([mute("a"), mute("b")]);
  expect([first.status, second.status]).toEqual(["rejected", "fulfilled"]);
  expect(updateNewsPrefs).toHaveBeenLastCalledWith({ kommuner: [], mutedSourceIds: ["dr"] });
  expect(muted()).toEqual(["dr"]);
});

test("nothing is sent of preferences that aren't known", async () => {
  queryClient.removeQueries({ queryKey: newsPrefsKey });
  await mute("a");
  expect(updateNewsPrefs).not.toHaveBeenCalled();
});
