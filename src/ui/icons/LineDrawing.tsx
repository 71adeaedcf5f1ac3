import type { ColorValue, StyleProp, ViewStyle } from "react-native";
import Svg, { Path } from "react-native-svg";

export interface IconProps {
  size?: number;
  color: ColorValue;
}

interface LineDrawingProps {
  paths: readonly string[];
  /** The side of the square in which the paths are written. */
  box?: 24 | 512;
  /** In the box's own units, so that lines grow with the icon. */
  stroke?: number;
  size: number;
  color: ColorValue;
  style?: StyleProp<ViewStyle>;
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
      style={style}
      {...iconForReaders(accessibilityLabel)}
    >
      {paths.map((path) => (
        <Path key={path} d={path} />
      ))}
    </Svg>
  );
}

export function iconForReaders(label: string | undefined) {
  if (label === undefined) return { "aria-hidden": true } as const;
  return { accessible: true, accessibilityRole: "image", "aria-label": label } as const;
}
