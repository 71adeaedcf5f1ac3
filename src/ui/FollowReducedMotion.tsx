import { useEffect, useState } from "react";
import { ReducedMotionConfig, ReduceMotion } from "react-native-reanimated";
import { phoneSetting } from "@/platform/spoken/accessibility";

/** The animations ask the phone once, when the client starts; this tells them when the setting changes. */
export function FollowReducedMotion() {
  const [reduced, setReduced] = useState<boolean | null>(null);
  useEffect(() => phoneSetting("reducedMotion").onChange(setReduced), []);
  if (reduced === null) return null;
  return <ReducedMotionConfig mode={reduced ? ReduceMotion.Always : ReduceMotion.Never} />;
}
