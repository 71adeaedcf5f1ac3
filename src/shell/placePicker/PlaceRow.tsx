/*
 * Shows the place's text, or the text for none when there isn't one, and opens the map on the
 * current place; `onPick` receives whole places, ready to store.
 */
import { NavRow } from "@/ui/rows/NavRow";
import { useT } from "@/ui/text/localisation";
import { usePlacePicker } from "./mapPickers";
import type { GroupPlace } from "./pinPicks";
import { placePickerMessages } from "./placePickerMessages";
import { usePlaceText } from "./usePlaceText";

/** A form's row for a group's place. */
export function PlaceRow({ place, onPick }: { place: GroupPlace; onPick: (place: GroupPlace) => void }) {
  const t = useT(placePickerMessages);
  const open = usePlacePicker();
  return <NavRow label={t.place} value={usePlaceText(place) ?? t.none} onPress={() => open(place, onPick)} />;
}
