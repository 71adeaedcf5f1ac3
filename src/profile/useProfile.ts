import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { profileKey } from "@/session/cache/keys";
import { asksAgain } from "@/session/cache/queryClient";

/** A person's profile. For 0, as long as nobody is known, nothing is asked. */
export function useProfile(id: number) {
  const api = useApi();
  return useQuery({
    queryKey: profileKey(id),
    queryFn: async () => (await api.profile(id)).data,
    enabled: id > 0,
    // The server also refuses those who read too many profiles; another try would only prolong that.
    retry: (failures, error) => !isRefused(error) && asksAgain(failures, error),
  });
}

function isRefused(error: Error): boolean {
  return error instanceof ApiError && error.status >= 400 && error.status < 500;
}
