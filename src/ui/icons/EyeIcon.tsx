import { circle } from "./circle";
import { LineDrawing, type IconProps } from "./LineDrawing";

const EYE = ["M2 12s3.5-7 10-7 10 7 10 7-3.5 7-10 7S2 12 2 12Z", circle(12, 12, 3)];
const STRUCK_EYE = [...EYE, "M3 3l18 18"];

export function EyeIcon({ size = 20, color, off = false }: IconProps & { off?: boolean }) {
  return <LineDrawing paths={off ? STRUCK_EYE : EYE} size={size} color={color} />;
}
