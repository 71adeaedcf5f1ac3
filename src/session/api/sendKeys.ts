import { newIdempotencyKey } from "./transport";

/**
 * Gives every content a key of its own. A send whose answer was lost goes out again with the same key, and the server
 * sees that it has the content already.
 */
export function createSendKeys(newKey = newIdempotencyKey): (content: unknown) => string {
  let last: { payload: string; key: string } | null = null;
  return (content) => {
    const payload = JSON.stringify(content);
    if (last?.payload !== payload) last = { payload, key: newKey() };
    return last.key;
  };
}
