import type { Api } from "@/session/api/createApi";
import { isDeleted } from "@/session/api/isDeleted";

/**
 * Deletes a post or a comment. The answer to a deletion may have been lost: whoever asks again hears that there is
 * nothing any more, and has what they wanted.
 */
export async function deletePost(
  api: Pick<Api, "deletePost">,
  id: number,
  ruleId: number | null = null,
): Promise<void> {
  try {
    await api.deletePost(id, ruleId);
  } catch (error) {
    if (!isDeleted(error)) throw error;
  }
}
