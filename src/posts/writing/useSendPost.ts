import { useRef, useState } from "react";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { patchPostEverywhere } from "@/posts/cachedPosts";
import { mendSent } from "@/posts/mendSent";
import type { NewPost, Post, PostChange } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { keptSend } from "@/session/api/keptSend";
import { createSendOnce } from "@/session/api/sendOnce";
import { serverMessage } from "@/session/api/serverMessage";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";
import { useT } from "@/ui/text/localisation";

/** Sends the composer's post, once however often it is asked to. What sends tells whether the server has it. */
export function useSendPost() {
  const api = useApi();
  const t = useT(postComposerMessages);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  // A second press can come before the button has been drawn anew.
  const sending = useRef(false);

  const send = async (request: () => Promise<void>, fallback: string): Promise<boolean> => {
    if (sending.current) return false;
    sending.current = true;
    setError(null);
    setBusy(true);
    const failure = await request().then(
      () => null,
      (reason: unknown) => ({ reason }),
    );
    // After a success it stays busy: the screen goes.
    if (!failure) return true;
    sending.current = false;
    setError(serverMessage(failure.reason, fallback));
    setBusy(false);
    return false;
  };

  return {
    busy,
    error,
    forgetError: () => setError(null),
    create: (slug: string, post: NewPost) =>
      send(async () => {
        await createSendOnce<NewPost, Post>(keptSend(`post:${slug}`))(post, {
          send: async (sent, key) => (await api.createPost(slug, sent, key)).data,
          find: async (made) => (await api.post(made.id)).data ?? made,
          change: (made, wanted, sent) => mendSent(api, made, wanted, sent),
        });
        showInGroup(slug);
      }, t.createFailed),
    save: (id: number, change: PostChange) =>
      send(async () => {
        const { data } = await api.updatePost(id, change);
        patchPostEverywhere(id, data);
      }, t.saveFailed),
  };
}

/** Has the group's lists of posts read again, from their beginning. */
function showInGroup(slug: string): void {
  const queryKey = groupKey(slug, "posts");
  queryClient.setQueriesData<Pages<unknown>>(
    { queryKey },
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: list.pageParams.slice(0, 1) },
  );
  void queryClient.invalidateQueries({ queryKey });
}
