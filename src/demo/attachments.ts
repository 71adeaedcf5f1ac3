import type { Attachment } from "@/media/records";
import type { DemoWorld } from "./area";

/** An attachment with the usual values, and the given fields over them. */
export function makeAttachment(
  id: number,
  kind: Attachment["kind"],
  fields: Partial<Attachment>,
): Attachment {
  return {
    id,
    uploadId: id,
    kind,
    position: 0,
    status: "ready",
    url: null,
    renditions: null,
    posterUrl: null,
    hlsUrl: null,
    durationSeconds: null,
    filename: "fil",
    contentType: null,
    filesize: 0,
    width: null,
    height: null,
    ...fields,
  };
}

/** What the server makes of an uploaded video: here, always the same film. */
export function preparedFilm(world: Pick<DemoWorld, "picture" | "files">): Partial<Attachment> {
  return {
    status: "ready",
    url: null,
    posterUrl: world.picture("kavro-video", 960, 540),
    hlsUrl: world.files.video,
    durationSeconds: 596,
    width: 1920,
    height: 1080,
  };
}

/** The address of an uploaded picture; a sample picture stands in for one that nobody uploaded here. */
export function uploadedPicture(world: DemoWorld, uploadId: number, width: number, height: number): string {
  return world.uploads.get(uploadId)?.uri ?? world.picture(`upload-${uploadId}`, width, height);
}
