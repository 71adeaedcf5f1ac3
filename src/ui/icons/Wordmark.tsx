import type { ColorValue } from "react-native";
import Svg, { Ellipse, G, Path } from "react-native-svg";

/** The service's name as it is drawn. Whatever stands around it says the name to screen readers. */
export function Wordmark({ width, color }: { width: number; color: ColorValue }) {
  return (
    <Svg width={width} height={(width * 50) / 102} viewBox="0 0 102 50" aria-hidden>
      <G stroke={color} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" fill="none">
        <Path d="M6 10V40M6 25Q17 24.7 20 11M6 25Q17 25.3 20 39" />
        <Ellipse cx={34.5} cy={31.5} rx={7.5} ry={8.5} />
        <Path d="M42 23V40" />
        <Path d="M49 23L55.500 40L62 23" />
        <Path d="M69 23V40M69 31Q69.500 23 75.500 23" />
        <Ellipse cx={89} cy={31.5} rx={8} ry={8.5} />
      </G>
    </Svg>
  );
}
