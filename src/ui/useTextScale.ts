import { PixelRatio } from "react-native";
import { useLook } from "./look";

/** How much the user's text size and the phone's font size together enlarge a text: what stands beside it needs room. */
export function useTextScale(): number {
  return useLook().scale * PixelRatio.getFontScale();
}
