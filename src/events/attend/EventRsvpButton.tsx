/*
 * Draws the viewer's answer to an event as a coloured button that opens a sheet with the possible
 * answers. The prop myRsvp decides colour, icon, label and the selected choice, while a choice
 * goes out through answer from useRsvp. The only state kept here is whether the sheet is open, so
 * a new answer shows once the parent passes it in.
 */
import { useState } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ActionSheet, type SheetAction } from "@/ui/sheets/ActionSheet";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme, type ThemePalette } from "@/ui/theme";
import { goingIsFull, RSVP } from "./attendance";
import { eventMessages } from "../eventMessages";
import type { RsvpStatus } from "../records";
import { useRsvp } from "./useRsvp";

interface Props {
  eventId: number;
  /**
   * Null while the viewer has not answered; the button then invites them to sign up.
   */
  myRsvp: RsvpStatus | null;
  /** Whether the event still takes somebody who isn't going yet. */
  canGo: boolean;
}

/** Shows the viewer's answer to an event; a press offers the others. */
export function EventRsvpButton({ eventId, myRsvp, canGo }: Props) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const { busy, answer } = useRsvp(eventId);
  const [choosing, setChoosing] = useState(false);

  // A missing answer has colours of its own under "none", so the lookup finds an entry either way.
  const { text, background, border } = COLOURS[myRsvp ?? "none"](theme);
  // Undefined without an answer, in which case the button falls back to the "add" icon.
  const chosen = RSVP.find(({ status }) => status === myRsvp);
  const label = myRsvp ? t.rsvp(myRsvp) : t.signUp;

  const choices = RSVP.map(({ status, icon }): SheetAction => {
    // Only "going" can be full. The viewer's present answer is passed along because canGo speaks
    // just of people who aren't going yet.
    const full = status === "going" && goingIsFull(myRsvp, canGo);
    return {
      label: t.rsvp(status),
      icon,
      selected: status === myRsvp,
      disabled: full,
      hint: full ? t.fullyBooked : undefined,
      // Choosing the present answer again sends nothing; taking it back is left to the separate
      // action below.
      onPress: () => status !== myRsvp && answer(status),
    };
  });
  // Put after the choices only when there is an answer to remove.
  const remove: SheetAction = {
    label: t.removeMyAnswer,
    icon: "remove-circle-outline",
    destructive: true,
    // Null stands for no answer, as it does in myRsvp.
    onPress: () => answer(null),
  };
  // While an answer is on its way, the press handler itself refuses to open the sheet, since the
  // button is merely announced as disabled. The spinner takes the icon's place at the same size,
  // so the label doesn't shift.
  return (
    <>
      <Pressable
        // Busy, it isn't switched off: it would lose the keyboard's focus.
        onPress={() => !busy && setChoosing(true)}
        accessibilityRole="button"
        aria-label={t.moreChoices(label)}
        aria-busy={busy}
        aria-disabled={busy}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: background, borderColor: border },
          pressed && !busy && styles.pressed,
        ]}
      >
        {busy ? (
          <ActivityIndicator size={18} color={text} aria-hidden />
        ) : (
          <Ionicons name={chosen?.icon ?? "add"} size={18} color={text} />
        )}
        <Text style={[styles.label, { color: text }]}>{label}</Text>
        <Ionicons name="chevron-down" size={16} color={text} />
      </Pressable>
      <ActionSheet
        open={choosing}
        onClose={() => setChoosing(false)}
        title={t.areYouGoing}
        actions={myRsvp ? [...choices, remove] : choices}
      />
    </>
  );
}

interface Colours {
  /**
   * Also colours the icons and the spinner.
   */
  text: string;
  background: string;
  border: string;
}

/**
 * Functions of the theme, so that the colours follow the palette in use at each render. The Record
 * type makes a new status a type error until it has colours here.
 */
const COLOURS: Record<RsvpStatus | "none", (theme: ThemePalette) => Colours> = {
  going: (theme) => ({ text: theme.green, background: theme.greenBg, border: theme.greenBorder }),
  interested: (theme) => ({ text: theme.warn, background: theme.warnBg, border: theme.warnBorder }),
  not_going: (theme) => ({ text: theme.danger, background: theme.dangerBg, border: theme.dangerBorder }),
  none: (theme) => ({ text: theme.primary, background: theme.primaryMuted, border: theme.primaryBorder }),
};

const styles = StyleSheet.create({
  button: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    alignSelf: "flex-start",
    gap: 8,
    minHeight: 46,
    minWidth: 168,
    maxWidth: "100%",
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 12,
  },
  pressed: { opacity: 0.8 },
  label: { fontSize: 15, fontWeight: "600", flexShrink: 1 },
});
