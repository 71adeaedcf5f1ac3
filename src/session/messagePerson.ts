import type { Api } from "./api/createApi";
import { mayHaveArrived } from "./api/mayHaveArrived";
import { newIdempotencyKey } from "./api/transport";
import { onWipe } from "./cache/wipe";

type MessageApi = Pick<Api, "messaging" | "send" | "createConversation">;
type Send = () => Promise<unknown>;

/** The last message that got no answer. Whoever tries again sends it as the same one, or it might come twice. */
let unanswered: { userId: number; text: string; send: Send } | null = null;
onWipe(() => {
  unanswered = null;
});

/** Sends a text to one person: into the conversation that they have already, else into a new one. */
export async function messagePerson(api: MessageApi, userId: number, text: string): Promise<void> {
  const before = unanswered;
  unanswered = null;
  const isRepeated = before?.userId === userId && before.text === text;
  const send = isRepeated ? before.send : await sendingTo(api, userId, text);
  try {
    await send();
  } catch (error) {
    if (mayHaveArrived(error)) unanswered = { userId, text, send };
    throw error;
  }
}

async function sendingTo(api: MessageApi, userId: number, text: string): Promise<Send> {
  const { data } = await api.messaging(userId);
  const { conversationId } = data;
  const key = newIdempotencyKey();
  return conversationId
    ? () => api.send(conversationId, text, null, [], key)
    : () => api.createConversation([userId], text, key);
}
