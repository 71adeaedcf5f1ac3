import { useContext } from "react";
import { router } from "expo-router";
import { pinPicker, pinPickerHref, placeRequest, type GroupPlace } from "./pinPicks";
import { StackTabContext } from "./StackTabContext";

/** Opens the map on which the user chooses a group's place: an area, an address or a pin. */
export function usePlacePicker() {
  const tab = useContext(StackTabContext);
  return (place: GroupPlace, onChange: (place: GroupPlace) => void) => {
    pinPicker.request = placeRequest(place, onChange);
    router.push(pinPickerHref(tab));
  };
}
