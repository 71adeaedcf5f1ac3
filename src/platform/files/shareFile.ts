import { Directory, File, Paths } from "expo-file-system";
import { shareAsync } from "expo-sharing";

/** Another app may still read a copy after it was shared, so they stay until the sign-out. */
const copies = () => new Directory(Paths.cache, "shared");

function copyNamed(name: string): File {
  copies().create({ idempotent: true, intermediates: true });
  return new File(copies(), name);
}

/** Fetches a file and hands it to the phone's share sheet. Its copy keeps the name. */
export async function shareDownload(url: string, name: string): Promise<void> {
  const copy = await File.downloadFileAsync(url, copyNamed(name), { idempotent: true });
  await shareAsync(copy.uri);
}

/** Hands a text to the phone's share sheet as a file. */
export async function shareTextFile(text: string, name: string, type: string): Promise<void> {
  const file = copyNamed(name);
  file.write(text);
  await shareAsync(file.uri, { mimeType: type });
}

/** Leaves nothing on the phone of what its user has shared. */
export function forgetShared(): void {
  try {
    if (copies().exists) copies().delete();
  } catch {
    // The phone clears its cache by itself.
  }
}
