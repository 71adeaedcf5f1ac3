import { useContext } from "react";
import { router } from "expo-router";
import type { MapPoint } from "@/session/records";
import { StackTabContext } from "@/shell/StackTabContext";
import {
  pinPicker,
  pinPickerHref,
  pinRequest,
  placeRequest,
  type GroupPlace,
  type PinPickerRequest,
} from "./pinPicks";

/** Opens the map on which the user sets a pin. */
export function usePinPicker() {
  const open = useMap();
  return (point: MapPoint | null, onPick: (point: MapPoint | null, address: string | null) => void) =>
    open(pinRequest(point, onPick));
}

/** Opens the map on which the user chooses a group's place: an area, an address or a pin. */
export function usePlacePicker() {
  const open = useMap();
  return (place: GroupPlace, onChange: (place: GroupPlace) => void) => open(placeRequest(place, onChange));
}

function useMap() {
  const tab = useContext(StackTabContext);
  return (request: PinPickerRequest) => {
    pinPicker.request = request;
    router.push(pinPickerHref(tab));
  };
}
