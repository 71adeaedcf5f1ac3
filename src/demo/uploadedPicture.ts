import type { DemoWorld } from "./area";

/** The address of an uploaded picture; a sample picture stands in for one that nobody uploaded here. */
export function uploadedPicture(world: DemoWorld, uploadId: number, width: number, height: number): string {
  return world.uploads.get(uploadId)?.uri ?? world.picture(`upload-${uploadId}`, width, height);
}
