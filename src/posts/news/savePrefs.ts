import type { NewsPrefs } from "@/posts/records";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";
import type { PlaceToken } from "@/session/records";
import { createStore } from "@/ui/store";

export const newsPrefsKey = ["news", "prefs"] as const;

type Lists = Pick<NewsPrefs, "kommuner" | "mutedSourceIds">;
export type PrefsChange = (prefs: NewsPrefs) => Partial<Lists>;

export function withOutlet(id: string, on: boolean): PrefsChange {
  return ({ mutedSourceIds }) => ({ mutedSourceIds: withItem(mutedSourceIds, id, !on) });
}

export function withKommune(token: PlaceToken, on: boolean): PrefsChange {
  return ({ kommuner }) => ({ kommuner: withItem(kommuner, token, on) });
}

function withItem<Item>(list: Item[], item: Item, isIn: boolean): Item[] {
  if (list.includes(item) === isIn) return list;
  return isIn ? [...list, item] : list.filter((other) => other !== item);
}

/** How many saves wait for their turn or their answer. */
export const pendingSaves = createStore(0);

const cachedPrefs = () => queryClient.getQueryData<NewsPrefs>(newsPrefsKey);

type PrefsApi = Pick<Api, "newsPrefs" | "updateNewsPrefs">;

const writerOf = oncePerUser(
  (api: PrefsApi) =>
    new RecordWriter<NewsPrefs, Lists>(
      {
        read: cachedPrefs,
        patch: (fields) => {
          // An older answer must not land on the change.
          void queryClient.cancelQueries({ queryKey: newsPrefsKey, exact: true });
          queryClient.setQueryData<NewsPrefs>(newsPrefsKey, (prefs) => prefs && { ...prefs, ...fields });
        },
        ask: async () => (await twice(() => api.newsPrefs())).data,
        settled: (failed) => {
          if (failed) void queryClient.invalidateQueries({ queryKey: newsPrefsKey, exact: true });
        },
      },
      async (lists) => (await api.updateNewsPrefs(lists)).data,
      (lists) => lists,
    ),
);

/**
 * Changes the preferences at once, and saves them after the saves before. The server takes both lists whole: each save
 * reads them first. Fails when the server doesn't take it; then the preferences are as the server last said.
 */
export async function savePrefs(api: PrefsApi, change: PrefsChange): Promise<void> {
  if (!cachedPrefs()) return;
  pendingSaves.set(pendingSaves.get() + 1);
  try {
    await writerOf(api).update((prefs) => {
      const { kommuner, mutedSourceIds } = prefs;
      return { kommuner, mutedSourceIds, ...change(prefs) };
    });
  } finally {
    pendingSaves.set(pendingSaves.get() - 1);
  }
}
