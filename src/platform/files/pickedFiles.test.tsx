/*
 * Puts three files into folders and one directly into the cache, then checks which of them
 * `forgetPicked` leaves.
 */
import { Directory, File, Paths } from "expo-file-system";
import { forgetPicked } from "./pickedFiles";

test("pictures and files that were chosen go, also from folders of their own, and others stay", () => {
  const files = ["ImagePicker/a.jpg", "DocumentPicker/b.pdf", "ImageManipulator/c.jpg", "kavro-me.json"].map(
    (path) => {
      const file = new File(Paths.cache, path);
      // Makes the missing folder along with the file.
      file.create({ intermediates: true });
      return file;
    },
  );
  forgetPicked();
  expect(files.map(({ exists }) => exists)).toEqual([false, false, false, true]);
  // The folder itself must outlast its contents.
  expect(new Directory(Paths.cache, "ImagePicker").exists).toBe(true);
});
