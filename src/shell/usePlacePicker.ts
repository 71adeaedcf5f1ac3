import { useContext } from "react";
import { router } from "expo-router";
import { pinPicker, pinPickerHref, placeAfter, placePage, type GroupPlace } from "./pinPicks";
import { StackTabContext } from "./StackTabContext";

/** Opens the map on which the user chooses a group's place: an area, an address or a pin. */
export function usePlacePicker() {
  const tab = useContext(StackTabContext);
  return (place: GroupPlace, onChange: (place: GroupPlace) => void) => {
    // The picker stays open, and the user may return to the place that they began with.
    let current = place;
    pinPicker.request = {
      path: placePage(place),
      group: true,
      onPick: (pick) => {
        const next = placeAfter(current, pick);
        if (!next) return;
        current = next;
        onChange(next);
      },
    };
    router.push(pinPickerHref(tab));
  };
}
