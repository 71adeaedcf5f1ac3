import { useQuery } from "@tanstack/react-query";
import type { AudiencePreview } from "@/groups/records";
import { ApiError } from "@/session/api/ApiError";
import { useApi } from "@/session/api/ApiContext";
import { groupKey, type QueryKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";

const FRESH_MS = 30_000;

const previewKey = (ref: string): QueryKey => groupKey(ref, "audience-preview");

/** Whom a switch to members only would remove. */
export function useAudiencePreview(ref: string, enabled: boolean) {
  const api = useApi();
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: previewKey(ref),
    queryFn: async () => (await api.audiencePreview(ref)).data,
    staleTime: FRESH_MS,
    enabled,
  });
  return {
    preview: data,
    /** What is known may leave people out: nobody should decide on it. */
    outdated: isFetching,
    failed: error !== null && !isFetching,
    refetch,
  };
}

/** Hands the page that names them what the server has just said. */
export function keepAudiencePreview(ref: string, preview: AudiencePreview): void {
  queryClient.setQueryData(previewKey(ref), preview);
}

export function forgetAudiencePreview(ref: string): void {
  queryClient.removeQueries({ queryKey: previewKey(ref) });
}

/** The server refuses a switch that would remove people, unless it is told that they were seen. */
export function wouldRemovePeople(error: unknown): boolean {
  return error instanceof ApiError && error.status === 409;
}
