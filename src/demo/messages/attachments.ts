import type { Attachment } from "@/media/records";
import type { DemoWorld } from "../area";

/** The file name that a video has when its own isn't known. */
const VIDEO_NAME = "fællesspisning.mov";

function attachment(id: number, fields: Partial<Attachment> & Pick<Attachment, "kind">): Attachment {
  return {
    id,
    uploadId: id,
    position: 0,
    status: "ready",
    url: null,
    renditions: null,
    posterUrl: null,
    hlsUrl: null,
    durationSeconds: null,
    filename: VIDEO_NAME,
    contentType: null,
    filesize: 0,
    width: null,
    height: null,
    ...fields,
  };
}

export function pictureAttachment(
  world: DemoWorld,
  id: number,
  key: string,
  width: number,
  height: number,
): Attachment {
  return attachment(id, {
    kind: "image",
    url: world.picture(key, width, height),
    filename: "billede.jpg",
    contentType: "image/jpeg",
    width,
    height,
  });
}

export function processingVideo(id: number, filename = VIDEO_NAME): Attachment {
  return attachment(id, { kind: "video", status: "processing", filename, contentType: "video/quicktime" });
}

export function readyVideo(world: DemoWorld, id: number): Attachment {
  return processed(world, processingVideo(id));
}

/** What the server makes of an uploaded video: here, always the same film. */
export function processed(world: DemoWorld, video: Attachment): Attachment {
  return {
    ...video,
    status: "ready",
    url: null,
    posterUrl: world.picture("kavro-video", 960, 540),
    hlsUrl: world.files.video,
    durationSeconds: 596,
    width: 1920,
    height: 1080,
  };
}

/** The attachment that an upload becomes when a message is sent with it. */
export function uploadedAttachment(world: DemoWorld, uploadId: number, position: number): Attachment {
  const file = world.uploads.get(uploadId);
  if (file?.type.startsWith("video/")) {
    return { ...processingVideo(uploadId, file.name || VIDEO_NAME), position };
  }
  return attachment(uploadId, {
    kind: file?.type.startsWith("image/") ? "image" : "file",
    position,
    url: file?.uri ?? null,
    filename: file?.name || `fil-${position}`,
    contentType: file?.type ?? null,
  });
}
