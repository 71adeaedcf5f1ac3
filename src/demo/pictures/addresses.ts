import { encoded } from "@/session/api/seg";
import type { DemoWorld } from "../area";
import { samplePicture } from "./samplePicture";

type PictureAddress = DemoWorld["picture"];

/** Pictures that a server draws when they are asked for, at paths such as `/media/sample/have-1-600x450.svg`. */
export function servedPictures(base = "/media/sample/"): PictureAddress {
  return (key, width, height) => `${base}${encoded(key)}-${width}x${height}.svg`;
}

/**
 * Pictures that travel inside their addresses, for a demo that runs without any server. They scale without loss, so
 * all sizes of one shape share the drawing that is asked for first.
 */
export function inlinePictures(): PictureAddress {
  const drawn = new Map<string, string>();
  return (key, width, height) => {
    const name = `${key} ${Math.round((100 * width) / height)}`;
    const address = drawn.get(name) ?? `data:image/svg+xml;base64,${btoa(samplePicture(key, width, height))}`;
    drawn.set(name, address);
    return address;
  };
}
