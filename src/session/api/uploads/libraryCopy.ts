import { deleteFile } from "@/platform/files/uploadFiles";
import type { LocalFile, ReportProgress } from "../records";
import { copyFromLibrary, isLibraryAsset } from "./deviceVideo";
import { renamedCopy } from "./fileNames";
import { stretch, type StepOptions } from "./progress";

/**
 * Sends a file, by way of a copy when it is an asset of the photo library. Copying is then the first half of
 * the progress, and the copy is gone when the sending ends, however it ends.
 */
export async function withLibraryCopy<Answer>(
  file: LocalFile,
  { onProgress, signal }: StepOptions,
  send: (file: LocalFile, onProgress?: ReportProgress) => Promise<Answer>,
): Promise<Answer> {
  if (!isLibraryAsset(file.uri)) return send(file, onProgress);
  const copy = await copyFromLibrary(file.uri, { onProgress: stretch(onProgress, 0, 0.5), signal });
  try {
    return await send(renamedCopy(file, copy), stretch(onProgress, 0.5, 1));
  } finally {
    await deleteQuietly(copy);
  }
}

/** Deletes a temporary file. That it can't be deleted is nobody's business. */
export async function deleteQuietly(uri: string): Promise<void> {
  await deleteFile(uri).catch(() => {});
}
