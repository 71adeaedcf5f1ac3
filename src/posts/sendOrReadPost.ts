import { ApiError } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { isGone } from "@/session/api/isGone";
import { sendOrRead } from "@/session/api/sendOrRead";
import { asksAgain, queryClient } from "@/session/cache/queryClient";
import type { Comment, Post } from "./records";

type Written = Post | Comment;

/**
 * Sends a change of a post or a comment. Its answer may get lost, or somebody else be faster: it has failed only when the
 * text, read again, isn't as `holds` wants it. That gets null for one that is gone.
 */
export async function sendOrReadPost<Answer, Text extends Written = Post>(
  api: Pick<Api, "post">,
  id: number,
  send: () => Promise<Answer>,
  holds: (text: Text | null) => boolean,
): Promise<Answer | Text | null> {
  // What an earlier change still waits for would show the text as it was before this one.
  void queryClient.cancelQueries({ queryKey: readAgainKey(id) });
  return sendOrRead(send, () => readAgain<Text>(api, id), holds);
}

/** For `sendOrReadPost`: one with answers leaves its place behind. */
export function isDeleted(text: Written | null): boolean {
  return text === null || ("state" in text && text.state === "removed");
}

const readAgainKey = (id: number) => ["post", "readAgain", id];

/** Has more patience than a screen: whoever drives through a tunnel is out of it some seconds later. */
function readAgain<Text extends Written>(api: Pick<Api, "post">, id: number): Promise<Text | null> {
  return queryClient.fetchQuery({
    queryKey: readAgainKey(id),
    queryFn: async () => {
      try {
        return whole((await api.post<Text>(id)).data);
      } catch (error) {
        if (isGone(error)) return null;
        throw error;
      }
    },
    staleTime: 0,
    gcTime: 0,
    retry: (failures, error) => asksAgain(failures - 1, error),
  });
}

function whole<Text>(text: Text | null): Text {
  if (text === null) throw new ApiError(200, text);
  return text;
}
