/*
 * Asks for files through an `input` element made for each request, and turns each chosen `File`
 * into the shapes that the phone's pickers give. `chooseFiles` waits for the choice and `named`
 * gets an address for the file from `addBrowserFile`. Pictures and videos go through `described`
 * as well, which measures them. A closed chooser counts as an empty choice, so callers get an
 * empty list or null.
 */
import { addBrowserFile } from "./browserFiles";
import type { PickedFile, PickedPicture, PickedVideo } from "./pickers";

/** A browser can't limit how many are chosen, so more than `most` may come. */
export async function pickFromLibrary(
  _most: number,
  imagesOnly: boolean,
): Promise<(PickedPicture | PickedVideo)[]> {
  const files = await chooseFiles({ accept: imagesOnly ? "image/*" : "image/*,video/*", multiple: true });
  return Promise.all(files.map(described));
}

/** A phone's browser opens the camera; any other asks for a file. */
export async function takePicture(): Promise<PickedPicture | "refused" | null> {
  const [file] = await chooseFiles({ accept: "image/*", capture: "environment" });
  const taken = file ? await described(file) : null;
  return taken?.kind === "picture" ? taken : null;
}

export async function pickDocuments(types: string[] = []): Promise<PickedFile[]> {
  return (await chooseFiles({ accept: types.join(), multiple: true })).map(named);
}

interface Choice {
  accept?: string;
  capture?: string;
  multiple?: boolean;
}

function chooseFiles(choice: Choice): Promise<File[]> {
  const input = document.createElement("input");
  Object.assign(input, choice, { type: "file" });
  return new Promise((resolve) => {
    input.addEventListener("change", () => resolve(Array.from(input.files ?? [])));
    // Closing the chooser fires no "change", so without this the promise would stay pending.
    input.addEventListener("cancel", () => resolve([]));
    input.click();
  });
}

function named(file: File): PickedFile {
  return { uri: addBrowserFile(file), name: file.name, type: file.type || null };
}

async function described(file: File): Promise<PickedPicture | PickedVideo> {
  const picked = named(file);
  if (file.type.startsWith("video/")) {
    return { ...picked, kind: "video", duration: await videoLength(picked.uri) };
  }
  return { ...picked, kind: "picture", ...(await pictureSize(file)) };
}

function videoLength(uri: string): Promise<number | null> {
  const video = document.createElement("video");
  return new Promise((resolve) => {
    // The duration may be NaN or Infinity, which counts as unknown.
    const tell = () => resolve(Number.isFinite(video.duration) ? video.duration : null);
    video.addEventListener("loadedmetadata", tell);
    video.addEventListener("error", () => resolve(null));
    video.preload = "metadata";
    video.src = uri;
  });
}

async function pictureSize(file: File): Promise<{ width: number; height: number }> {
  // A picture that the browser can't decode is still picked, with 0 by 0 for an unknown size.
  const picture = await createImageBitmap(file).catch(() => null);
  if (!picture) return { width: 0, height: 0 };
  const { width, height } = picture;
  // Frees the decoded pixels. The size is read first, since a closed bitmap tells 0.
  picture.close();
  return { width, height };
}
