/*
 * Previews the oldest or newest few join requests, whichever the server sends first, with a link
 * to the full page. While the query is pending, grey shapes stand in for the cards; then
 * RequestCard draws each member. The number in the heading comes from the caller, while the cards
 * come from this component's own query, so the two can differ for a while.
 */
import { useQuery } from "@tanstack/react-query";
import { StyleSheet, View } from "react-native";
import { useApi } from "@/session/api/ApiContext";
import type { QueryKey } from "@/session/cache/keys";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { adminKey } from "../frame/adminKey";
import { useAdminPush } from "../frame/useAdminPush";
import { RequestCard } from "./RequestCard";
import { requestMessages } from "./requestMessages";

/**
 * With 3, the query asks for 4: a fourth row is never drawn, but it brings up the link even if
 * `count` is behind.
 */
const SHOWN = 3;

/**
 * The query below uses this same function, so code that imports it reaches exactly the cached
 * preview.
 */
export function pendingRequestsKey(slug: string): QueryKey {
  return adminKey(slug, "requests", "first");
}

/** The first of those who ask to join a group, above its members. `count` is how many there are in all. */
export function PendingRequests({ slug, count }: { slug: string; count: number }) {
  const t = useT(requestMessages);
  const api = useApi();
  const open = useAdminPush(slug);
  // The fallback to [] matters, because a query function of TanStack Query must not resolve to
  // undefined.
  const { data: requests, isPending } = useQuery({
    queryKey: pendingRequestsKey(slug),
    // One more than is shown tells whether there are others.
    queryFn: async () => (await api.adminMembers(slug, { status: "pending", limit: SHOWN + 1 })).data ?? [],
  });
  // Covers an empty answer and a first load that failed, where `requests` is undefined; both leave
  // no heading behind. While pending it doesn't apply, so the placeholders can show: 2 for a count
  // of 2, 3 for a count of 12.
  if (!isPending && !requests?.length) return null;
  return (
    <View style={styles.box}>
      <Section title={t.requestsHeading(count)}>
        {isPending &&
          Array.from({ length: Math.min(count, SHOWN) }, (_, place) => <Placeholder key={place} />)}
        {requests?.slice(0, SHOWN).map((member) => (
          <RequestCard key={member.user.id} slug={slug} member={member} />
        ))}
        {/* After an answer, the list is short of one until it has been read again. */}
        {requests && Math.max(requests.length, count) > SHOWN && (
          <NavRow label={t.seeAllRequests} onPress={() => open("anmodninger")} />
        )}
      </Section>
    </View>
  );
}

function Placeholder() {
  // Renamed while destructuring so that it can go straight into the style objects.
  const { cardBorder: backgroundColor } = useTheme();
  return (
    <View aria-hidden style={styles.placeholder}>
      <View style={styles.person}>
        <View style={[styles.face, { backgroundColor }]} />
        <View style={[styles.name, { backgroundColor }]} />
      </View>
      <View style={[styles.buttons, { backgroundColor }]} />
    </View>
  );
}

/**
 * The placeholder repeats RequestCard's padding of 14, gap of 10 and picture size of 44, so that
 * little moves when the cards arrive. Change them together.
 */
const styles = StyleSheet.create({
  box: { marginTop: 16 },
  placeholder: { gap: 10, padding: 14 },
  person: { flexDirection: "row", alignItems: "center", gap: 12 },
  face: { width: 44, height: 44, borderRadius: 22 },
  name: { width: 140, height: 16, borderRadius: 8 },
  buttons: { width: 180, height: 44, borderRadius: 10 },
});
