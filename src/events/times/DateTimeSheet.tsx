/*
 * Lets the user pick a day with a time of day, or a time alone, and hands it back as one text. The
 * parts picked are held in `Picker` as state: the month shown, the day, the hour and the minute.
 * `MonthPicker` and the two `ClockColumn`s show them and report taps. Nothing reaches the caller
 * until the done or clear button is pressed; closing the sheet otherwise drops the choice, since
 * `Picker` is mounted only while the sheet is open.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventEditMessages } from "../eventEditMessages";
import { HOURS, minuteChoices, type Month } from "./choices";
import { ClockColumn, COLUMN_HEIGHT } from "./ClockColumn";
import { clockOf, dayOf } from "./eventEnd";
import { localNow } from "./localTimes";
import { MonthPicker } from "./MonthPicker";

interface PickerProps {
  mode: "datetime" | "time";
  /** "2026-05-01T18:30" or, in the mode for times alone, "18:30"; empty for none. */
  value: string;
  title: string;
  /** A value that stands already can be taken away. */
  clearable?: boolean;
  /** Where to begin while there is no value. */
  near?: { day: string; hour: number };
  onClose: () => void;
  /** Gets a text of the same kind as `value`. */
  onPick: (value: string) => void;
}

/** The sheet in which a day and a time of day are picked, or a time alone. */
export function DateTimeSheet({ open, ...picker }: PickerProps & { open: boolean }) {
  return (
    <Sheet open={open} onClose={picker.onClose} maxHeightRatio={0.92}>
      {/* Each opening begins with the value as it is then. */}
      {open && <Picker {...picker} />}
    </Sheet>
  );
}

function Picker({ mode, value, title, clearable = false, near, onClose, onPick }: PickerProps) {
  const theme = useTheme();
  const t = useT(eventEditMessages);
  const hasDay = mode === "datetime";
  // `localNow` is passed uncalled, so it runs once per opening. The day marked as today and the
  // hour to begin near then stay put while the sheet is open.
  const [now] = useState(localNow);
  const [day, setDay] = useState(hasDay && value ? dayOf(value) : null);
  // The page begins at the chosen day, else at `near`, else at today: a value of
  // "2026-05-01T18:30" opens May 2026. Later choices of a day don't turn it.
  const [month, setMonth] = useState(() => monthOf(day ?? near?.day ?? dayOf(now)));
  // Read on each render, but `hour` and `minute` take it only as their first state, so a `value`
  // that changes while the sheet is open doesn't move them.
  const clock = readClock(hasDay ? clockOf(value) : value);
  const [hour, setHour] = useState(clock.hour);
  const [minute, setMinute] = useState(clock.minute);
  // An odd minute stays among them, or the column would move under the finger.
  const minutes = minuteChoices(clock.minute);

  const pick = (picked: string) => {
    onPick(picked);
    onClose();
  };
  // Runs only with an hour, and a day where one is needed, as the button is disabled until then.
  // Hour 7 and minute 5 become "07:05", behind "2026-05-01T" when there is a day.
  const done = () => {
    const picked = `${twoDigits(hour ?? 0)}:${twoDigits(minute ?? 0)}`;
    pick(hasDay ? `${day}T${picked}` : picked);
  };
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={styles.content} bounces={false}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        {clearable && value !== "" && <Button variant="secondary" label={t.clear} onPress={() => pick("")} />}
        <Button label={t.done} disabled={hour === null || (hasDay && day === null)} onPress={done} />
      </View>
      {hasDay && (
        <MonthPicker month={month} onMonth={setMonth} today={dayOf(now)} chosen={day} onChoose={setDay} />
      )}
      <View style={styles.clock}>
        <ClockColumn
          label={t.hour}
          choices={HOURS}
          chosen={hour}
          near={near?.hour ?? readClock(clockOf(now)).hour ?? 0}
          onChoose={(picked) => {
            setHour(picked);
            // The first hour picked also sets the minute to 0, so a full hour takes one tap. A
            // minute that stands already is kept.
            setMinute((chosen) => chosen ?? 0);
          }}
        />
        <View aria-hidden style={styles.between}>
          <Text style={[styles.colon, { color: theme.text }]}>:</Text>
        </View>
        <ClockColumn label={t.minute} choices={minutes} chosen={minute} near={0} onChoose={setMinute} />
      </View>
    </ScrollView>
  );
}

function monthOf(day: string): Month {
  const [year = 0, month = 0] = day.split("-").map(Number);
  return { year, month };
}

function readClock(clock: string): { hour: number | null; minute: number | null } {
  // An empty text has to be caught before the split: `"".split(":")` gives one empty part, which
  // `Number` turns into 0, and no time would look like midnight.
  const [hour = null, minute = null] = clock ? clock.split(":").map(Number) : [];
  return { hour, minute };
}

const twoDigits = (n: number) => String(n).padStart(2, "0");

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  content: { gap: 12, paddingHorizontal: 16, paddingBottom: 8 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  title: { flexGrow: 1, flexShrink: 1, fontSize: 17, fontWeight: "600" },
  clock: { flexDirection: "row", justifyContent: "center", alignItems: "flex-end", gap: 12 },
  between: { height: COLUMN_HEIGHT, justifyContent: "center" },
  colon: { fontSize: 20, fontWeight: "600" },
});
