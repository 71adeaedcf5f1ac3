import { Easing, withTiming } from "react-native-reanimated";

const SLIDE = { duration: 250, easing: Easing.out(Easing.cubic) };

/** The way of every mark that moves to what was chosen. */
export function slideTo(value: number, animated: boolean): number {
  return animated ? withTiming(value, SLIDE) : value;
}
