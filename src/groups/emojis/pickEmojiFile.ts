import { fileSize } from "@/platform/files/fileSize";
import { pickFromLibrary } from "@/platform/files/pickers";
import { rewritePicture } from "@/platform/pictures/rewritePicture";
import type { LocalFile } from "@/session/api/records";

const MAX_EMOJI_BYTES = 256 * 1024;
const TYPES = ["image/png", "image/gif", "image/webp", "image/jpeg"];
const SIDE = 128;

/** Lets the user choose the picture of an emoji; null when they don't. A large one is made small. */
export async function pickEmojiFile(now = Date.now()): Promise<LocalFile | null> {
  const [picked] = await pickFromLibrary(1, true);
  if (!picked) return null;
  const { uri } = picked;
  const name = picked.name ?? `emoji-${now}.png`;
  const type = picked.type ?? "image/jpeg";
  const size = fileSize(uri);
  if (size > 0 && size <= MAX_EMOJI_BYTES && TYPES.includes(type)) return { uri, name, type };

  const small = await rewritePicture(uri, { limit: { side: "longest", most: SIDE }, format: "png" });
  return { uri: small.uri, name: `${name.replace(/\.[^.]+$/, "")}.png`, type: "image/png" };
}
