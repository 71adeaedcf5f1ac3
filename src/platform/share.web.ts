import { copyText } from "./clipboard";

/** A browser without a share sheet gets the text on its clipboard. */
export async function shareText(text: string, title?: string): Promise<void> {
  if (typeof navigator.share === "function") await navigator.share({ text, title });
  else await copyText(text);
}
