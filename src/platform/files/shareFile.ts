import { File, Paths } from "expo-file-system";
import { shareAsync } from "expo-sharing";

/** Fetches a file and hands it to the phone's share sheet. Its copy keeps the name. */
export async function shareDownload(url: string, name: string): Promise<void> {
  const copy = await File.downloadFileAsync(url, new File(Paths.cache, name), { idempotent: true });
  await shareAsync(copy.uri);
}

/** Hands a text to the phone's share sheet as a file. */
export async function shareTextFile(text: string, name: string, type: string): Promise<void> {
  const file = new File(Paths.cache, name);
  file.write(text);
  await shareAsync(file.uri, { mimeType: type });
}
