/*
 * Builds the calls for news, its sources and the user's news preferences, and the one that
 * switches an experiment. Reading news starts from a list of sources that the caller supplies;
 * with an empty list the answer is made up on the spot, in the same envelope, and no request goes
 * out.
 */
import type { NewsItem, NewsPrefs, NewsSource } from "@/posts/records";
import type { ApiEnvelope } from "./records";
import type { Nothing, Requests } from "./requests";

export function newsCalls({ get, put, tell }: Requests) {
  return {
    /** Without sources there is nothing to ask for. */
    news: async (sources: string[], cursor?: string | null): Promise<ApiEnvelope<NewsItem[]>> =>
      sources.length === 0 ? { data: [], meta: {} } : get("/news", { sources, cursor }),
    newsSources: () => get<NewsSource[]>("/news/sources", { limit: 100 }),
    newsPrefs: () => get<NewsPrefs>("/news/prefs"),
    // Both fields are required, so whoever changes one must send the other along as it stands.
    updateNewsPrefs: (body: Pick<NewsPrefs, "kommuner" | "mutedSourceIds">) =>
      put<NewsPrefs>("/news/prefs", body),
    setExperiment: (key: string, enabled: boolean) =>
      tell.put<Nothing>(`/me/experiments/${key}`, { enabled }),
  };
}
