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
 * Saves what its writer has changed of a post or comment. The server takes text and files together: what they haven't
 * changed goes along as it stands by now, since they may have changed it on another phone. Null when there is nothing to
 * save.
 */
export async function saveText<Saved extends Post | Comment>(
  api: Pick<Api, "post" | "updatePost">,
  { id, wanted, edited, files, memory }: TextEdit,
): Promise<Saved | null> {
  const before = memory.get();
  /** It may be there although no answer came, and says something else by now. */
  const unanswered: Partial<PostChange> = before ? JSON.parse(before.content) : {};
  const isMeant = (field: keyof PostChange) => edited.includes(field) || field in unanswered;
  if (edited.length === 0 && !before) return null;

  const { data: newest } = await twice(() => api.post<Saved>(id));
  const there: PostChange = {
    bodyMarkdown: newest?.bodyMarkdown ?? wanted.bodyMarkdown,
    attachments: newest?.attachments.map(({ uploadId }) => ({ uploadId })) ?? files,
  };
  const change: Partial<PostChange> = {};
  if (isMeant("bodyMarkdown")) change.bodyMarkdown = wanted.bodyMarkdown;
  if (isMeant("dismissedLinkPreviewUrl")) change.dismissedLinkPreviewUrl = wanted.dismissedLinkPreviewUrl;
  if (isMeant("attachments")) {
    const known = [files, unanswered.attachments ?? files];
    change.attachments = onNewest(wanted.attachments, there.attachments, known);
  }

  memory.set({ content: JSON.stringify(change), key: "", at: Date.now() });
  try {
    const { data } = await api.updatePost<Saved>(id, { ...there, ...change });
    memory.set(null);
    return data;
  } catch (error) {
    if (!mayHaveArrived(error)) memory.set(before);
    throw error;
  }
}
