import type { Api } from "@/session/api/createApi";
import { changedFields } from "@/ui/forms/changedFields";
import type { Comment, NewComment, NewPost, Post } from "./records";

type Text = Pick<NewPost | NewComment, "bodyMarkdown" | "attachments" | "dismissedLinkPreviewUrl">;

/**
 * Has a post or comment that arrived without an answer say what its writer has made of it since. What no edit can
 * change, such as its poll or whose name it carries, takes a new post.
 */
export async function mendSent<Made extends Post | Comment, Sent extends Text>(
  api: Pick<Api, "updatePost" | "deletePost">,
  { id }: Made,
  wanted: Sent,
  sent: Sent,
): Promise<Made | null> {
  const { bodyMarkdown, attachments, dismissedLinkPreviewUrl = null } = wanted;
  const text = { bodyMarkdown, attachments, dismissedLinkPreviewUrl };
  // Either may lack a field that the other has.
  const changed = { ...changedFields(wanted, sent), ...changedFields(sent, wanted) };
  if (Object.keys(changed).every((field) => field in text)) {
    return (await api.updatePost<Made>(id, text)).data;
  }
  await api.deletePost(id, null);
  return null;
}
