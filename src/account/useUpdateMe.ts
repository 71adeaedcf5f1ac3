import type { Profile } from "@/profile/records";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { patchEverywhere } from "@/session/cache/everywhere";
import { FEED_PROMPTS_KEY, isFeedPrompt, isProfile, profileKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { useAuthMaybe } from "@/session/useAuth";
import type { AccountChange } from "./records";

/** The account's changes go out in the order in which they were made, whatever screen makes them. */
let writes = new WriteChain();
onWipe(() => {
  writes = new WriteChain();
});

type Write = (change: AccountChange, shown?: Partial<Profile>) => Promise<void>;

/**
 * Gives the write of the user's own account, which their profile shows as well: `shown` is what that says of a change
 * that names an upload. A failure is for the caller to tell.
 */
export function useUpdateMe(userId: number): Write {
  const api = useApi();
  const auth = useAuthMaybe();
  return (change, shown) => updateMe(api, userId, change, () => void auth?.refreshMe(), shown);
}

export async function updateMe(
  api: Pick<Api, "updateMe">,
  userId: number,
  change: AccountChange,
  refreshMe: () => void,
  shown?: Partial<Profile>,
): Promise<void> {
  const { answer, isNewest } = writes.add(() => api.updateMe(change));
  const readAgain = async () => {
    // An earlier reading would show what a later write has changed.
    if (!isNewest()) return;
    refreshMe();
    // The feed asks by it what is still missing on the profile.
    void queryClient.invalidateQueries({ queryKey: [FEED_PROMPTS_KEY, "profile"] });
    await queryClient.invalidateQueries({ queryKey: profileKey(userId) });
  };
  // Of a change without an answer, only the account tells whether it has arrived.
  answer.catch(readAgain);
  const { data } = await answer;
  showOnProfile(userId, change, { ...shown, ...(data?.name !== undefined && { name: data.name }) });
  await readAgain();
}

/** Should the profile fail to be read again, it still shows what the user has saved. */
function showOnProfile(userId: number, change: AccountChange, shown: Partial<Profile>): void {
  const same = ["firstName", "lastName", "bioText", "baseLocation", "links"] as const;
  const fields = Object.fromEntries(
    same.flatMap((field) => (field in change ? [[field, change[field]]] : [])),
  );
  patchEverywhere(
    (value): value is Profile => "id" in value && value.id === userId && "bioText" in value,
    () => ({ ...fields, ...shown }),
    (key) => isProfile(key) || isFeedPrompt(key),
  );
}
