import { File } from "expo-file-system";

/** In bytes, as the file system tells it; 0 when unknown. May raise for a file that can't be read. */
export function fileSize(uri: string): number {
  return new File(uri).size ?? 0;
}
