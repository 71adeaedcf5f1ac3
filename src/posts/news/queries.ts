import { useQuery } from "@tanstack/react-query";
import type { NewsChip, NewsItem } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { usePages } from "@/session/cache/usePages";
import type { PlaceToken } from "@/session/records";
import { useStore } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { lookupLocation } from "@/ui/text/places";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { chipKey } from "./newsChips";
import { newsMessages } from "./newsMessages";
import { newsPrefsKey, pendingSaves, savePrefs, type PrefsChange } from "./savePrefs";

const SOURCES_FRESH_MS = 60 * 60_000;

export function useNewsPrefs() {
  const api = useApi();
  return useQuery({
    queryKey: newsPrefsKey,
    queryFn: async () => (await api.newsPrefs()).data,
  });
}

export function useNewsSources() {
  const api = useApi();
  return useQuery({
    queryKey: ["news", "sources"],
    queryFn: async () => (await api.newsSources()).data ?? [],
    staleTime: SOURCES_FRESH_MS,
  });
}

/** The articles of a chip's outlets. They stay while the chip's outlets change, but not for another chip's. */
export function useNews(chip: NewsChip | undefined) {
  const api = useApi();
  const sources = chip?.sourceIds ?? [];
  const key = chip ? chipKey(chip) : "";
  return usePages<NewsItem>({
    key: ["news", "items", key, sources.join(",")],
    ask: ({ cursor }) => api.news(sources, cursor),
    follows: (before) => before[2] === key,
    enabled: sources.length > 0,
  });
}

/** Saves a change of the preferences. It shows at once, and goes back with a word when the server doesn't take it. */
export function useSaveNewsPrefs(): (change: PrefsChange) => void {
  const api = useApi();
  const toast = useToast();
  const { changeNotSaved } = useT(settingsMessages);
  return (change) => void savePrefs(api, change).catch(() => toast(changeNotSaved));
}

export function useNewsPrefsSaving(): boolean {
  return useStore(pendingSaves) > 0;
}

/** Names a municipality, or Greenland; a token that only the server knows stands for itself. */
export function useKommuneName(): (token: PlaceToken) => string {
  const { greenland } = useT(newsMessages);
  return (token) => (token === "land:gl" ? greenland : (lookupLocation(token)?.navn ?? token));
}
