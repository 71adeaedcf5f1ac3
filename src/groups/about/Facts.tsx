/*
 * Lists a group's basic facts as rows of an icon and a text: privacy with an explanation, number
 * of members, month of creation and place. `Facts` words them in the user's language, and `Fact`
 * lays out a single row.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { memberCountLabel } from "@/ui/text/counts";
import { formatMonthYear } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { locationLabel, lookupLocation } from "@/ui/text/places";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";

/** Who can see the group, how many are in it, since when and where there is one. */
export function Facts({ group }: { group: Group }) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const locale = useLocale();
  // Only "public_group" gets the globe; every other level gets the lock.
  const { privacyLevel } = group;
  // When the lookup finds no place, the row is left out rather than shown empty.
  const place = lookupLocation(group.baseLocation);
  return (
    <>
      <Fact icon={privacyLevel === "public_group" ? "globe-outline" : "lock-closed-outline"}>
        {t.privacy(privacyLevel)}
        <Text style={[styles.explained, { color: theme.muted }]}>{`\n${t.privacyText(privacyLevel)}`}</Text>
      </Fact>
      <Fact icon="people-outline">{memberCountLabel(group.memberCount, locale)}</Fact>
      <Fact icon="calendar-outline">{t.created(formatMonthYear(group.createdAt, locale))}</Fact>
      {place && <Fact icon="location-outline">{locationLabel(place, locale)}</Fact>}
    </>
  );
}

/**
 * `accessible` joins the row into one element for a screen reader. The children end up inside a
 * `Text`, so they must be strings or nested `Text`s, like the privacy explanation, which starts on
 * its own line through "\n".
 */
function Fact({ icon, children }: { icon: IoniconName; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View accessible style={styles.fact}>
      <Ionicons name={icon} size={18} color={theme.subtle} style={styles.icon} />
      <Text style={[styles.text, { color: theme.text }]}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: "row", gap: 10 },
  icon: { marginTop: 1 },
  text: { flex: 1, fontSize: 15, lineHeight: 21, fontWeight: "400" },
  explained: { fontSize: 13, lineHeight: 19, fontWeight: "400" },
});
