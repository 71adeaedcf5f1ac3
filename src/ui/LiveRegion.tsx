import { Children } from "react";
import { View, type ViewProps } from "react-native";

interface Props extends ViewProps {
  /** That of the column it stands in, which leaves no second one while it is empty. */
  gap?: number;
}

/**
 * Has screen readers say what comes to stand in it, such as an error. It stays while it is empty: they hear only what
 * changes in a region that was there before.
 */
export function LiveRegion({ gap = 0, style, children, ...props }: Props) {
  const isEmpty = Children.toArray(children).length === 0;
  return (
    // Android would otherwise leave out a view that draws nothing.
    <View
      {...props}
      aria-live="polite"
      collapsable={false}
      style={[style, isEmpty && { marginBottom: -gap }]}
    >
      {children}
    </View>
  );
}
