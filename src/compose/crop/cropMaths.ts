import type { PictureArea } from "@/platform/pictures/rewritePicture";
import type { Size } from "@/platform/pictures/scaledDown";

export interface CropPosition {
  /** 1 at rest. */
  zoom: number;
  /** How far the picture is off the middle of the frame, in points. */
  x: number;
  y: number;
}

export const MAX_ZOOM = 5;

/** The scale at which a picture just covers the frame. */
export function coverScale(picture: Size, frame: Size): number {
  "worklet";
  return Math.max(frame.width / picture.width, frame.height / picture.height);
}

/** The nearest offset at which the picture still covers the frame. */
export function clampOffset(
  picture: Size,
  frame: Size,
  { zoom, x, y }: CropPosition,
): { x: number; y: number } {
  "worklet";
  const scale = coverScale(picture, frame) * zoom;
  const mostX = Math.max(0, (picture.width * scale - frame.width) / 2);
  const mostY = Math.max(0, (picture.height * scale - frame.height) / 2);
  return { x: Math.min(mostX, Math.max(-mostX, x)), y: Math.min(mostY, Math.max(-mostY, y)) };
}

/** Where the picture is after a movement of the fingers, which never uncovers a part of the frame. */
export function movedBy(
  picture: Size,
  frame: Size,
  at: CropPosition,
  { dx = 0, dy = 0, factor = 1 }: { dx?: number; dy?: number; factor?: number },
): CropPosition {
  "worklet";
  const zoom = Math.min(MAX_ZOOM, Math.max(1, at.zoom * factor));
  return { zoom, ...clampOffset(picture, frame, { zoom, x: at.x + dx, y: at.y + dy }) };
}

/** The part of the picture that the frame shows, in the picture's own pixels. */
export function cropRect(picture: Size, frame: Size, { zoom, x, y }: CropPosition): PictureArea {
  const scale = coverScale(picture, frame) * zoom;
  const start = (length: number, shown: number, offset: number) =>
    Math.max(0, Math.round((length * scale - shown) / 2 / scale - offset / scale));
  const originX = start(picture.width, frame.width, x);
  const originY = start(picture.height, frame.height, y);
  return {
    originX,
    originY,
    width: Math.min(picture.width - originX, Math.round(frame.width / scale)),
    height: Math.min(picture.height - originY, Math.round(frame.height / scale)),
  };
}
