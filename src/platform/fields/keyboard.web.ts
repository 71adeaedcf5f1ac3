import { useEffect } from "react";
import { useSharedValue, type SharedValue } from "react-native-reanimated";

/** Less than this is a browser's tool bar coming or going, not a keyboard. */
const LEAST_KEYBOARD = 120;

export function useKeyboardLift(): SharedValue<number> {
  const lift = useSharedValue(0);
  useEffect(() => {
    const seen = window.visualViewport;
    if (!seen) return;
    const measure = () => {
      const covered = window.innerHeight - seen.height * seen.scale;
      lift.set(covered > LEAST_KEYBOARD ? -covered : 0);
    };
    measure();
    seen.addEventListener("resize", measure);
    return () => seen.removeEventListener("resize", measure);
  }, [lift]);
  return lift;
}
