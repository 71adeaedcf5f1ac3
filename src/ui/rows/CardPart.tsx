import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { sectionTexts } from "./sectionTexts";

const RADIUS = 12;

interface Props {
  /** The row begins its card. */
  first: boolean;
  /** The row ends its card. */
  last: boolean;
  /** Above the first row. */
  title?: string;
  /** Below the last row. */
  footer?: string;
  children: ReactNode;
}

/** A row of a card that is too long to be drawn whole: where a `Section` is one card, here each row brings its part. */
export function CardPart({ first, last, title, footer, children }: Props) {
  const theme = useTheme();
  return (
    <View style={[styles.row, last && styles.end]}>
      {!!title && (
        <Text accessibilityRole="header" style={[sectionTexts.title, { color: theme.muted }]}>
          {title}
        </Text>
      )}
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
      {!!footer && <Text style={[sectionTexts.footer, { color: theme.muted }]}>{footer}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: EDGE },
  end: { marginBottom: 24 },
  part: {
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
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomStartRadius: RADIUS,
    borderBottomEndRadius: RADIUS,
  },
  separator: { height: StyleSheet.hairlineWidth, marginStart: 16 },
});
