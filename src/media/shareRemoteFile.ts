import { shareDownload } from "@/platform/files/shareFile";
import { whileSignedIn } from "@/session/cache/wipe";

/**
 * Hands a file of the server to the phone's share sheet. The time stands before its name, so that no copy takes the
 * place of another.
 */
export async function shareRemoteFile(url: string, filename: string): Promise<void> {
  const name = `${Date.now()}-${cleanFilename(filename)}`;
  await whileSignedIn((signal) => shareDownload(url, name, { signal }));
}

/** A name that every phone and every app it is shared with can take. */
export function cleanFilename(name: string): string {
  const clean = name.replace(/[^\w. \-æøåÆØÅ]+/g, "_");
  return clean === "" || clean === "_" ? "fil" : clean;
}
