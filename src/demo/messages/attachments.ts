/*
 * Makes the attachments of messages, both for sample pictures and videos and for files that the
 * viewer uploads, all by way of makeAttachment.
 */
import type { Attachment } from "@/media/records";
import type { DemoWorld } from "../area";
import { makeAttachment, preparedFilm } from "../attachments";

/** The file name that a video has when its own isn't known. */
const VIDEO_NAME = "fællesspisning.mov";

export function pictureAttachment(
  world: DemoWorld,
  id: number,
  key: string,
  width: number,
  height: number,
): Attachment {
  return makeAttachment(id, "image", {
    url: world.picture(key, width, height),
    filename: "billede.jpg",
    contentType: "image/jpeg",
    width,
    height,
  });
}

export function processingVideo(id: number, filename = VIDEO_NAME): Attachment {
  return makeAttachment(id, "video", { status: "processing", filename, contentType: "video/quicktime" });
}

export function readyVideo(world: DemoWorld, id: number): Attachment {
  // The prepared film is spread last, so its fields replace those of the video in processing.
  return { ...processingVideo(id), ...preparedFilm(world) };
}

/** The attachment that an upload becomes when a message is sent with it. */
export function uploadedAttachment(world: DemoWorld, uploadId: number, position: number): Attachment {
  const file = world.uploads.get(uploadId);
  // An upload that the world doesn't know fails this test and the image test below, and becomes a
  // plain file without an address, named fil-0 at position 0. An empty name gets the same
  // fallback.
  if (file?.type.startsWith("video/")) {
    return { ...processingVideo(uploadId, file.name || VIDEO_NAME), position };
  }
  return makeAttachment(uploadId, file?.type.startsWith("image/") ? "image" : "file", {
    position,
    url: file?.uri ?? null,
    filename: file?.name || `fil-${position}`,
    contentType: file?.type ?? null,
  });
}
