/*
 * Opens the photo library for one picture and wraps it as a draft attachment, whose prepare step
 * shrinks the file if needed.
 */
import { newDraft, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import { fileSize } from "@/platform/files/fileSize";
import { pickFromLibrary } from "@/platform/files/pickers";
import { rewritePicture } from "@/platform/pictures/rewritePicture";
import type { LocalFile } from "@/session/api/records";

const MAX_EMOJI_BYTES = 256 * 1024;
const TYPES = ["image/png", "image/gif", "image/webp", "image/jpeg"];
const SIDE = 128;

/** Lets the user choose the picture of an emoji. */
export async function pickEmojiFile(): Promise<DraftAttachment[]> {
  const now = Date.now();
  return (await pickFromLibrary(1, true)).map(({ uri, name, type }) => {
    // The library may leave out name or type, so both get a fallback; the draft needs them.
    const file = { uri, name: name ?? `emoji-${now}.png`, type: type ?? "image/jpeg" };
    return newDraft(file, {
      isImage: true,
      isVideo: false,
      duration: null,
      prepare: () => smallEnough(file),
    });
  });
}

/** A large picture is made small. */
async function smallEnough(file: LocalFile): Promise<LocalFile> {
  const size = fileSize(file.uri);
  // A size of 0 isn't taken as small: such a file is rewritten, like one over 262,144 bytes or of
  // another type.
  if (size > 0 && size <= MAX_EMOJI_BYTES && TYPES.includes(file.type)) return file;

  const small = await rewritePicture(file.uri, { limit: { side: "longest", most: SIDE }, format: "png" });
  // The rewritten file is a PNG, so "kat.heic" becomes "kat.png".
  return { uri: small.uri, name: `${file.name.replace(/\.[^.]+$/, "")}.png`, type: "image/png" };
}
