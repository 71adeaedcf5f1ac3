/*
 * Knows only the sizes of files added as picked.
 */
import { pickedFileSize } from "./browserFiles";

export function fileSize(uri: string): number {
  return pickedFileSize(uri);
}
