/*
 * Shows the answer of the distance query as up to two titled sections, groups near the user's
 * origin and groups in the user's area. Before there is data it shows an offline, error or loading
 * state in their place. The search is done here, on names in the data already fetched, so typing
 * needs no new request. Cards are drawn by the caller's `renderGroup`, and this code adds only the
 * line with the place or distance.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useOffline } from "@/session/useAuth";
import { CARD_INSET } from "@/ui/layout";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { locationLabel, lookupLocation } from "@/ui/text/places";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import { groupsMessages } from "../groupsMessages";
import type { GroupSummary, NearGroups } from "../records";
import { formatDistance } from "./formatDistance";
import { useChooseArea } from "./useChooseArea";

interface Props {
  text: string;
  query: { data: NearGroups | undefined; error: unknown; refetch: () => Promise<unknown> };
  renderGroup: (group: GroupSummary) => ReactNode;
}

/** The groups around the user's own area, nearest first, and those that belong to it. */
export function NearestList({ text, query: { data, error, refetch }, renderGroup }: Props) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const locale = useLocale();
  const offline = useOffline();
  const chooseArea = useChooseArea();

  // Data is tested first, so groups already fetched stay on show when a later refresh fails or the
  // connection goes. Without data, being offline outranks the error.
  if (!data) {
    if (offline) return <OfflineState onRetry={refetch} />;
    if (error) return <LoadFailed error={error} onRetry={refetch} failed={{ title: t.nearFailed }} />;
    return <Loader label={t.loading} />;
  }

  // Without an origin there is nothing to measure from. The notice then asks for an area and a
  // button lets the user pick one; with an approximate origin only the notice shows.
  const { origin } = data;
  const approximate = origin?.approximate ?? false;
  // Case and outer spaces don't count: " Kor " becomes "kor" and finds "Aarhus Kor". An empty
  // search keeps all groups, since every name includes the empty text.
  const wanted = text.trim().toLowerCase();
  const isWanted = ({ name }: GroupSummary) => name.toLowerCase().includes(wanted);
  // Entries here wrap the group together with its distance, while those of `inYourArea` are the
  // groups themselves. Filtering keeps the order of the data.
  const near = data.near.filter(({ group }) => isWanted(group));
  const inArea = data.inYourArea.filter(isWanted);
  // Gives nothing to show when the lookup finds no place, and `Placed` then leaves out its line.
  const placeOf = ({ baseLocation }: GroupSummary) => {
    const place = lookupLocation(baseLocation);
    return place && locationLabel(place, locale);
  };
  // The sections don't depend on each other, and a group may be in both because keys need only be
  // unique within one section. The empty panel requires an origin; without one the request for an
  // area already explains the gap.
  return (
    <View style={styles.list}>
      {(!origin || approximate) && (
        <Text style={[styles.notice, { color: theme.muted }]}>
          {origin ? t.nearApproximate : t.nearAreaPrompt}
        </Text>
      )}
      {!origin && (
        <Section>
          <ButtonRow icon="location-outline" label={t.nearAreaPick} onPress={chooseArea} />
        </Section>
      )}
      {near.length > 0 && (
        <Groups title={t.nearYou}>
          {near.map(({ group, distanceM }) => (
            <Placed key={group.id} place={formatDistance(distanceM, approximate, locale)}>
              {renderGroup(group)}
            </Placed>
          ))}
        </Groups>
      )}
      {inArea.length > 0 && (
        <Groups title={t.inYourArea}>
          {inArea.map((group) => (
            <Placed key={group.id} place={placeOf(group)}>
              {renderGroup(group)}
            </Placed>
          ))}
        </Groups>
      )}
      {origin && near.length + inArea.length === 0 && <Empty title={t.noneFound} />}
    </View>
  );
}

/**
 * The title is marked as a header for screen readers. Callers leave the whole section out when it
 * has no groups, so no title stands alone.
 */
function Groups({ title, children }: { title: string; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={styles.groups}>
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/** A card with where the group is below it. */
function Placed({ place, children }: { place: string | null; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={styles.placed}>
      {children}
      {place !== null && <Text style={[styles.place, { color: theme.muted }]}>{place}</Text>}
    </View>
  );
}

/**
 * Texts have twice the side margin of the cards, which puts them one `CARD_INSET` inside the
 * cards' edges.
 */
const styles = StyleSheet.create({
  list: { gap: 20 },
  notice: { marginHorizontal: 2 * CARD_INSET, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  groups: { gap: 12 },
  title: { marginHorizontal: 2 * CARD_INSET, fontSize: 18, fontWeight: "600" },
  placed: { gap: 4 },
  place: { marginHorizontal: 2 * CARD_INSET, fontSize: 13, fontWeight: "400" },
});
