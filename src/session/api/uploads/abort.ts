/** The text of every upload that was given up. */
export const ABORTED = "afbrudt";

export function throwIfAborted(signal: AbortSignal | undefined): void {
  if (signal?.aborted) throw new Error(ABORTED);
}
