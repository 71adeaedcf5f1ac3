import type { PlaceToken } from "@/session/records";
import { MUNICIPALITIES, POSTCODES } from "./placeFigures";

export type PlaceType = "land" | "region" | "kommune" | "postnummer";

export interface PlaceEntry {
  readonly token: PlaceToken;
  readonly type: PlaceType;
  /** The Danish name as published; a municipality's is without the word "Kommune". */
  readonly navn: string;
  readonly lat: number;
  readonly lon: number;
}

function readFigures(type: PlaceType, figures: string): PlaceEntry[] {
  let name = "";
  return figures
    .trim()
    .split("\n")
    .map((line) => {
      const [code, lat, lon, ...newName] = line.split(" ");
      if (newName.length > 0) name = newName.join(" ");
      return { token: `${type}:${code}`, type, navn: name, lat: Number(lat), lon: Number(lon) };
    });
}

/**
 * Every place that the client knows, in the order of the tokens. The table is built when this module runs, so import
 * it only where places are looked up: labels and types don't need it.
 */
export const PLACES: ReadonlyMap<PlaceToken, PlaceEntry> = new Map(
  [
    ...readFigures("kommune", MUNICIPALITIES),
    { token: "land:dk", type: "land", navn: "Danmark", lat: 56.25, lon: 9.6 } as const,
    ...readFigures("postnummer", POSTCODES),
  ].map((place) => [place.token, place]),
);
