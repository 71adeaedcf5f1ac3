import { useSaveEdit, useSendWriting } from "@/compose/writing/useSendWriting";
import { useSettled } from "@/compose/writing/useSettled";
import { Edit } from "@/compose/writing/Edit";
import type { Written } from "@/compose/writing/Writing";
import { useApi } from "@/session/api/ApiContext";
import { hasArrived } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import type { PostEdit } from "./editOf";
import { newPost } from "./newPost";
import { postComposerMessages } from "./postComposerMessages";
import { postIn, type PostParts, type PostWriting } from "./postIn";
import { makingPost, publishPost, savePost } from "./sendPost";

const postOf = ({ content, files }: Written<PostParts>) =>
  newPost(
    content,
    files.flatMap(({ uploadId }) => uploadId ?? []),
  );

/** Whether the new post of a group can be shown: one that has arrived unheard doesn't stand there any more. */
export function useSettledPost(slug: string): boolean {
  const making = makingPost(useApi(), slug);
  return useSettled(postIn(slug), (written) => hasArrived(postOf(written), making, written.memory));
}

/** Publishes what is written, or saves what was changed of a post. `leave` closes the composer, and keeps its draft. */
export function usePostSending(writing: PostWriting | PostEdit, slug: string, leave: () => void): Sending {
  const api = useApi();
  const t = useT(postComposerMessages);
  const { openPath } = useShell();
  const sendWriting = useSendWriting();
  const saveEdit = useSaveEdit();

  if (writing instanceof Edit) {
    const save: Sending["send"] = (done) =>
      saveEdit(
        writing,
        (change) => savePost(api, writing.id, change),
        t.saveFailed,
        (isAll) => {
          // The form is locked by now: what its field told late was written before the press.
          if (!isAll) return void save(done);
          done();
          writing.end();
        },
      );
    return { failed: t.saveFailed, send: save };
  }
  const making = makingPost(api, slug, ({ id }) => {
    // The composer lies above all that this opens.
    openPath(`/opslag/${id}`);
    leave();
  });
  const publish = (written: Written<PostParts>) => publishPost(postOf(written), slug, making, written.memory);
  return { failed: t.createFailed, send: (done) => sendWriting(writing, publish, t.createFailed, done) };
}

interface Sending {
  /** What is said of a failure for which the server has no words. */
  failed: string;
  send: (done: () => void) => Promise<void>;
}
