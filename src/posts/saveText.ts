import type { Api } from "@/session/api/createApi";
import { mayHaveArrived } from "@/session/api/mayHaveArrived";
import type { SendMemory } from "@/session/api/sendOnce";
import { twice } from "@/session/api/twice";
import { onNewest } from "@/ui/forms/onNewest";
import type { Comment, Post, PostChange, UploadReference } from "./records";

interface TextEdit {
  id: number;
  /** All that it says now. */
  wanted: PostChange;
  /** What of that its writer has changed. */
  edited: readonly (keyof PostChange)[];
  /** The files that it had. */
  files: UploadReference[];
  memory: SendMemory;
}

/**
 * Saves what its writer has changed of a post or comment, and nothing else: they may have changed the rest on another
 * phone. Null when there is nothing to save.
 */
export async function saveText<Saved extends Post | Comment>(
  api: Pick<Api, "post" | "updatePost">,
  { id, wanted, edited, files, memory }: TextEdit,
): Promise<Saved | null> {
  const before = memory.get();
  /** It may be there although no answer came, and says something else by now. */
  const unanswered: Partial<PostChange> = before ? JSON.parse(before.content) : {};
  const change: Partial<PostChange> = {};
  const isMeant = (field: keyof PostChange) => edited.includes(field) || field in unanswered;
  if (isMeant("bodyMarkdown")) change.bodyMarkdown = wanted.bodyMarkdown;
  if (isMeant("dismissedLinkPreviewUrl")) change.dismissedLinkPreviewUrl = wanted.dismissedLinkPreviewUrl;
  if (isMeant("attachments")) {
    const { data } = await twice(() => api.post<Saved>(id));
    const newest = data?.attachments.map(({ uploadId }) => ({ uploadId })) ?? files;
    change.attachments = onNewest(wanted.attachments, newest, [files, unanswered.attachments ?? files]);
  }
  if (Object.keys(change).length === 0) return null;

  memory.set({ content: JSON.stringify(change), key: "", at: Date.now() });
  try {
    const { data } = await api.updatePost<Saved>(id, change);
    memory.set(null);
    return data;
  } catch (error) {
    if (!mayHaveArrived(error)) memory.set(before);
    throw error;
  }
}
