import type { TextStyle } from "react-native";

/** Parts what moves a field from what draws it, for a field that stands in a box of its own. */
export function splitMargins({
  margin,
  marginTop,
  marginBottom,
  marginVertical,
  marginHorizontal,
  marginLeft,
  marginRight,
  marginStart,
  marginEnd,
  ...rest
}: TextStyle) {
  const margins = {
    margin,
    marginTop,
    marginBottom,
    marginVertical,
    marginHorizontal,
    marginLeft,
    marginRight,
    marginStart,
    marginEnd,
  };
  return { margins, rest };
}
