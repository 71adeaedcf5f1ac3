import type { GroupPlace } from "./pinPicks";
import { samePoint } from "./samePoint";

type SavedPlace = Pick<GroupPlace, "baseLocation" | "point">;

/** What has to be saved of a group's new place. The server finds the area of a point by itself. */
export function placePatch({ baseLocation, point }: SavedPlace, current: SavedPlace): Partial<SavedPlace> {
  if (point) return samePoint(point, current.point) ? {} : { point };
  if (baseLocation === current.baseLocation && !current.point) return {};
  return { baseLocation, point: null };
}
