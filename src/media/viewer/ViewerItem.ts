import type { Attachment } from "../records";

/** What the viewer reads of a picture or a video; lists add facts of their own. */
export type ViewerItem = Pick<
  Attachment,
  "id" | "kind" | "url" | "renditions" | "posterUrl" | "hlsUrl" | "filename"
>;
