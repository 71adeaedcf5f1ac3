import { useState } from "react";
import Animated from "react-native-reanimated";
import Svg, { Circle } from "react-native-svg";

const TURN_MS = 1000;
/** The side of the ring's square. */
export const RING = 40;

const turning = { from: { transform: [{ rotate: "0deg" }] }, to: { transform: [{ rotate: "360deg" }] } };

/** The ring of every loader. Its angle follows the clock, so that a ring which replaces another doesn't jump. */
export function Spinner({ track, arc }: { track: string; arc: string }) {
  const [delay] = useState(() => -(Date.now() % TURN_MS));
  return (
    <Animated.View
      style={{
        width: RING,
        height: RING,
        // A style animation runs off the JavaScript thread, and also turns with reduced motion on: a ring that
        // stands still would say that the app has stopped.
        animationName: turning,
        animationDuration: TURN_MS,
        animationDelay: delay,
        animationTimingFunction: "linear",
        animationIterationCount: "infinite",
      }}
    >
      <Svg width={RING} height={RING} viewBox="0 0 40 40" fill="none">
        <Circle cx={20} cy={20} r={17} strokeWidth={4} stroke={track} />
        <Circle
          cx={20}
          cy={20}
          r={17}
          strokeWidth={4}
          stroke={arc}
          strokeLinecap="round"
          strokeDasharray="30 77"
        />
      </Svg>
    </Animated.View>
  );
}
