import { useState } from "react";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { useSendWriting, useSettled } from "@/compose/writing/useSendWriting";
import type { Written } from "@/compose/writing/Writing";
import type { Post, PostChange } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { hasArrived } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { sameValue } from "@/ui/forms/sameValue";
import { newPost, postMarkdown } from "./newPost";
import { postComposerMessages } from "./postComposerMessages";
import { postIn, type PostParts, type PostWriting, type WrittenPost } from "./postIn";
import { makingPost, publishPost, savePost } from "./sendPost";

const postOf = ({ content, files }: Written<PostParts>) => newPost(content, uploadIdsOf(files));

/** Whether the new post of a group can be shown: one that has arrived unheard doesn't stand there any more. */
export function useSettledPost(slug: string): boolean {
  const making = makingPost(useApi(), slug);
  return useSettled(postIn(slug), (written) => hasArrived(postOf(written), making, written.memory));
}

/** Publishes what is written, or saves what was changed of `post`. `leave` closes the composer, and keeps its draft. */
export function usePostSending(
  writing: PostWriting,
  slug: string,
  post: Post | undefined,
  leave: () => void,
): Sending {
  const api = useApi();
  const t = useT(postComposerMessages);
  const { openPath } = useShell();
  const sendWriting = useSendWriting();
  const [began] = useState(() => changeOf(writing.state.get().content, writing.files.state.get().drafts));

  const making = makingPost(api, slug, ({ id }) => {
    // The composer lies above all that this opens.
    openPath(`/opslag/${id}`);
    leave();
  });
  const deliver = (written: Written<PostParts>): Promise<void> => {
    const { content, files, memory } = written;
    if (!post) return publishPost(postOf(written), slug, making, memory);
    const wanted = changeOf(content, files);
    const edited = (["bodyMarkdown", "attachments"] as const).filter(
      (field) => !sameValue(wanted[field], began[field]),
    );
    return savePost(api, { id: post.id, wanted, edited, files: began.attachments, memory });
  };
  const failed = post ? t.saveFailed : t.createFailed;
  return { failed, send: (done) => sendWriting(writing, deliver, failed, done) };
}

interface Sending {
  /** What is said of a failure for which the server has no words. */
  failed: string;
  send: (done: () => void) => Promise<void>;
}

function changeOf(content: WrittenPost, files: readonly DraftAttachment[]): PostChange {
  return {
    bodyMarkdown: postMarkdown(content, content.isAnonymous),
    attachments: uploadIdsOf(files).map((uploadId) => ({ uploadId })),
  };
}

function uploadIdsOf(files: readonly DraftAttachment[]): number[] {
  return files.flatMap(({ uploadId }) => uploadId ?? []);
}
