import { Image } from "expo-image";

/** Empties the store of pictures that were shown, in memory and on disk: some were for their user alone. */
export function forgetPictures(): void {
  // What can't be deleted now goes when the store needs its room.
  Image.clearMemoryCache().catch(() => {});
  Image.clearDiskCache().catch(() => {});
}
