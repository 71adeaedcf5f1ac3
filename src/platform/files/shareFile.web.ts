import { ApiError } from "@/session/api/ApiError";
import type { DownloadOptions } from "./shareFile";

/** A browser's nearest thing to the share sheet: it saves the file. */
export async function shareDownload(
  url: string,
  name: string,
  { headers, signal }: DownloadOptions = {},
): Promise<void> {
  const answer = await fetch(url, { headers, signal });
  if (!answer.ok) throw new ApiError(answer.status, null);
  save(await answer.blob(), name);
}

export async function shareTextFile(text: string, name: string, type: string): Promise<void> {
  save(new Blob([text], { type }), name);
}

function save(file: Blob, name: string): void {
  const link = document.createElement("a");
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // The browser reads it a moment later.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** What a browser has saved is the user's own. */
export function forgetShared(_beginning?: string): void {}
