import { copyText } from "./clipboard";

/** A browser without a share sheet gets the text on its clipboard. */
export async function shareText(text: string): Promise<void> {
  if (typeof navigator.share === "function") await navigator.share({ text });
  else await copyText(text);
}
