import type { LocalFile } from "../records";

/** A file name's extension in lower case, or null when it has none. */
export function extensionOf(name: string): string | null {
  const dot = name.lastIndexOf(".");
  return dot < 0 ? null : name.slice(dot + 1).toLowerCase();
}

/** A converted copy of a video, under the name that the user knows it by. */
export function renamedCopy(original: LocalFile, uri: string): LocalFile {
  const extension = extensionOf(uri.slice(uri.lastIndexOf("/") + 1)) ?? "mp4";
  return {
    uri,
    name: `${original.name.replace(/\.[^.]*$/, "")}.${extension}`,
    type: extension === "mov" ? "video/quicktime" : "video/mp4",
  };
}
