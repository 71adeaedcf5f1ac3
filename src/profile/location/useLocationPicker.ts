import { useContext } from "react";
import { router } from "expo-router";
import type { PlaceToken } from "@/session/records";
import { stackHref } from "@/shell/paths";
import { StackTabContext } from "@/shell/StackTabContext";

type OnPick = (token: PlaceToken | null) => void;

/** What the screen is to choose, and for whom. A newer request replaces it; leaving the screen doesn't. */
export const locationPick: { request: { value: PlaceToken | null; onPick: OnPick } | null } = {
  request: null,
};

/** Opens the screen on which the user chooses an area. `onPick` runs once, with null when they choose none. */
export function useLocationPicker() {
  const tab = useContext(StackTabContext);
  return (value: PlaceToken | null, onPick: OnPick) => {
    locationPick.request = { value, onPick };
    router.push(stackHref(tab, "/profil/placering"));
  };
}
