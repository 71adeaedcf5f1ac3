import type { PlaceToken } from "@/session/records";
import { PLACES } from "@/ui/text/placeTable";

let candidates: readonly PlaceToken[] | undefined;

/** Every municipality, and Greenland. */
function allKommuner(): readonly PlaceToken[] {
  candidates ??= [...[...PLACES.keys()].filter((token) => token.startsWith("kommune:")), "land:gl"];
  return candidates;
}

/** Municipalities that aren't chosen yet, by part of their name. Danish names are in Danish order in every language. */
export function findKommuner(
  typed: string,
  chosen: readonly PlaceToken[],
  nameOf: (token: PlaceToken) => string,
): PlaceToken[] {
  const query = typed.trim().toLowerCase();
  if (query === "") return [];
  const danish = new Intl.Collator("da");
  return allKommuner()
    .filter((token) => !chosen.includes(token) && nameOf(token).toLowerCase().includes(query))
    .sort((a, b) => danish.compare(nameOf(a), nameOf(b)));
}
