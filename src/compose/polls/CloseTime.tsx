/*
 * Lets the user set the instant at which a poll closes, with one row of chips each for day, hour
 * and minute. No state is kept here: the three parts are read back from `closeAt`, and a press on
 * one part builds a whole new timestamp from it and the other two as they stand. The hour and
 * minute rows appear once a day is set.
 */
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { ChipRow } from "./ChipRow";
import { closeAtOf, dayOffsetOf } from "./pollDraft";

interface CloseTimeProps {
  today: Date;
  closeAt: number | null;
  /** The poll can't do without one. */
  required: boolean;
  onChange: (closeAt: number | null) => void;
}

/**
 * Offsets 0 to 29, so today is the first day on offer.
 */
const DAYS = 30;
const HOURS = 24;
const MINUTES = [0, 15, 30, 45];
/**
 * The hour for a poll that has no time yet: choosing tomorrow first gives tomorrow at 12:00.
 */
const NOON = 12;

/** When a poll closes: a day first, and then the hour and the minute. */
export function CloseTime({ today, closeAt, required, onChange }: CloseTimeProps) {
  const t = useT(postComposerMessages);
  const date = closeAt === null ? null : new Date(closeAt);
  // Null when the poll never closes. A close before today gives a negative offset, which matches
  // no chip.
  const day = closeAt === null ? null : dayOffsetOf(today, closeAt);
  const hour = date?.getHours() ?? NOON;
  const minute = date?.getMinutes() ?? 0;

  const days = range(DAYS).map((offset) => ({
    key: offset,
    label: t.day(offset, new Date(closeAtOf(today, offset, 0, 0)), false),
    chosen: offset === day,
    onPress: () => onChange(closeAtOf(today, offset, hour, minute)),
  }));
  const never = { key: "never", label: t.noDay, chosen: day === null, onPress: () => onChange(null) };
  const hours = range(HOURS).map((n) => ({
    key: n,
    label: String(n).padStart(2, "0"),
    spoken: t.hourA11y(n),
    chosen: n === hour,
    // These chips are drawn only when a day is set, so the 0 merely satisfies the type.
    onPress: () => onChange(closeAtOf(today, day ?? 0, n, minute)),
  }));
  // A time such as 12:07 leaves all four unchosen, and the 7 is kept until one of them is pressed.
  const minutes = MINUTES.map((n) => ({
    key: n,
    label: t.minuteChip(n),
    spoken: t.minuteA11y(n),
    chosen: n === minute,
    onPress: () => onChange(closeAtOf(today, day ?? 0, hour, n)),
  }));
  return (
    <Section title={required ? t.closeThePoll : t.closeThePollOptional} footer={t.closeAtHint}>
      <ChipRow caption={t.dayCaption} chips={[never, ...days]} />
      {day !== null && <ChipRow caption={t.hourCaption} chips={hours} />}
      {day !== null && <ChipRow caption={t.minuteCaption} chips={minutes} />}
    </Section>
  );
}

function range(length: number): number[] {
  return Array.from({ length }, (_, n) => n);
}
