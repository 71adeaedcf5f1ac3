/*
 * Renders what a loaded profile says of its person, and separately the name as a heading. The name
 * stands apart because it can be drawn from a partial record, while the facts need a full
 * `Profile`. A missing badge, bio or place renders nothing, so it leaves no gap.
 */
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { locationLabel, lookupLocation } from "@/ui/text/places";
import { useTheme } from "@/ui/theme";
import { LinkList } from "../links/LinkList";
import { MitidBadge } from "../MitidBadge";
import type { Profile } from "../records";

/** What a person tells of themselves. */
export function ProfileFacts({ profile }: { profile: Profile }) {
  const theme = useTheme();
  const locale = useLocale();
  // `links` may be absent, and `LinkList` then gets an empty list.
  const { mitIdVerifiedAt, bioText, baseLocation, links = [] } = profile;
  // Without a match the whole row is dropped, icon included.
  const home = lookupLocation(baseLocation);
  return (
    <>
      {mitIdVerifiedAt && <MitidBadge />}
      {!!bioText && <Text style={[styles.bio, { color: theme.text }]}>{bioText}</Text>}
      {home && (
        <View style={styles.place}>
          <Ionicons name="location-outline" size={18} color={theme.muted} />
          <Text style={[styles.placeName, { color: theme.muted }]}>{locationLabel(home, locale)}</Text>
        </View>
      )}
      <LinkList links={links} />
    </>
  );
}

/** The heading of a profile. */
export function PersonName({ name }: { name: string | null }) {
  const theme = useTheme();
  // Used for an empty name as well as for null, since `||` catches both.
  const { unknown } = useT(commonMessages);
  return (
    <Text accessibilityRole="header" style={[styles.name, { color: theme.text }]}>
      {name || unknown}
    </Text>
  );
}

const styles = StyleSheet.create({
  name: { fontSize: 24, lineHeight: 30, fontWeight: "700" },
  bio: { fontSize: 15, lineHeight: 22, fontWeight: "400" },
  place: { flexDirection: "row", alignItems: "center", gap: 8 },
  placeName: { flexShrink: 1, fontSize: 15, fontWeight: "400" },
});
