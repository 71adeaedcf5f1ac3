import { dropGroupFromFeed } from "@/posts/cachedPosts";
import type { Api } from "@/session/api/createApi";
import { patchOwnMembership } from "./cachedGroup";

/** Leaves a group, or takes back the request to join it. */
export async function leaveGroup(api: Pick<Api, "leaveGroup">, slug: string): Promise<void> {
  await api.leaveGroup(slug);
  patchOwnMembership(slug, null);
  dropGroupFromFeed(slug);
}
