import { useSendWriting, useWriting } from "@/compose/writing/useSendWriting";
import { writingsOf } from "@/compose/writing/writingsOf";
import { findSent } from "@/posts/findSent";
import { mendSent } from "@/posts/mendSent";
import type { Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { keptSend } from "@/session/api/keptSend";
import { createSendOnce } from "@/session/api/sendOnce";
import { useT } from "@/ui/text/localisation";
import { discussionMessages } from "./discussionMessages";

const writings = writingsOf({ empty: {}, tests: {}, stays: true });

/** The text of a post in an event's discussion. */
export function useEventPostText(eventId: number, onSent: () => void) {
  const api = useApi();
  const t = useT(discussionMessages);
  const draftKey = `event:${eventId}:post`;
  const writing = writings(draftKey);
  const { content, isSending, problem } = useWriting(writing);
  const sendWriting = useSendWriting();

  const publish = async (text: string) => {
    const post = { bodyMarkdown: text.trim(), attachments: [] };
    await createSendOnce<typeof post, Post>(keptSend(draftKey))(post, {
      send: async ({ bodyMarkdown }, key) => (await api.createEventPost(eventId, { bodyMarkdown }, key)).data,
      find: async (made) => (await api.post(made.id)).data ?? made,
      seek: async (sent, since) => findSent(api, (await api.eventPosts(eventId)).data, sent, since),
      change: (made, wanted, sent) => mendSent(api, made, wanted, sent),
    });
  };
  const send = async () => {
    if (content.text.trim() === "" || isSending) return;
    await sendWriting(
      writing,
      (written) => publish(written.content.text),
      t.eventPostFailed,
      () => {
        writing.drop();
        onSent();
      },
    );
  };
  return {
    text: content.text,
    change: (text: string) => writing.change({ text }),
    sending: isSending,
    failed: problem !== null,
    send,
  };
}
