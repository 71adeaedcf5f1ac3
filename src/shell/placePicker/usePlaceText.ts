/*
 * Puts a place into words by rank: a pin's address, else the notice that a pin is set, and without
 * a pin the area.
 */
import { useLocale, useT } from "@/ui/text/localisation";
import { locationLabel, lookupLocation } from "@/ui/text/places";
import type { GroupPlace } from "./pinPicks";
import { placePickerMessages } from "./placePickerMessages";

/** A group's place in words; null when it has none. */
export function usePlaceText({ baseLocation, point, address }: GroupPlace): string | null {
  const t = useT(placePickerMessages);
  const locale = useLocale();
  if (point) return address ?? t.pinSet;
  const known = lookupLocation(baseLocation);
  // An area that the lookup doesn't find is shown as it is stored; an empty one gives null.
  return (known && locationLabel(known, locale)) || baseLocation || null;
}
