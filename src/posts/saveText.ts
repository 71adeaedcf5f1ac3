import type { Change } from "@/compose/writing/Edit";
import type { Api } from "@/session/api/createApi";
import { twice } from "@/session/api/twice";
import { onNewest } from "@/ui/forms/onNewest";
import { sameValue } from "@/ui/forms/sameValue";
import { closedPreview } from "./closedPreview";
import type { Comment, Post, PostChange, UploadReference } from "./records";
import { sendOrReadPost } from "./sendOrReadPost";

/** What the form of a post or comment says, as far as it can be changed. */
export interface PostText {
  bodyMarkdown: string;
  attachments: readonly UploadReference[];
  /** The link whose preview its writer has closed. */
  dismissed?: string | null;
}

/**
 * Saves what its writer has changed of a post or comment. The server takes text and files together: what they haven't
 * changed goes along as it stands by now, since they may have changed it on another phone.
 */
export async function saveText<Saved extends Post | Comment>(
  api: Pick<Api, "post" | "updatePost">,
  id: number,
  { wanted, begin }: Change<PostText>,
): Promise<Saved | null> {
  const { data: newest } = await twice(() => api.post<Saved>(id));
  const known = begin();
  const isChanged = (field: keyof PostText) => !known.every((one) => sameValue(one[field], wanted[field]));
  const attachments = newest?.attachments?.map(({ uploadId }) => ({ uploadId })) ?? wanted.attachments;
  const lists = known.map((one) => one.attachments);
  const text = isChanged("bodyMarkdown") ? null : newest?.bodyMarkdown;
  const bodyMarkdown = text ?? wanted.bodyMarkdown;
  const change: PostChange = {
    bodyMarkdown,
    attachments: [
      ...(isChanged("attachments") ? onNewest(wanted.attachments, attachments, lists) : attachments),
    ],
    ...(isChanged("dismissed") && {
      dismissedLinkPreviewUrl: closedPreview(bodyMarkdown, wanted.dismissed ?? null),
    }),
  };
  const send = async () => (await api.updatePost<Saved>(id, change)).data;
  return sendOrReadPost<Saved | null, Saved>(api, id, send, (now) => now !== null && says(now, change));
}

function says(
  text: Post | Comment,
  { bodyMarkdown, attachments, dismissedLinkPreviewUrl }: PostChange,
): boolean {
  const uploads = (text.attachments ?? []).map(({ uploadId }) => ({ uploadId }));
  const closed = text.dismissedLinkPreviewUrl ?? null;
  const isClosed = dismissedLinkPreviewUrl === undefined || dismissedLinkPreviewUrl === closed;
  return text.bodyMarkdown === bodyMarkdown && sameValue(uploads, attachments) && isClosed;
}
