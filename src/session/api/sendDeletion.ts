import { ApiError } from "./ApiError";
import { askTwice } from "./askTwice";

/**
 * Deletes something. An answer may get lost: asked once more, the server says that there is nothing left, and whoever
 * wanted it gone has what they wanted.
 */
export async function sendDeletion(remove: () => Promise<unknown>): Promise<void> {
  try {
    await askTwice(remove);
  } catch (error) {
    if (!isGone(error)) throw error;
  }
}

function isGone(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 410);
}
