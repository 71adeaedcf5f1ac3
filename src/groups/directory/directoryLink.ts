import { encoded } from "@/session/api/seg";
import type { DirectorySort } from "../groupsMessages";

export type DirectoryView = "grid" | "map";

/** In the order of the menu. */
export const SORTS = ["recommended", "largest", "newest", "nearest"] as const satisfies DirectorySort[];

/** What a link to the directory may ask for, by the names of the web's addresses. Empty texts ask for nothing. */
export type DirectoryLink = Record<
  "view" | "kort" | "place" | "location" | "group" | "at" | "q" | "sort" | "offentlige",
  string
>;

export function sortOfLink(value: string): DirectorySort {
  if (value === "naermest") return "nearest";
  return SORTS.find((sort) => sort === value) ?? "recommended";
}

export function viewOfLink({ view, kort, place, location }: DirectoryLink): DirectoryView {
  return view === "map" || kort === "1" || place || location ? "map" : "grid";
}

/** The address of the map's page, with the place or the group that the link shows on it. */
export function mapStart({ place, location, group, at }: DirectoryLink): string {
  const token = place || location;
  const shown = { view: "map", ...(token ? { place: token } : group && { group }), ...(at && { at }) };
  return `/grupper?${new URLSearchParams(shown)}`;
}

/** The same for a page that begins with what the user has searched for and filtered by. */
export function mapPath(start: string, search: string, publicOnly: boolean): string {
  const text = search.trim();
  return start + (publicOnly ? "&offentlige=1" : "") + (text ? `&q=${encoded(text)}` : "");
}
