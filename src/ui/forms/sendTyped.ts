import type { Dispatch, SetStateAction } from "react";

/**
 * Sends what stands in a field that is used for one after another: it is empty at once, and whoever types on writes the
 * next one. What has failed goes back, unless something new stands there.
 */
export function sendTyped<Answer>(
  typed: string,
  setTyped: Dispatch<SetStateAction<string>>,
  send: () => Promise<Answer>,
): Promise<Answer> {
  setTyped((now) => (now === typed ? "" : now));
  return send().catch((failure: unknown) => {
    setTyped((now) => now || typed);
    throw failure;
  });
}
