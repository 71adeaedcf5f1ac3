import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./transport";

/**
 * Sends contents of one kind so that the server takes each of them once. One whose answer was lost may have arrived:
 * the same content goes out again just as it did then, with its key. After any other answer, the same content is
 * meant as a new one.
 */
export function createSendOnce<Answer>(newKey = newIdempotencyKey) {
  let unanswered: { content: string; send: () => Promise<Answer> } | null = null;
  return async (content: unknown, sendWith: (key: string) => Promise<Answer>): Promise<Answer> => {
    const text = JSON.stringify(content);
    const again = unanswered?.content === text ? unanswered.send : null;
    const send = again ?? withKey(sendWith, newKey());
    unanswered = null;
    try {
      return await send();
    } catch (error) {
      if (mayHaveArrived(error)) unanswered = { content: text, send };
      throw error;
    }
  };
}

function withKey<Answer>(send: (key: string) => Promise<Answer>, key: string): () => Promise<Answer> {
  return () => send(key);
}
