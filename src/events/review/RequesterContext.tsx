/*
 * Shows what a request tells about the person behind it: a badge, the month since which they are a
 * member, and shared groups. Each fact is optional and drawn only when present, and the facts wrap
 * onto more lines when the row is narrow.
 */
import { StyleSheet, View } from "react-native";
import { dmMessages } from "@/messages/dmMessages";
import { MitidBadge } from "@/profile/MitidBadge";
import { profileCardMessages } from "@/profile/profileCardMessages";
import { Text } from "@/ui/Text";
import { formatMonthYear } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import type { AttendanceRequest } from "../records";

/** What the organisers may know of somebody who asks to come. */
export function RequesterContext({ request }: { request: AttendanceRequest }) {
  const theme = useTheme();
  const locale = useLocale();
  // Renamed because the request has a `memberSince` as well: this one makes the sentence, the
  // other is the date put into it.
  const { memberSince: since } = useT(profileCardMessages);
  const { mitIdVerifiedAt, memberSince, sharedGroups } = request;
  // Returning null rather than an empty view matters, since the row around it would put its gap on
  // both sides of an empty view.
  if (!mitIdVerifiedAt && !memberSince && !sharedGroups) return null;
  return (
    <View style={styles.facts}>
      {!!mitIdVerifiedAt && <MitidBadge />}
      {!!memberSince && (
        <Text style={[styles.fact, { color: theme.muted }]}>
          {since(formatMonthYear(memberSince, locale))}
        </Text>
      )}
      {sharedGroups && <SharedGroups {...sharedGroups} />}
    </View>
  );
}

function SharedGroups({ groups, total }: NonNullable<AttendanceRequest["sharedGroups"]>) {
  const theme = useTheme();
  const { sharedGroupsLine } = useT(dmMessages);
  const { moreSharedGroups } = useT(inviteOnlyMessages);
  const line = sharedGroupsLine(groups.map(({ name }) => name));
  // `total` may be larger than the number of groups named: 3 names with a total of 5 leave 2,
  // shown as "+2" and spoken as a phrase. At zero the line stands alone.
  const unlisted = total - groups.length;
  return (
    <Text
      aria-label={unlisted > 0 ? `${line} ${moreSharedGroups(unlisted)}` : line}
      style={[styles.fact, { color: theme.muted }]}
    >
      {unlisted > 0 ? `${line} +${unlisted}` : line}
    </Text>
  );
}

const styles = StyleSheet.create({
  facts: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 10, rowGap: 4 },
  fact: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
