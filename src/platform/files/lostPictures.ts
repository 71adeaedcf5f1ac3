import { Directory, File, Paths } from "expo-file-system";
import { getPendingResultAsync } from "expo-image-picker";
import { described, type PickedPicture, type PickedVideo } from "./pickers";

/** Where the picker's module has the camera put its pictures, and copies what is chosen. */
const FOLDER = "ImagePicker";
const TAKEN = /\.jpeg$/;

/** The pictures that lie with the app, to be told apart from what comes to them; null when the phone doesn't tell. */
export function pictureCopies(): string[] | null {
  const folder = new Directory(Paths.cache, FOLDER);
  try {
    return folder.exists ? folder.list().map(({ uri }) => uri) : [];
  } catch {
    return null;
  }
}

/**
 * What was taken or chosen when the system had ended the app behind the camera or the picker. `before` are the copies
 * that lay there when it was opened.
 */
export async function picturesLeft(before: readonly string[]): Promise<(PickedPicture | PickedVideo)[]> {
  const left = await getPendingResultAsync();
  if (left && "assets" in left && left.assets) return left.assets.map(described);
  // The phone hands them over only if it has closed the app's window before it ended the app. The camera's picture is
  // there all the same.
  const taken = pictureCopies()?.find(
    (uri) => TAKEN.test(uri) && !before.includes(uri) && new File(uri).size > 0,
  );
  if (taken === undefined) return [];
  return [{ kind: "picture", uri: taken, name: null, type: null, width: 0, height: 0 }];
}
