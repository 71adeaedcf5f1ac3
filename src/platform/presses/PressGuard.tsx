import type { ReactNode } from "react";
import { StyleSheet, View, type GestureResponderEvent } from "react-native";
import { steadyTimeOf } from "../steadyClock";
import { forgetTouch, touchCounts } from "./underFinger";

/**
 * Lies below the whole app, and keeps touches from what nobody can have seen under their finger. Keys and screen readers
 * press without a touch.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  return (
    <View style={styles.fill} onStartShouldSetResponderCapture={takeUnseen} onTouchCancel={forgetTouch}>
      {children}
    </View>
  );
}

/** A touch that the guard takes reaches nothing above it, also in a sheet: React knows of no windows. */
function takeUnseen({ target, nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent): boolean {
  return !touchCounts({ target, x: pageX, y: pageY, at: steadyTimeOf(timestamp) });
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
