/*
 * Draws a card of rows with a title above and a footer or an error below. The children are first
 * made into a flat list of elements, which decides whether there is a card and where the
 * separators go: one before each row except the first.
 */
import { Children, isValidElement, type ReactNode, type Ref } from "react";
import { StyleSheet, View, type Text as PlatformText } from "react-native";
import { Footing } from "@/platform/presses/Footing";
import { ErrorLine } from "@/ui/ErrorLine";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { sectionTexts } from "./sectionTexts";

interface Props {
  title?: string;
  footer?: ReactNode;
  /** What went wrong with the rows. It stands in the footer's place and is read aloud; null while all is well. */
  error?: string | null;
  titleRef?: Ref<PlatformText>;
  children?: ReactNode;
}

/** A titled card of rows. Without rows and footer there is nothing to title, and it draws nothing. */
export function Section({ title, footer, error, titleRef, children }: Props) {
  const theme = useTheme();
  // `toArray` flattens arrays, drops null and booleans, and gives each element the key used below;
  // the filter then drops bare strings and numbers. A fragment stays one row, with no separators
  // inside it.
  const rows = Children.toArray(children).filter((child) => isValidElement(child));
  if (rows.length === 0 && !footer && !error) return null;
  // For `error`, null and undefined differ: null keeps an `ErrorLine` mounted, ready for a text to
  // appear, and undefined leaves it out. The footer shows in both cases.
  return (
    <Footing style={styles.section}>
      {!!title && (
        <Text ref={titleRef} accessibilityRole="header" style={[sectionTexts.title, { color: theme.muted }]}>
          {title}
        </Text>
      )}
      {rows.length > 0 && (
        <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
          {rows.map((row, index) => (
            <Footing key={row.key}>
              {index > 0 && <View style={[styles.separator, { backgroundColor: theme.border }]} />}
              {row}
            </Footing>
          ))}
        </View>
      )}
      {error !== undefined && <ErrorLine text={error} style={sectionTexts.footer} />}
      {!error &&
        (typeof footer === "string" ? (
          <Text style={[sectionTexts.footer, { color: theme.muted }]}>{footer}</Text>
        ) : (
          footer
        ))}
    </Footing>
  );
}

const styles = StyleSheet.create({
  section: { marginHorizontal: EDGE, marginBottom: 24 },
  card: { borderRadius: 12, borderWidth: StyleSheet.hairlineWidth, overflow: "hidden" },
  separator: { height: StyleSheet.hairlineWidth, marginStart: 16 },
});
