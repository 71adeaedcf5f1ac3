import type { NewsPrefs } from "@/posts/records";
import type { Api } from "@/session/api/createApi";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { createStore } from "@/ui/store";

export const newsPrefsKey = ["news", "prefs"] as const;

export type PrefsChange = (prefs: NewsPrefs) => Partial<Pick<NewsPrefs, "kommuner" | "mutedSourceIds">>;

export function withOutlet(id: string, on: boolean): PrefsChange {
  return ({ mutedSourceIds: muted }) => {
    if (on) return { mutedSourceIds: muted.filter((other) => other !== id) };
    return { mutedSourceIds: muted.includes(id) ? muted : [...muted, id] };
  };
}

const chain = new WriteChain();
/** How many saves wait for their turn or their answer. */
export const pendingSaves = createStore(0);
/** What the server said last. */
let confirmed: NewsPrefs | null = null;
onWipe(() => {
  confirmed = null;
});

export function notePrefs(prefs: NewsPrefs): NewsPrefs {
  confirmed = prefs;
  return prefs;
}

const cachedPrefs = () => queryClient.getQueryData<NewsPrefs>(newsPrefsKey);

/**
 * Changes the preferences at once, and saves them after the saves before. Each save sends all that has been changed by
 * the time it starts. Fails when the server doesn't take it; then the preferences are as the server last said.
 */
export async function savePrefs(api: Pick<Api, "updateNewsPrefs">, change: PrefsChange): Promise<void> {
  // An older answer must not land on the change.
  await queryClient.cancelQueries({ queryKey: newsPrefsKey, exact: true });
  const before = cachedPrefs();
  if (!before) return;
  queryClient.setQueryData<NewsPrefs>(newsPrefsKey, { ...before, ...change(before) });

  pendingSaves.set(pendingSaves.get() + 1);
  const { answer, isNewest } = chain.add(async () => {
    const prefs = cachedPrefs();
    if (!prefs) return null;
    const { kommuner, mutedSourceIds } = prefs;
    return (await api.updateNewsPrefs({ kommuner, mutedSourceIds })).data;
  });
  try {
    const saved = await answer;
    if (!saved || !cachedPrefs()) return;
    notePrefs(saved);
    if (isNewest()) queryClient.setQueryData(newsPrefsKey, saved);
  } catch (error) {
    if (confirmed) queryClient.setQueryData(newsPrefsKey, confirmed);
    void queryClient.invalidateQueries({ queryKey: newsPrefsKey, exact: true });
    throw error;
  } finally {
    pendingSaves.set(pendingSaves.get() - 1);
  }
}
