import { encoded } from "@/session/api/seg";
import { samePoint } from "./samePoint";
import type { MapPoint, PlaceToken } from "@/session/records";
import { stackHref, type StackTab } from "@/shell/paths";
import type { BridgeMessage } from "@/shell/webPages/bridge";

/** The server's map page; the app's route to it has the same path. */
const MAP_PAGE = "/kort/naal";

/** Where a group is: an area, or a point with its address. */
export interface GroupPlace {
  baseLocation: PlaceToken | null;
  point: MapPoint | null;
  address: string | null;
}

export interface PinPick {
  point: MapPoint | null;
  address: string | null;
  /** Absent when the page has only been asked for a point. */
  token?: PlaceToken | null;
}

export interface PinPickerRequest {
  /** The map page with what is chosen already. */
  path: string;
  /** The form asks for a group's place, not just for a pin. */
  group: boolean;
  onPick: (pick: PinPick) => void;
}

/** The request of the form that opens the picker; the picker's screen takes it. A newer one replaces it. */
export const pinPicker: { request: PinPickerRequest | null } = { request: null };

export const pinPickerHref = (tab: StackTab) => stackHref(tab, MAP_PAGE);

function mapPage(parts: readonly (string | null)[]): string {
  const query = parts.filter((part) => part !== null).join("&");
  return query === "" ? MAP_PAGE : `${MAP_PAGE}?${query}`;
}

const pointPart = (point: MapPoint | null) => point && `lat=${point.lat}&lng=${point.lng}`;

export function pinPage(point: MapPoint | null = null): string {
  return mapPage([pointPart(point)]);
}

function placePage({ baseLocation, point }: GroupPlace): string {
  const token = baseLocation ? `token=${encoded(baseLocation)}` : null;
  return mapPage(["mode=group", token, pointPart(point)]);
}

function isPoint(value: unknown): value is MapPoint {
  return (
    typeof value === "object" &&
    value !== null &&
    "lat" in value &&
    Number.isFinite(value.lat) &&
    "lng" in value &&
    Number.isFinite(value.lng)
  );
}

/** What a page has picked; null when the message doesn't make sense. */
export function readPick({ point, address, token }: BridgeMessage & { type: "pin" }): PinPick | null {
  if (point !== null && !isPoint(point)) return null;
  if (address !== null && typeof address !== "string") return null;
  if (token !== undefined && token !== null && typeof token !== "string") return null;
  return { point: point && { lat: point.lat, lng: point.lng }, address, token };
}

/** The place after a pick; null when the pick changes nothing. */
function placeAfter(place: GroupPlace, { point, address, token }: PinPick): GroupPlace | null {
  const baseLocation = token === undefined ? place.baseLocation : token;
  if (baseLocation === place.baseLocation && samePoint(point, place.point)) return null;
  return { baseLocation, point, address };
}

export function pinRequest(
  point: MapPoint | null,
  onPick: (point: MapPoint | null, address: string | null) => void,
): PinPickerRequest {
  return { path: pinPage(point), group: false, onPick: (pick) => onPick(pick.point, pick.address) };
}

/** Tells a form of every pick that changes its place. */
export function placeRequest(place: GroupPlace, onChange: (place: GroupPlace) => void): PinPickerRequest {
  // The picker stays open, and the user may return to the place that they began with.
  let current = place;
  const onPick = (pick: PinPick) => {
    const next = placeAfter(current, pick);
    if (!next) return;
    current = next;
    onChange(next);
  };
  return { path: placePage(place), group: true, onPick };
}
