import { useLayoutEffect, useRef } from "react";
import { type CellRendererProps, type LayoutChangeEvent, View } from "react-native";

/** A browser tells a list how high its rows are, but not where they are since others came or went above them. */
export function ListCell<Row>({ index, onLayout, ...props }: CellRendererProps<Row>) {
  const cell = useRef<View>(null);
  const toldOf = useRef<number>(null);
  useLayoutEffect(() => {
    if (toldOf.current === index) return;
    toldOf.current = index;
    cell.current?.measure((x, y, width, height) => {
      onLayout?.({ nativeEvent: { layout: { x, y, width, height } } } as LayoutChangeEvent);
    });
  }, [index, onLayout]);
  return <View {...props} ref={cell} onLayout={onLayout} />;
}
