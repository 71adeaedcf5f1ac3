import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { FEED_PROMPTS_KEY, profileKey } from "@/session/cache/keys";
import { asksAgain, queryClient } from "@/session/cache/queryClient";
import type { Profile } from "./records";

/** A person's profile. For 0, as long as nobody is known, nothing is asked. */
export function useProfile(id: number) {
  const api = useApi();
  return useQuery({
    queryKey: profileKey(id),
    queryFn: async () => (await api.profile(id)).data,
    enabled: id > 0,
    initialData: () => knownToFeed(id)?.data,
    initialDataUpdatedAt: () => knownToFeed(id)?.dataUpdatedAt,
    // The server also refuses those who read too many profiles; another try would only prolong that.
    retry: (failures, error) => !isRefused(error) && asksAgain(failures, error),
  });
}

/** The user's own profile, of which the feed has a copy: theirs opens at once the first time, too. */
function knownToFeed(id: number) {
  return queryClient.getQueryState<Profile>([FEED_PROMPTS_KEY, "profile", id]);
}

function isRefused(error: Error): boolean {
  return error instanceof ApiError && error.status >= 400 && error.status < 500;
}
