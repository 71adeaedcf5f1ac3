import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { EDGE } from "@/ui/layout";
import { useTheme } from "@/ui/theme";

const RADIUS = 12;

interface Props {
  /** The row begins its card. */
  first: boolean;
  /** The row ends its card. */
  last: boolean;
  children: ReactNode;
}

/** A row of a card that is too long to be drawn whole: where a `Section` is one card, here each row brings its part. */
export function CardPart({ first, last, children }: Props) {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.part,
        { backgroundColor: theme.card, borderColor: theme.cardBorder },
        first && styles.first,
        last && styles.last,
      ]}
    >
      {!first && <View style={[styles.separator, { backgroundColor: theme.border }]} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  part: {
    marginHorizontal: EDGE,
    borderStartWidth: StyleSheet.hairlineWidth,
    borderEndWidth: StyleSheet.hairlineWidth,
    overflow: "hidden",
  },
  first: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopStartRadius: RADIUS,
    borderTopEndRadius: RADIUS,
  },
  last: {
    marginBottom: 24,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomStartRadius: RADIUS,
    borderBottomEndRadius: RADIUS,
  },
  separator: { height: StyleSheet.hairlineWidth, marginStart: 16 },
});
