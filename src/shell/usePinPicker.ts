/*
 * Leaves a request in the shared `pinPicker`, then pushes the map onto the stack of the tab
 * around; the choice comes back through the request's callback.
 */
import { useContext } from "react";
import { router } from "expo-router";
import type { MapPoint } from "@/session/records";
import { pinPage, pinPicker, pinPickerHref } from "./pinPicks";
import { StackTabContext } from "./StackTabContext";

/** Opens the map on which the user sets a pin. */
export function usePinPicker() {
  const tab = useContext(StackTabContext);
  return (point: MapPoint | null, onPick: (point: MapPoint | null, address: string | null) => void) => {
    // Set before the push, so that it is in place when the page opens. There is one slot: a new
    // request replaces the last.
    pinPicker.request = {
      path: pinPage(point),
      group: false,
      onPick: (pick) => onPick(pick.point, pick.address),
    };
    router.push(pinPickerHref(tab));
  };
}
