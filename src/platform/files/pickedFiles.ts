import { Directory, Paths } from "expo-file-system";

/** Where the phone's pickers, the cutting of pictures and the microphone leave their files. */
const FOLDERS = ["ImagePicker", "DocumentPicker", "ImageManipulator", "Audio"];

/** Leaves nothing on the phone of what was chosen, cut or recorded here. What it was taken from stays. */
export function forgetPicked(): void {
  for (const folder of FOLDERS) {
    try {
      const files = new Directory(Paths.cache, folder);
      if (files.exists) for (const file of files.list()) file.delete();
    } catch {
      // The phone clears its cache by itself.
    }
  }
}
