import type { Api } from "@/session/api/createApi";
import { patchGroup } from "./cachedGroup";

/** Leaves a group, or takes back the request to join it. */
export async function leaveGroup(api: Pick<Api, "leaveGroup">, slug: string): Promise<void> {
  await api.leaveGroup(slug);
  // Should the group fail to be read again, it still shows what the user has done.
  patchGroup(slug, { viewerMembership: null });
}
