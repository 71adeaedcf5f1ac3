/*
 * Shows the viewer when their suspension in a group ends, and draws nothing if they have none.
 */
import { StyleSheet, View } from "react-native";
import type { Group } from "@/groups/records";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { formatShortDateTime, KAVRO_TIME_ZONE } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { suspensionMessages } from "./suspensionMessages";

interface Props {
  /**
   * May be missing, in which case nothing is drawn.
   */
  group?: Group;
  /** Whether it keeps its distance from the screen's sides. */
  inset?: boolean;
}

/** Tells a member who may only read for now until when. */
export function SuspensionNotice({ group, inset = true }: Props) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(suspensionMessages);
  // One chain covers a missing group, a viewer without a membership and a membership without a
  // date.
  const until = group?.viewerMembership?.suspendedUntil;
  // Must stay below the hooks, which React needs to run in the same order on each render.
  if (!until) return null;
  // `accessible` joins both texts into one stop for screen readers. The time is given in a fixed
  // zone, whatever the device is set to.
  return (
    <View
      accessible
      style={[
        styles.box,
        { backgroundColor: theme.warnBg, borderColor: theme.warnBorder },
        inset && styles.inset,
      ]}
    >
      <Text style={[styles.title, { color: theme.warn }]}>
        {t.suspendedUntil(formatShortDateTime(until, locale, KAVRO_TIME_ZONE))}
      </Text>
      <Text style={[styles.text, { color: theme.text }]}>{t.canStillRead}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 2, padding: 12, borderRadius: 12, borderWidth: StyleSheet.hairlineWidth },
  inset: { marginHorizontal: CARD_INSET },
  title: { fontSize: 14, fontWeight: "600" },
  text: { fontSize: 13, fontWeight: "400" },
});
