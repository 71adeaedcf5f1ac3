import type { PlaceToken } from "@/session/records";
import { useTabPush } from "@/shell/useTabPush";

type OnPick = (token: PlaceToken | null) => void;

/** What the screen is to choose, and for whom. A newer request replaces it; leaving the screen doesn't. */
export const locationPick: { request: { value: PlaceToken | null; onPick: OnPick } | null } = {
  request: null,
};

/** Opens the screen on which the user chooses an area. `onPick` runs once, with null when they choose none. */
export function useLocationPicker() {
  const push = useTabPush();
  return (value: PlaceToken | null, onPick: OnPick) => {
    locationPick.request = { value, onPick };
    push("/profil/placering");
  };
}
