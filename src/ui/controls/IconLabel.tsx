import { useState, type ReactElement } from "react";
import { StyleSheet, useWindowDimensions, type LayoutChangeEvent, type TextStyle } from "react-native";
import { Text } from "@/ui/Text";
import { useLook } from "@/ui/look";

interface Props {
  icon?: ReactElement;
  label: string;
  style: TextStyle & { fontSize: number };
}

/** A button's label after its icon. A label of several lines stands alone: the icon would end up at the button's edge. */
export function IconLabel({ icon, label, style }: Props) {
  const { scale } = useLook();
  const { fontScale } = useWindowDimensions();
  // Without the icon the label may fit one line again, but not with it.
  const [tooLong, setTooLong] = useState("");
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.height > 2 * style.fontSize * scale * fontScale) setTooLong(label);
  };
  return (
    <>
      {tooLong !== label && icon}
      <Text onLayout={measure} style={[styles.label, style]}>
        {label}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({ label: { textAlign: "center", flexShrink: 1 } });
