import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./transport";

/** Gives each content the key under which it is sent, and hears when that has been answered. */
export interface SendKeys {
  keyOf: (content: string) => string;
  answered: (content: string) => void;
}

const NEW_KEYS: SendKeys = { keyOf: newIdempotencyKey, answered: () => {} };

/**
 * Sends contents of one kind so that the server takes each of them once. One whose answer was lost may have arrived:
 * the same content goes out again just as it did then, with its key. After any other answer, the same content is
 * meant as a new one. What has a draft, and so can be sent again after the app was closed, takes its keys from `keptKeys`.
 */
export function createSendOnce<Answer>(keys = NEW_KEYS) {
  let unanswered: { content: string; send: () => Promise<Answer> } | null = null;
  return async (content: unknown, sendWith: (key: string) => Promise<Answer>): Promise<Answer> => {
    const text = JSON.stringify(content);
    const again = unanswered?.content === text ? unanswered.send : null;
    const send = again ?? withKey(sendWith, keys.keyOf(text));
    unanswered = null;
    try {
      const answer = await send();
      keys.answered(text);
      return answer;
    } catch (error) {
      if (mayHaveArrived(error)) unanswered = { content: text, send };
      else keys.answered(text);
      throw error;
    }
  };
}

function withKey<Answer>(send: (key: string) => Promise<Answer>, key: string): () => Promise<Answer> {
  return () => send(key);
}
