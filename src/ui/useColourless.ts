import { useTheme } from "./theme";
import { usePhoneSetting } from "./usePhoneSetting";

/** True when colour alone may not carry a meaning: callers then add an edge or a word. */
export function useColourless(): boolean {
  const grayscale = usePhoneSetting("grayscale");
  return useTheme().contrast || grayscale;
}
