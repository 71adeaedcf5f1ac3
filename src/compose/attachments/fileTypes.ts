import { extensionOf } from "@/session/api/uploads/fileNames";
import { decoded } from "@/shell/decoded";

const PICTURE_TYPES: ReadonlyMap<string, string> = new Map([
  ["jpg", "image/jpeg"],
  ["jpeg", "image/jpeg"],
  ["png", "image/png"],
  ["heic", "image/heic"],
  ["heif", "image/heif"],
  ["gif", "image/gif"],
  ["webp", "image/webp"],
]);

const VIDEO_TYPES: ReadonlyMap<string, string> = new Map([
  ["mov", "video/quicktime"],
  ["mp4", "video/mp4"],
  ["m4v", "video/x-m4v"],
  ["webm", "video/webm"],
]);

/** The MIME type that belongs to a name's extension. */
export function pictureType(name: string): string | undefined {
  return PICTURE_TYPES.get(extensionOf(name) ?? "");
}

export function videoType(name: string): string | undefined {
  return VIDEO_TYPES.get(extensionOf(name) ?? "");
}

/** The file's name as its address has it; empty when the address ends with a slash. */
export function lastSegment(uri: string): string {
  const [path = ""] = uri.split(/[?#]/, 1);
  return decoded(path.slice(path.lastIndexOf("/") + 1));
}
