import { useEffect, useState } from "react";
import type { UploadList } from "./UploadList";

/** Keeps a list for as long as the screen that made it; the uploads of a screen that goes are ended. */
export function useUploadList(make: () => UploadList): UploadList {
  const [list] = useState(make);
  useEffect(() => () => list.stop(), [list]);
  return list;
}
