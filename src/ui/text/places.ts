import type { PlaceToken } from "@/session/records";
import { formatMessages } from "./formatMessages";
import { translate, type Locale } from "./locales";
// The table is a module of its own, so that it is built when a place is first looked up and not before.
import { PLACES, type PlaceEntry, type PlaceType } from "./placeTable";

export type { PlaceEntry, PlaceType } from "./placeTable";

export const PLACE_TYPE_ORDER: Readonly<Record<PlaceType, number>> = {
  land: 0,
  region: 1,
  kommune: 2,
  postnummer: 3,
};

/** Typing the beginning of one of these finds the whole country. */
export const COUNTRY_WORDS = ["danmark", "hele", "landsdækkende", "landsdaekkende", "land", "dk"] as const;

/** The place behind a token; null for none, and for tokens that only the server knows. */
export function lookupLocation(token: PlaceToken | null | undefined): PlaceEntry | null {
  return (token && PLACES.get(token)) || null;
}

function codeOf(token: PlaceToken): string {
  return token.slice(token.indexOf(":") + 1);
}

function matcher(query: string): (place: PlaceEntry) => boolean {
  if (/^\d+$/.test(query))
    return ({ type, token }) => type === "postnummer" && codeOf(token).startsWith(query);
  return ({ type, navn }) =>
    type === "land"
      ? COUNTRY_WORDS.some((word) => word.startsWith(query))
      : navn.toLowerCase().includes(query);
}

let ordered: readonly PlaceEntry[] | undefined;

/** All places in the order of results. Comparing names is slow, so the first search sorts them for all. */
function placesInOrder(): readonly PlaceEntry[] {
  if (ordered) return ordered;
  const danish = new Intl.Collator("da");
  ordered = [...PLACES.values()].sort((a, b) => {
    if (a.type !== b.type) return PLACE_TYPE_ORDER[a.type] - PLACE_TYPE_ORDER[b.type];
    // Hundreds of postcodes share a name.
    return a.navn === b.navn ? 0 : danish.compare(a.navn, b.navn);
  });
  return ordered;
}

/** Places by part of their name, or postcodes by their first digits. */
export function searchLocations(typed: string, limit = 8): PlaceEntry[] {
  const query = typed.trim().toLowerCase();
  return query === "" ? [] : placesInOrder().filter(matcher(query)).slice(0, limit);
}

interface NamedPlace {
  type: string;
  navn: string;
  code?: string | null;
  token?: PlaceToken | null;
}

/** A place as it is shown, as in "Københavns Kommune" and "8000 Aarhus C"; null for a type that isn't known. */
export function locationLabel(place: NamedPlace, locale: Locale): string | null {
  const texts = translate(formatMessages, locale);
  switch (place.type) {
    case "land":
      return texts.wholeCountry;
    case "region":
      return place.navn;
    case "kommune":
      return texts.municipality(place.navn);
    case "postnummer":
      return `${place.code ?? codeOf(place.token ?? "")} ${place.navn}`;
    default:
      return null;
  }
}

/** The kind of place, to stand beside its name in a list; null for a type that isn't known. */
export function locationTypeLabel(type: string, locale: Locale): string | null {
  const texts = translate(formatMessages, locale);
  switch (type) {
    case "land":
      return texts.tierCountry;
    case "region":
      return texts.tierRegion;
    case "kommune":
      return texts.tierMunicipality;
    case "postnummer":
      return texts.tierPostcode;
    default:
      return null;
  }
}
