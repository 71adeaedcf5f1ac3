import { Easing, withTiming } from "react-native-reanimated";

/** How every mark moves to what was chosen. While the phone asks for reduced motion, it is there at once. */
export function slideTo(value: number): number {
  return withTiming(value, { duration: 250, easing: Easing.out(Easing.cubic) });
}
