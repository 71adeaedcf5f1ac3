/*
 * Draws a button row that leads somewhere, ending in a chevron or, for `external`, a mark for
 * opening elsewhere. The row is read as one whole: its spoken name joins label, value, waiting
 * count and hint in that order, without the empty ones. A badge of 0 is neither drawn nor spoken.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { PressableProps } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useTheme } from "@/ui/theme";
import { Label, type LabelProps } from "./Label";
import { PressableRow } from "./Row";
import { spoken } from "./spoken";

/**
 * The two picked props travel in `...actions` and are spread before the row's own, so they can't
 * replace its role or name.
 */
interface Props extends LabelProps, Pick<PressableProps, "accessibilityActions" | "onAccessibilityAction"> {
  onPress: () => void;
  value?: string;
  /** How much waits behind the row. */
  badge?: number;
  /** The row leads out of the app. */
  external?: boolean;
  /**
   * Not part of the spoken name, so whatever it tells has to be in the label, value or hint as
   * well.
   */
  leading?: ReactNode;
  disabled?: boolean;
  accessibilityHint?: string;
}

/** The value says what waits behind the row, where it stands whole. */
const VALUE_LINES = 3;

/** A row that opens something. */
export function NavRow({
  label,
  hint,
  icon,
  onPress,
  value,
  badge = 0,
  external = false,
  leading,
  disabled,
  accessibilityHint,
  ...actions
}: Props) {
  const theme = useTheme();
  const t = useT(settingsMessages);
  return (
    <PressableRow
      {...actions}
      accessibilityRole="button"
      aria-label={spoken(label, value, badge > 0 && t.waiting(badge), hint)}
      accessibilityHint={accessibilityHint}
      disabled={disabled}
      onPress={onPress}
    >
      {leading}
      <View style={styles.texts}>
        <View style={[styles.label, !!hint && styles.hinted]}>
          <Label label={label} hint={hint} icon={icon} />
        </View>
        {!!value && (
          <Text numberOfLines={VALUE_LINES} style={[styles.value, { color: theme.muted }]}>
            {value}
          </Text>
        )}
      </View>
      {badge > 0 && <Badge count={badge} />}
      {external ? (
        <Ionicons name="open-outline" size={16} color={theme.subtle} />
      ) : (
        <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
      )}
    </PressableRow>
  );
}

/**
 * The drawn number is shortened by `badgeCount`, so 120 shows as "99+", while the row's spoken
 * name still says 120.
 */
function Badge({ count }: { count: number }) {
  const theme = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: theme.danger }]}>
      <Text style={styles.count}>{badgeCount(count)}</Text>
    </View>
  );
}

/**
 * With a hint, `hinted` makes the label count as half the width when the line is broken; otherwise
 * the full length of a long hint would push even a short value below. `badge` is at least 22 by 22
 * with a radius of 11: a circle for one digit, a pill for more.
 */
const styles = StyleSheet.create({
  // Where the two don't fit beside each other, the value stands below.
  texts: { flex: 1, flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 12, rowGap: 2 },
  label: { flexGrow: 1, flexShrink: 1 },
  hinted: { flexBasis: "50%" },
  value: { flexShrink: 1, fontSize: 16, fontWeight: "400" },
  badge: {
    minWidth: 22,
    minHeight: 22,
    borderRadius: 11,
    paddingHorizontal: 6,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { color: "#ffffff", fontSize: 13, fontWeight: "600" },
});
