/*
 * Draws one month as rows of seven days under the weekday names, with an arrow on either side of
 * the month's name. It holds no state: the month shown and the chosen day come in as props, and a
 * tap only calls `onMonth` or `onChoose`, so the caller has to pass the new values back. The weeks
 * come from `monthGrid`, whose null places become empty cells that keep the days under their
 * weekdays. Days are compared as texts, so `today` and `chosen` must be written just as the grid
 * writes them.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { formatFullDate, monthName } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { calendarMessages } from "./calendarMessages";
import { type Month, monthGrid, shiftMonth } from "./choices";

interface Props {
  month: Month;
  /**
   * Gets the month with its year already carried over: forward from December 2026 gives year 2027
   * and month 1. Turning the page leaves `chosen` as it is.
   */
  onMonth: (month: Month) => void;
  /** Days are texts such as "2026-05-01". */
  today: string;
  /**
   * Null marks no day. A day in another month marks none on this page either.
   */
  chosen: string | null;
  onChoose: (day: string) => void;
}

/** A month's page, on which a day is chosen; any month can be turned to. */
export function MonthPicker({ month: { year, month }, onMonth, today, chosen, onChoose }: Props) {
  const theme = useTheme();
  const t = useT(calendarMessages);
  const name = monthName(month, useLocale());
  return (
    <View>
      <View style={styles.head}>
        <Arrow
          icon="chevron-back"
          label={t.previousMonth}
          onPress={() => onMonth(shiftMonth(year, month, -1))}
        />
        <Text accessibilityRole="header" aria-live="polite" style={[styles.month, { color: theme.text }]}>
          {`${name.charAt(0).toUpperCase()}${name.slice(1)} ${year}`}
        </Text>
        <Arrow
          icon="chevron-forward"
          label={t.nextMonth}
          onPress={() => onMonth(shiftMonth(year, month, 1))}
        />
      </View>
      <View aria-hidden style={styles.week}>
        {t.dayNamesShort().map((weekday) => (
          <Text
            key={weekday}
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.weekday, { color: theme.muted }]}
          >
            {weekday}
          </Text>
        ))}
      </View>
      <View style={styles.weeks}>
        {monthGrid(year, month).map((week, place) => (
          <View key={place} style={styles.week}>
            {week.map((day, weekday) =>
              day === null ? (
                <View key={weekday} style={styles.cell} />
              ) : (
                <Day
                  key={weekday}
                  day={day}
                  isToday={day === today}
                  isChosen={day === chosen}
                  onPress={() => onChoose(day)}
                />
              ),
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

interface ArrowProps {
  icon: "chevron-back" | "chevron-forward";
  label: string;
  onPress: () => void;
}

/**
 * The icon has no words of its own, so `label` is what a screen reader gets.
 */
function Arrow({ icon, label, onPress }: ArrowProps) {
  const { primary } = useTheme();
  return (
    <Pressable accessibilityRole="button" aria-label={label} onPress={onPress} style={styles.arrow}>
      <Ionicons name={icon} size={22} color={primary} />
    </Pressable>
  );
}

interface DayProps {
  day: string;
  /**
   * Can hold together with `isChosen`. The ring then has the colour of the filled circle and can't
   * be told from it, and the heavier figure is what still marks today.
   */
  isToday: boolean;
  isChosen: boolean;
  onPress: () => void;
}

function Day({ day, isToday, isChosen, onPress }: DayProps) {
  const theme = useTheme();
  const t = useT(calendarMessages);
  // JavaScript reads a bare date as midnight UTC, which is still the day before in zones west of
  // Greenwich. With a time and no zone it is read as local time, and noon lies far from both edges
  // of the day.
  const date = formatFullDate(`${day}T12:00`, useLocale());
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={spoken(date, isToday && t.today)}
      aria-selected={isChosen}
      onPress={onPress}
      style={styles.cell}
    >
      <View
        style={[
          styles.circle,
          isToday && { borderWidth: 1, borderColor: theme.primary },
          isChosen && { backgroundColor: theme.primary },
        ]}
      >
        <Text
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.day, isToday && styles.today, { color: isChosen ? theme.primaryText : theme.text }]}
        >
          {Number(day.slice(-2))}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * The height of a day's row and both sides of an arrow. A month can need six rows, as March 2026
 * does with 6 blanks and 31 days, so the weeks take at least 6 × 44 = 264.
 */
const CELL = 44;
/**
 * Smaller than the cell, which leaves 3 above and below the circle. The whole cell takes the tap,
 * not just the circle.
 */
const CIRCLE = 38;

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center" },
  arrow: { width: CELL, height: CELL, alignItems: "center", justifyContent: "center" },
  month: { flex: 1, fontSize: 16, fontWeight: "600", textAlign: "center" },
  week: { flexDirection: "row" },
  // As high in every month, or the arrows would move from under the finger.
  weeks: { minHeight: 6 * CELL },
  weekday: { flex: 1, fontSize: 13, fontWeight: "400", textAlign: "center" },
  cell: { flex: 1, height: CELL, alignItems: "center", justifyContent: "center" },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    alignItems: "center",
    justifyContent: "center",
  },
  day: { fontSize: 16, fontWeight: "400" },
  today: { fontWeight: "600" },
});
