import { Easing, withTiming } from "react-native-reanimated";

/** The way of every mark that moves to what was chosen; with the phone's reduced motion it is there at once. */
export function slideTo(value: number): number {
  return withTiming(value, { duration: 250, easing: Easing.out(Easing.cubic) });
}
