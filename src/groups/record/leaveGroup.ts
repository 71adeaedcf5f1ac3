import { dropGroupFromFeed } from "@/posts/cachedPosts";
import type { Api } from "@/session/api/createApi";
import { patchEverywhere } from "@/session/cache/everywhere";
import { isGroupRecord } from "./cachedGroup";

/** Leaves a group, or takes back the request to join it. */
export async function leaveGroup(api: Pick<Api, "leaveGroup">, slug: string): Promise<void> {
  await api.leaveGroup(slug);
  // Should the group fail to be read again, it still shows what the user has done.
  patchEverywhere(isGroupRecord(slug), ({ can }) => ({
    viewerMembership: null,
    can: { ...can, join: true, leave: false, withdraw: false },
  }));
  dropGroupFromFeed(slug);
}
