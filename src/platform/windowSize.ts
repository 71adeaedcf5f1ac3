import { useSafeAreaFrame } from "react-native-safe-area-context";

/**
 * The size of the app's window, of which the system's bars cover a part. `useWindowDimensions` leaves the lower bar out
 * up to Android 14.
 */
export function useWindowSize(): { width: number; height: number } {
  return useSafeAreaFrame();
}
