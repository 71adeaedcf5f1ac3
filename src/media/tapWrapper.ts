import type { GestureResponderEvent } from "react-native";

/**
 * How a host that knows double taps has its media pressed: made from what a single tap does, the handler waits
 * to see whether a second tap follows.
 */
export type TapWrapper = (action: () => void) => (event: GestureResponderEvent) => void;
