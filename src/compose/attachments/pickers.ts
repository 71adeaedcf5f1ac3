import {
  pickDocuments,
  pickFromLibrary,
  takePicture,
  type PickedFile,
  type PickedPicture,
  type PickedVideo,
} from "@/platform/files/pickers";
import type { LocalFile } from "@/session/api/records";
import { throwIfAborted } from "@/session/api/uploads/abort";
import { newDraft, type DraftAttachment } from "./draftAttachment";
import { lastSegment, videoType } from "./fileTypes";
import { pastedFile, pickedFile, preparePasted, preparePicture } from "./preparePicture";
import { takeTurns } from "./takeTurns";

/** A photo being prepared fills some hundred megabytes, so that ten at once would end the app on many phones. */
const inTurn = takeTurns(3);

/** Photos and videos from the library, in the order in which they were chosen. */
export async function pickPhotos(most: number, imagesOnly = false): Promise<DraftAttachment[]> {
  return (await pickFromLibrary(most, imagesOnly)).map(draftOf);
}

export async function takePhoto(): Promise<DraftAttachment[] | "refused"> {
  const picture = await takePicture();
  if (picture === "refused") return picture;
  return picture ? [draftOf(picture)] : [];
}

/** Files of any kind, sent as they are. */
export async function pickFiles(): Promise<DraftAttachment[]> {
  return (await pickDocuments()).map((file) => {
    if (file.type?.startsWith("video/")) return videoDraft(file, null);
    const type = file.type ?? "application/octet-stream";
    const isImage = type.startsWith("image/");
    return newDraft({ ...named(file), type }, { isImage, isVideo: false, duration: null });
  });
}

export function draftFromKeyboard(uri: string): DraftAttachment {
  const now = Date.now();
  return pictureDraft(pastedFile(uri, now), () => preparePasted(uri, now));
}

export function draftOf(picked: PickedPicture | PickedVideo): DraftAttachment {
  if (picked.kind === "video") return videoDraft(picked, picked.duration);
  const now = Date.now();
  return pictureDraft(pickedFile(picked, now), () => preparePicture(picked, now));
}

/** The picture shows at once. It is made ready when it is its turn, unless nobody waits for it any more. */
function pictureDraft(file: LocalFile, ready: () => Promise<LocalFile>): DraftAttachment {
  const prepare = (signal: AbortSignal) =>
    inTurn(() => {
      throwIfAborted(signal);
      return ready();
    });
  return newDraft(file, { isImage: true, isVideo: false, duration: null, prepare });
}

function videoDraft(file: PickedFile, duration: number | null): DraftAttachment {
  const { uri, name } = named(file);
  const type = file.type ?? videoType(name) ?? "video/mp4";
  return newDraft({ uri, name, type }, { isImage: false, isVideo: true, duration });
}

function named({ uri, name }: PickedFile): { uri: string; name: string } {
  return { uri, name: name ?? lastSegment(uri) };
}
