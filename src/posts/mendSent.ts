import type { Api } from "@/session/api/createApi";
import { changedFields } from "@/ui/forms/changedFields";
import type { Comment, NewComment, NewPost, Post } from "./records";

type Text = Pick<NewPost | NewComment, "bodyMarkdown" | "attachments" | "dismissedLinkPreviewUrl">;

/**
 * Has a post or comment that arrived without an answer say what its writer has made of it since. `wanted` and `sent`
 * hold no field that is missing in the other. What no edit can change, such as whose name it carries, takes a new post.
 */
export async function mendSent<Made extends Post | Comment, Sent extends Text>(
  api: Pick<Api, "updatePost" | "deletePost">,
  { id }: Made,
  wanted: Sent,
  sent: Sent,
): Promise<Made | null> {
  const { bodyMarkdown, attachments, dismissedLinkPreviewUrl = null } = wanted;
  const text = { bodyMarkdown, attachments, dismissedLinkPreviewUrl };
  if (Object.keys(changedFields(sent, wanted)).every((field) => field in text)) {
    return (await api.updatePost<Made>(id, text)).data;
  }
  await api.deletePost(id, null);
  return null;
}
