import { useWindowSize } from "@/platform/windowSize";
import { useTextScale } from "../useTextScale";
import { longHeaderTitle } from "./longHeaderTitle";

const ROOM = 380;

/** The `headerTitle` of a form with a long title and a wide button: it takes two lines where they leave it no room. */
export function useTitleBesideButton() {
  const { width } = useWindowSize();
  return width < ROOM * useTextScale() ? longHeaderTitle : undefined;
}
