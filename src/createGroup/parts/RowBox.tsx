/*
 * Stacks its children in a bordered box with a thin line between each two.
 */
import { Children, isValidElement, type ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { useTheme } from "@/ui/theme";

/** Rows that belong together, in the look of a text field. */
export function RowBox({ children, ...props }: ViewProps & { children: ReactNode }) {
  const theme = useTheme();
  // Children.toArray drops null and booleans and gives each element a key; the filter then drops
  // bare text. A row left out by a condition thus leaves no stray line behind, since lines are
  // drawn above every remaining row but the first.
  return (
    <View {...props} style={[styles.box, { backgroundColor: theme.field, borderColor: theme.fieldBorder }]}>
      {Children.toArray(children)
        .filter((child) => isValidElement(child))
        .map((row, at) => (
          <View key={row.key}>
            {at > 0 && <View style={[styles.separator, { backgroundColor: theme.border }]} />}
            {row}
          </View>
        ))}
    </View>
  );
}

/**
 * Hiding the overflow clips the rows to the rounded corners.
 */
const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 12, overflow: "hidden" },
  separator: { height: StyleSheet.hairlineWidth },
});
