import type { AccountChange } from "@/account/records";
import { locationHref } from "@/events/eventPaths";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { onNewest } from "@/ui/forms/onNewest";
import { sameValue } from "@/ui/forms/sameValue";
import type { ProfileLink } from "../records";

/**
 * A change of the user's account, whose links the server takes whole: with those that another device has added or taken
 * out meanwhile. `known` are the states in which the change may find the account.
 */
export async function withNewestLinks(
  api: Pick<Api, "profile">,
  userId: number,
  change: AccountChange,
  known: readonly AccountChange[],
): Promise<AccountChange> {
  if (!change.links) return change;
  const { data: profile } = await twice(() => api.profile(userId));
  const now = asServed(profile.links);
  const before = known.map(({ links }) => asServed(links));
  if (sameValue(now, before[0])) return change;
  return { ...change, links: onNewest(asServed(change.links), now, before) };
}

/** Links as the server gives them, to be compared. */
function asServed(links: readonly ProfileLink[] = []): ProfileLink[] {
  return links.map(({ url, label }) => ({ url: locationHref(url) ?? url, label }));
}
