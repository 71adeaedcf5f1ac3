import { answeredWith } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { mayHaveArrived } from "@/session/api/mayHaveArrived";
import { patchGroup } from "./cachedGroup";

type MembershipApi = Pick<Api, "leaveGroup" | "group">;

/**
 * Leaves a group, or takes back the request to join it. An answer may get lost: it has failed only when the group still
 * knows the user.
 */
export async function leaveGroup(api: MembershipApi, slug: string): Promise<void> {
  try {
    await api.leaveGroup(slug);
  } catch (error) {
    if (!mayHaveArrived(error) || !(await isOutside(api, slug))) throw error;
  }
  // Should the group fail to be read again, it still shows what the user has done.
  patchGroup(slug, { viewerMembership: null });
}

async function isOutside(api: MembershipApi, slug: string): Promise<boolean> {
  return api.group(slug).then(
    ({ data }) => !data.viewerMembership || data.viewerMembership.status === "invited",
    // A hidden group is there for its members alone.
    (error: unknown) => answeredWith(error, 403, 404),
  );
}
