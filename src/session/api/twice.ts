import { mayHaveArrived } from "./mayHaveArrived";

/** Sends a request that gets no answer once more. For writes, `useApi()` does it; a reading before a write needs it too. */
export async function twice<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  try {
    return await send();
  } catch (error) {
    if (!mayHaveArrived(error)) throw error;
  }
  return send();
}
