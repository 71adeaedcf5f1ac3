import { mayHaveArrived } from "./mayHaveArrived";

/** Sends a request once more when no answer comes. For what does no harm when the server had carried it out already. */
export async function askTwice<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  try {
    return await send();
  } catch (error) {
    if (!mayHaveArrived(error)) throw error;
  }
  return send();
}
