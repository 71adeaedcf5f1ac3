import type { ColorValue, StyleProp, TextStyle, ViewStyle } from "react-native";
import Svg, { Path } from "react-native-svg";

export interface IconProps {
  size?: number;
  color: ColorValue;
}

/** What fits both a drawing and a character of an icon font. */
export type IconStyle = StyleProp<ViewStyle & TextStyle>;

interface LineDrawingProps {
  paths: readonly string[];
  /** The side of the square in which the paths are written. */
  box?: 24 | 512;
  /** In the box's own units, so that lines grow with the icon. */
  stroke?: number;
  size: number;
  color: ColorValue;
  style?: IconStyle;
  accessibilityLabel?: string;
}

/** An icon made of lines: no fill, round ends and corners. Without a label it is hidden from screen readers. */
export function LineDrawing({
  paths,
  box = 24,
  stroke,
  size,
  color,
  style,
  accessibilityLabel,
}: LineDrawingProps) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox={`0 0 ${box} ${box}`}
      fill="none"
      stroke={color}
      strokeWidth={stroke ?? box / 16}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={[KEEPS_SIZE, style]}
      {...iconForReaders(accessibilityLabel)}
    >
      {paths.map((path) => (
        <Path key={path} d={path} />
      ))}
    </Svg>
  );
}

/** A browser would squeeze it beside a text that needs more room. */
const KEEPS_SIZE: ViewStyle = { flexShrink: 0 };

export function iconForReaders(label: string | undefined) {
  if (label === undefined) return { "aria-hidden": true } as const;
  // A phone's drawings don't know it as `aria-label`.
  return { accessible: true, accessibilityRole: "image", accessibilityLabel: label } as const;
}
