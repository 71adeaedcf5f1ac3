/*
 * Keeps the text of a post about an event and sends it, in a way that lets an attempt with an
 * unknown outcome be checked against the server. The writing is looked up by event, `making`
 * describes how its post is sent, found and opened, and both the sending and the check for arrival
 * use that one description.
 */
import { useSendWriting } from "@/compose/writing/useSendWriting";
import { useSettled } from "@/compose/writing/useSettled";
import { useWriting } from "@/compose/writing/useWriting";
import type { Piece, Written } from "@/compose/writing/Writing";
import { writingsOf } from "@/compose/writing/writingsOf";
import { findSent } from "@/posts/findSent";
import type { Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { findListed } from "@/session/api/findListed";
import { hasArrived, type Making, sendOnce } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { discussionMessages } from "./discussionMessages";

const writings = writingsOf({ empty: {}, tests: {} });

/**
 * The one place where a writing becomes a post, so the text that is sent and the text that is
 * looked for are trimmed alike.
 */
const postOf = ({ content }: Written<object>) => ({ bodyMarkdown: content.text.trim(), attachments: [] });

/** The text of a post in an event's discussion, of which `posts` are those that were read. */
export function useEventPostText(eventId: number, posts: readonly Post[] | undefined, onSent: () => void) {
  const api = useApi();
  const t = useT(discussionMessages);
  const { openPath } = useShell();
  // The key separates events: event 7 has `event:7:post`.
  const writing = writings(`event:${eventId}:post`);
  const { content, isSending, problem } = useWriting(writing);
  const sendWriting = useSendWriting();

  // `send` may yield null, so `find` and `open` pass null through without a request or a
  // navigation. `seek` goes through the event's posts page by page by cursor.
  const making: Making<ReturnType<typeof postOf>, Post | null> = {
    send: async ({ bodyMarkdown }, key) => (await api.createEventPost(eventId, { bodyMarkdown }, key)).data,
    find: async (post) => post && api.post(post.id),
    seek: (sent, since) =>
      findListed(
        (cursor) => api.eventPosts(eventId, { cursor }),
        (listed) => findSent(api, listed, sent, since),
      ),
    open: (post) => post && openPath(`/opslag/${post.id}`),
  };
  useSettled(writing, (written) => hasArrived(postOf(written), making, written.memory), posts);
  // A first send stops at blank text or while another is under way. A retry skips both tests, as
  // its text is in the piece and the field may well be empty.
  const send = async (again?: Piece<object>) => {
    if (!again && (content.text.trim() === "" || isSending)) return;
    await sendWriting(
      writing,
      (written) => sendOnce(postOf(written), making, written.memory),
      t.eventPostFailed,
      onSent,
      again,
    );
  };
  return {
    writing,
    text: content.text,
    change: (text: string) => writing.change({ text }),
    sending: isSending,
    failed: problem !== null,
    send,
  };
}
