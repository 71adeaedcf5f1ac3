/*
 * Draws one pressable icon for a header, with `label` as its spoken name, since the glyph has no
 * text. The props take either `icon` or children, never both, and the type checker refuses a
 * button with neither.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { useTheme } from "@/ui/theme";
import { HEADER_BUTTON } from "./measures";

interface Props {
  label: string;
  onPress: () => void;
  size?: number;
}

/** A header's button: a glyph of the icon set, or an icon of its own as its child. */
export function HeaderIconButton({
  label,
  onPress,
  size = 25,
  icon,
  children,
}: Props & ({ icon: IoniconName; children?: undefined } | { icon?: undefined; children: ReactNode })) {
  // `size` and the theme's colour reach only the glyph; a child brings its own.
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={label}
      hitSlop={8}
      onPress={onPress}
      style={styles.button}
    >
      {icon ? <Ionicons name={icon} size={size} color={theme.primary} /> : children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: HEADER_BUTTON,
    minHeight: HEADER_BUTTON,
    alignItems: "center",
    justifyContent: "center",
  },
});
