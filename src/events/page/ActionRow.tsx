/*
 * Shows a row of icon buttons for an event and, below it, notes that depend on who may see the
 * event and what the viewer may do. The buttons hold no logic: each hands its press to
 * useEventActions, whose busy value comes back to mark the button at work. The delete button
 * appears only with the right to delete, and the signup box only for someone who may edit an event
 * with open signup.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { IconButton } from "@/ui/controls/IconButton";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { ShareIcon } from "@/ui/icons/ShareIcon";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import type { EventRecord } from "../records";
import { useEventActions } from "./useEventActions";

/** Sharing the event, taking it to one's calendar, and what else can be done with it. */
export function ActionRow({ event }: { event: EventRecord }) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const common = useT(commonMessages);
  // A single value names the action under way, so at most one button here shows as busy: with
  // "calendar" the calendar button does, and the other two that watch it don't. Muting is shown on
  // the button for more actions, as it has no button of its own in this row.
  const { busy, ...actions } = useEventActions(event);
  // The colour falls back to the theme's text colour, which the bin overrides with the danger
  // colour.
  const icon = (name: IoniconName, color = theme.text) => <Ionicons name={name} size={20} color={color} />;
  return (
    <>
      <View style={styles.row}>
        <IconButton label={t.share} onPress={actions.share}>
          <ShareIcon size={20} color={theme.text} />
        </IconButton>
        <IconButton
          label={t.addToCalendar}
          busy={busy === "calendar"}
          onPress={() => void actions.addToCalendar()}
        >
          {icon("calendar-outline")}
        </IconButton>
        <IconButton label={t.eventActions} busy={busy === "mute"} onPress={actions.showMore}>
          {icon("ellipsis-horizontal")}
        </IconButton>
        {event.can.delete && (
          <IconButton label={common.delete} busy={busy === "delete"} onPress={actions.askToDelete}>
            {icon("trash-outline", theme.danger)}
          </IconButton>
        )}
      </View>
      {!event.isPubliclyVisible && (
        <Text style={[styles.note, { color: theme.muted }]}>{t.membersOnlyLink}</Text>
      )}
      {event.can.edit && event.openSignup && (
        <View style={[styles.signup, { backgroundColor: theme.fill }]}>
          <Text accessibilityRole="header" style={[styles.heading, { color: theme.text }]}>
            {t.signupPage}
          </Text>
          <Text style={[styles.note, { color: theme.muted }]}>{t.signupPageHint}</Text>
          <View style={styles.row}>
            <Button
              size="small"
              variant="secondary"
              icon="share-outline"
              label={t.shareSignupPage}
              onPress={actions.shareSignupPage}
            />
            <Button
              size="small"
              variant="secondary"
              icon="link-outline"
              label={t.copyLink}
              onPress={actions.copySignupLink}
            />
          </View>
        </View>
      )}
    </>
  );
}

/**
 * The same row style serves the icons and the signup buttons; it wraps, so long labels in some
 * language move to a second line instead of running off a narrow screen.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  note: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  signup: { gap: 8, padding: 12, borderRadius: 12 },
  heading: { fontSize: 15, fontWeight: "600" },
});
