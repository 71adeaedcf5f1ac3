import { StyleSheet, View, type ViewProps } from "react-native";
import { outOfReach } from "@/platform/spoken/outOfReach";

interface Props extends Pick<ViewProps, "style" | "children"> {
  sending: boolean;
}

/**
 * All that is filled in. While it is being sent it takes no touch and no key, nor a screen reader's press: the form closes
 * with what was sent, and what is changed by then would be lost.
 */
export function FormBody({ sending, style, children }: Props) {
  return (
    <View {...outOfReach(sending)} style={[style, sending && styles.sending]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ sending: { pointerEvents: "none" } });
