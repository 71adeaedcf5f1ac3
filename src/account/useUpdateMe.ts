import { useApi } from "@/session/api/ApiContext";
import { FEED_PROMPTS_KEY, profileKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { useAuthMaybe } from "@/session/useAuth";
import type { AccountChange } from "./records";

/** Gives the write of the user's own account, which their profile shows as well. A failure is for the caller to tell. */
export function useUpdateMe(userId: number): (change: AccountChange) => Promise<void> {
  const api = useApi();
  const auth = useAuthMaybe();
  return async (change) => {
    await api.updateMe(change);
    // The feed asks by it what is still missing on the profile.
    void queryClient.invalidateQueries({ queryKey: [FEED_PROMPTS_KEY, "profile"] });
    await queryClient.invalidateQueries({ queryKey: profileKey(userId) });
    void auth?.refreshMe();
  };
}
