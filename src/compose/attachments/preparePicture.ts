import type { PickedPicture } from "@/platform/files/pickers";
import { rewritePicture } from "@/platform/pictures/rewritePicture";
import type { SizeLimit } from "@/platform/pictures/scaledDown";
import type { LocalFile } from "@/session/api/records";
import { extensionOf } from "@/session/api/uploads/fileNames";
import { lastSegment, pictureType } from "./fileTypes";

/** What uploads carry: sharp on every screen, and a fraction of what a phone's camera writes. */
const LIMIT: SizeLimit = { side: "longest", most: 2048 };
const QUALITY = 0.85;

/** A picture from the library or the camera under the name that it is sent by, whatever is still to be done to it. */
export function pickedFile({ uri, name, type }: PickedPicture, now: number): LocalFile {
  const sentAs = (name ?? `billede-${now}.jpg`).replace(/\.(heic|heif|png)$/i, ".jpg");
  return { uri, name: sentAs, type: type ?? "image/jpeg" };
}

/**
 * The file that is uploaded for such a picture: a JPEG of a workable size. Every other format becomes one, since not
 * every browser and phone can open it.
 */
export async function preparePicture(picked: PickedPicture, now: number): Promise<LocalFile> {
  const { uri, type, width, height } = picked;
  const file = pickedFile(picked, now);
  if (type === "image/jpeg" && Math.max(width, height) <= LIMIT.most) return file;

  const jpeg = await rewritePicture(uri, { limit: LIMIT, format: "jpeg", quality: QUALITY }).catch(
    () => null,
  );
  if (jpeg) return { uri: jpeg.uri, name: file.name, type: "image/jpeg" };
  return { ...file, name: picked.name ?? file.name };
}

export function pastedFile(uri: string, now: number): LocalFile {
  const name = lastSegment(uri) || `billede-${now}.png`;
  return { uri, name, type: pictureType(name) ?? "image/png" };
}

/** A picture that was pasted is sent as it is, but for the formats that few can open. */
export async function preparePasted(uri: string, now: number): Promise<LocalFile> {
  const asPasted = pastedFile(uri, now);
  const { name } = asPasted;
  if (!["heic", "heif"].includes(extensionOf(name) ?? "")) return asPasted;

  const png = await rewritePicture(uri, { limit: LIMIT, format: "png" }).catch(() => null);
  if (!png) return asPasted;
  return { uri: png.uri, name: name.replace(/\.hei[cf]$/i, ".png"), type: "image/png" };
}
