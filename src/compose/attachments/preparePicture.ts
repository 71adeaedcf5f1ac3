import type { PickedPicture } from "@/platform/files/pickers";
import { rewritePicture } from "@/platform/pictures/rewritePicture";
import type { SizeLimit } from "@/platform/pictures/scaledDown";
import type { LocalFile } from "@/session/api/records";
import { extensionOf } from "@/session/api/uploads/fileNames";
import { lastSegment, pictureType } from "./fileTypes";

/** What uploads carry: sharp on every screen, and a fraction of what a phone's camera writes. */
const LIMIT: SizeLimit = { side: "longest", most: 2048 };
const QUALITY = 0.85;

/**
 * The file that is uploaded for a picture from the library or the camera: a JPEG of a workable size. Every other
 * format becomes one, since not every browser and phone can open it.
 */
export async function preparePicture(picked: PickedPicture, now: number): Promise<LocalFile> {
  const { uri, type, width, height } = picked;
  const name = (picked.name ?? `billede-${now}.jpg`).replace(/\.(heic|heif|png)$/i, ".jpg");
  if (type === "image/jpeg" && Math.max(width, height) <= LIMIT.most) return { uri, name, type };

  const jpeg = await rewritePicture(uri, { limit: LIMIT, format: "jpeg", quality: QUALITY }).catch(
    () => null,
  );
  if (jpeg) return { uri: jpeg.uri, name, type: "image/jpeg" };
  return { uri, name: picked.name ?? name, type: type ?? "image/jpeg" };
}

/** A picture that was pasted is sent as it is, but for the formats that few can open. */
export async function preparePasted(uri: string, now: number): Promise<LocalFile> {
  const name = lastSegment(uri) || `billede-${now}.png`;
  const asPasted = { uri, name, type: pictureType(name) ?? "image/png" };
  if (!["heic", "heif"].includes(extensionOf(name) ?? "")) return asPasted;

  const png = await rewritePicture(uri, { limit: LIMIT, format: "png" }).catch(() => null);
  if (!png) return asPasted;
  return { uri: png.uri, name: name.replace(/\.hei[cf]$/i, ".png"), type: "image/png" };
}
