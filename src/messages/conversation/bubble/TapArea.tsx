import type { ReactNode } from "react";
import { View, type GestureResponderEvent, type StyleProp, type ViewStyle } from "react-native";
import { touchIsRefused } from "@/platform/presses/underFinger";
import { steadyNow } from "@/platform/steadyClock";
import { gesturesHeld } from "@/ui/floating/layer";

interface TapAreaProps {
  onTap: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const always = () => true;

/** Takes taps, but isn't a control: what lies in it stays in a reader's and the keyboard's reach. */
export function TapArea({ onTap, style, children }: TapAreaProps) {
  return (
    <View
      onStartShouldSetResponder={always}
      onResponderRelease={(event) => {
        // The finger may have opened the message's menu.
        if (!gesturesHeld(steadyNow()) && !touchIsRefused()) onTap(event);
      }}
      style={style}
    >
      {children}
    </View>
  );
}
