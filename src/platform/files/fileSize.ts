import { File } from "expo-file-system";

/** In bytes, as the file system tells it; 0 when it can't be told. */
export function fileSize(uri: string): number {
  try {
    return new File(uri).size ?? 0;
  } catch {
    return 0;
  }
}
