/*
 * Shows the start and the end as two rows, each opening a sheet that writes its pick to the form.
 * The end has two shapes: `endTime` is a clock time alone, and `endsAt` has a day of its own;
 * `endOtherDay` tells which one counts. `switchDay` carries the value over from one shape to the
 * other. Below the rows stand the fault in the times, if there is one, and a warning when a new
 * event starts in the past.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ErrorLine } from "@/ui/ErrorLine";
import { Ionicons } from "@/ui/icons/Ionicons";
import { LiveRegion } from "@/ui/LiveRegion";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { formatFullDate, formatTime } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useIsPast } from "../../card/useIsPast";
import { eventEditMessages } from "../../eventEditMessages";
import { eventMessages } from "../../eventMessages";
import { DateTimeSheet } from "../../times/DateTimeSheet";
import { clockOf, composeEnd, dayOf } from "../../times/eventEnd";
import type { LocalTime } from "../../times/localTimes";
import { eventFormMessages } from "../eventFormMessages";
import { PickerRow } from "./PickerRow";
import type { SectionProps } from "./section";

interface Props extends SectionProps<"startsAt" | "endOtherDay" | "endTime" | "endsAt"> {
  /**
   * Only a new event is warned of a start in the past.
   */
  isNew: boolean;
  isMissing: boolean;
  endsBeforeStart: boolean;
}

/** When the event starts and ends, on the phone's own clock. */
export function TimeSection({ form, change, isNew, isMissing, endsBeforeStart }: Props) {
  const theme = useTheme();
  const t = useT(eventFormMessages);
  const { choose } = useT(eventEditMessages);
  const spell = useSpelling();
  // One value serves both sheets, so they can't be open together.
  const [picking, setPicking] = useState<"start" | "end" | null>(null);
  // The hook has to stand first: after `isNew &&` it would be skipped in some drawings, which
  // React doesn't allow.
  const startsInPast = useIsPast(form.startsAt) && isNew;
  const { startsAt, endOtherDay, endTime, endsAt } = form;
  // A missing start is told first, and only one fault is shown at a time. The hint about midnight
  // is added only while the end is a clock time, since an end with its own day can have its date
  // changed.
  const fault = isMissing
    ? t.startMissing
    : endsBeforeStart && (endOtherDay ? t.endBeforeStart : `${t.endBeforeStart} ${t.overMidnightHint}`);

  // Back to the same day, an `endsAt` at 01:30 gives the `endTime` 01:30, and without one the
  // earlier `endTime` stays. `endsAt` isn't cleared here, so switching over again finds the day
  // that was picked. Picking a new clock time does clear it, and the next switch then composes it
  // afresh from the start and the form.
  const switchDay = () =>
    change(
      endOtherDay
        ? { endOtherDay: false, endTime: clockOf(endsAt) || endTime }
        : { endOtherDay: true, endsAt: endsAt || composeEnd(startsAt, form) },
    );
  const close = () => setPicking(null);
  return (
    <>
      <Section
        footer={
          <View style={styles.notes}>
            <ErrorLine text={fault} style={styles.note} />
            <LiveRegion>
              {startsInPast && (
                <View style={styles.warning}>
                  <Ionicons name="warning-outline" size={16} color={theme.warn} />
                  <Text style={[styles.warned, { color: theme.warn }]}>{t.startInPast}</Text>
                </View>
              )}
            </LiveRegion>
          </View>
        }
      >
        <PickerRow
          label={t.startLabel}
          value={spell.moment(startsAt)}
          placeholder={choose}
          onPress={() => setPicking("start")}
        />
        <PickerRow
          label={t.endLabel}
          value={endOtherDay ? spell.moment(endsAt) : spell.clock(endTime)}
          placeholder={choose}
          onPress={() => setPicking("end")}
        />
        <ButtonRow label={endOtherDay ? t.endSameDay : t.endOtherDay} onPress={switchDay} />
      </Section>
      <DateTimeSheet
        open={picking === "start"}
        mode="datetime"
        value={startsAt}
        title={t.startLabel.replace(/ \*$/, "")}
        onClose={close}
        onPick={(picked) => change({ startsAt: picked })}
      />
      <DateTimeSheet
        open={picking === "end"}
        mode={endOtherDay ? "datetime" : "time"}
        value={endOtherDay ? endsAt : endTime}
        title={t.endLabel}
        clearable
        near={
          startsAt ? { day: dayOf(startsAt), hour: Math.min(hourOf(startsAt) + 1, LAST_HOUR) } : undefined
        }
        onClose={close}
        onPick={(picked) => change(endOtherDay ? { endsAt: picked } : { endTime: picked, endsAt: "" })}
      />
    </>
  );
}

/**
 * Caps the hour that the end sheet is given: a start at 18:30 gives 19, while one at 23:15 would
 * give 24 and stays at 23, on the same day.
 */
const LAST_HOUR = 23;
/**
 * Relies on an hour of two digits: 09:45 gives 9. The caller makes sure first that there is a
 * time.
 */
const hourOf = (time: LocalTime) => Number(clockOf(time).slice(0, 2));

/** Picked times in words; empty ones stay empty. */
function useSpelling() {
  const locale = useLocale();
  const { dateAtTime } = useT(eventMessages);
  return {
    // An empty time is returned before the formatters see it, and `PickerRow` then shows its
    // placeholder.
    moment: (time: LocalTime) => time && dateAtTime(formatFullDate(time, locale), formatTime(time, locale)),
    // Of any day.
    clock: (clock: string) => clock && formatTime(`2000-01-01T${clock}`, locale),
  };
}

const styles = StyleSheet.create({
  notes: { marginHorizontal: 16 },
  note: { marginTop: 6, fontSize: 13, lineHeight: 18, fontWeight: "400" },
  warned: { flexShrink: 1, fontSize: 13, lineHeight: 18, fontWeight: "400" },
  warning: { flexDirection: "row", alignItems: "center", gap: 6, marginTop: 6 },
});
