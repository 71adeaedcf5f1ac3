import {
  pickDocuments,
  pickFromLibrary,
  takePicture,
  type PickedFile,
  type PickedPicture,
  type PickedVideo,
} from "@/platform/files/pickers";
import { newDraft, type DraftAttachment } from "./draftAttachment";
import { lastSegment, videoType } from "./fileTypes";
import { preparePasted, preparePicture } from "./preparePicture";

/** A photo being prepared fills some hundred megabytes, so that ten at once would end the app on many phones. */
const AT_ONCE = 3;

/** Photos and videos from the library, in the order in which they were chosen. */
export async function pickPhotos(most: number, imagesOnly = false): Promise<DraftAttachment[]> {
  const picked = await pickFromLibrary(most, imagesOnly);
  // A browser lets one choose more, and preparing them would be for nothing.
  return fewAtOnce(picked.slice(0, most), draftOf);
}

export async function takePhoto(): Promise<DraftAttachment[]> {
  const picture = await takePicture();
  return picture && picture !== "refused" ? [await draftOf(picture)] : [];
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

export async function draftFromKeyboard(uri: string): Promise<DraftAttachment> {
  return pictureDraft(await preparePasted(uri, Date.now()));
}

async function draftOf(picked: PickedPicture | PickedVideo): Promise<DraftAttachment> {
  if (picked.kind === "video") return videoDraft(picked, picked.duration);
  return pictureDraft(await preparePicture(picked, Date.now()));
}

function pictureDraft(file: Parameters<typeof newDraft>[0]): DraftAttachment {
  return newDraft(file, { isImage: true, isVideo: false, duration: null });
}

function videoDraft(file: PickedFile, duration: number | null): DraftAttachment {
  const { uri, name } = named(file);
  const type = file.type ?? videoType(name) ?? "video/mp4";
  return newDraft({ uri, name, type }, { isImage: false, isVideo: true, duration });
}

function named({ uri, name }: PickedFile): { uri: string; name: string } {
  return { uri, name: name ?? lastSegment(uri) };
}

/** Does the work for every item, some side by side, and keeps their order. */
async function fewAtOnce<Item, Result>(
  items: readonly Item[],
  work: (item: Item) => Promise<Result>,
): Promise<Result[]> {
  const results: Promise<Result>[] = [];
  for (const [index, item] of items.entries()) {
    const before = results[index - AT_ONCE];
    if (before) await before;
    results.push(work(item));
  }
  return Promise.all(results);
}
