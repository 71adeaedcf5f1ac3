/*
 * Shows an author one moderation decision, taken from a notification. The id passes from
 * DecisionScreen to Decision, which reads the notification and chooses between a loading screen, a
 * failure panel and the notice itself. A row that is already in a cached list fills the query from
 * the start, so a request is then needed only to refresh it. Notice has decisionOf turn the row
 * into checked parts and leaves out what has no content.
 */
import { useQuery } from "@tanstack/react-query";
import { StyleSheet, View } from "react-native";
import { Stack } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import { encoded } from "@/session/api/seg";
import { knownInLists } from "@/session/cache/knownInLists";
import { useShell } from "@/shell/useShell";
import { EDGE } from "@/ui/layout";
import { LoadFailed, NOT_FOUND } from "@/ui/panels/LoadFailed";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { notificationKey, notificationsKey } from "../keys";
import { filledNotification } from "../list/filled";
import { isRow } from "../list/rows";
import type { NotificationRow } from "../records";
import { decisionOf } from "./decision";
import { decisionMessages } from "./decisionMessages";

/**
 * Counted from when the list was read, not from when this screen opens. A row read 2 minutes ago
 * serves for 3 more; one read 6 minutes ago is shown at once and asked for again.
 */
const FRESH_MS = 5 * 60_000;

/** Tells an author why a moderator has hidden or deleted what they wrote. Without an id there is nothing to find. */
export function DecisionScreen({ id }: { id: number | null }) {
  const { title } = useT(decisionMessages);
  return (
    <>
      <Stack.Screen options={{ title }} />
      <Decision id={id} />
    </>
  );
}

function Decision({ id }: { id: number | null }) {
  const { ground } = useTheme();
  const t = useT(decisionMessages);
  const { data, error, refetch } = useNotification(id);
  // A null id counts as settled: its query is disabled, so neither data nor an error would come
  // and the loading screen would stay for good.
  const { show, fade } = useLoadGate(data !== undefined || error !== null || id === null);
  if (!show) return <LoadingScreen label={t.loadingDecision} />;
  // Data goes before an error, so a notice that is already known stays on the screen when
  // refreshing it fails.
  if (!data) {
    return (
      <LoadFailed
        error={id === null ? NOT_FOUND : error}
        onRetry={refetch}
        failed={{ title: t.loadFailed }}
        answers={{ 404: { title: t.notFound, text: t.notFoundHint } }}
        background={ground}
      />
    );
  }
  return (
    <Arrive fade={fade} style={styles.screen}>
      <Notice notification={data} />
    </Arrive>
  );
}

/** Whoever comes from the list has the notice at once. */
function useNotification(id: number | null) {
  const api = useApi();
  // One lookup serves both initial values, so the row and its age belong together. When no list
  // has the row, both are undefined and the query starts out empty.
  const known = () => knownInLists(notificationsKey, isRow(id));
  // Without automatic retries a failure, such as a 404, reaches the panel after the first attempt.
  return useQuery({
    queryKey: notificationKey(id),
    queryFn: async () => filledNotification((await api.notification(id ?? 0)).data),
    initialData: () => known()?.row,
    initialDataUpdatedAt: () => known()?.readAt,
    enabled: id !== null,
    staleTime: FRESH_MS,
    retry: false,
  });
}

/**
 * The reason is always drawn, with a sentence of its own when no rule was named. The last section
 * has either a link to the thread or a footer that says why there is none; decisionOf gives a path
 * only for what is hidden, so a deletion always gets the footer.
 */
function Notice({ notification }: { notification: NotificationRow }) {
  const theme = useTheme();
  const t = useT(decisionMessages);
  const { openPath, dockSpace } = useShell();
  const { createdAt, excerpt, group } = notification;
  const { isComment, removal, rule, note, threadPath } = decisionOf(notification);
  const age = useTimeLabel(createdAt, timeAgo);
  // A missing group or an empty age drops out here, so the dot stands only between two facts that
  // are both there.
  const facts = [group && t.inGroup(group.name), age].filter(Boolean);
  return (
    <ListScreen dockSpace={dockSpace}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.heading, { color: theme.text }]}>
          {t.heading(isComment, removal)}
        </Text>
        <Text style={[styles.facts, { color: theme.muted }]}>{facts.join(" · ")}</Text>
      </View>
      {!!excerpt && (
        <Section title={t.removedContent}>
          <View style={styles.block}>
            <Text
              selectable
              style={[styles.text, styles.quote, { color: theme.text, borderColor: theme.border }]}
            >
              {excerpt}
            </Text>
          </View>
        </Section>
      )}
      <Section title={t.reason} footer={t.rephrase(isComment)}>
        <View style={styles.block}>
          <Text style={[styles.text, rule && styles.rule, { color: theme.text }]}>
            {rule ? t.rule(rule.position, rule.title) : t.noRule}
          </Text>
          {note !== null && (
            <Text style={[styles.text, { color: theme.muted }]}>{t.moderatorNote(note)}</Text>
          )}
        </View>
      </Section>
      <Section footer={threadPath ? undefined : t.gone(isComment, removal === "deleted")}>
        {threadPath && (
          <NavRow
            icon="chatbubble-outline"
            label={t.seeInThread(isComment)}
            onPress={() => openPath(threadPath)}
          />
        )}
        {group && (
          <NavRow
            icon="book-outline"
            label={t.seeRules}
            onPress={() => openPath(`/grupper/${encoded(group.slug)}/om`)}
          />
        )}
      </Section>
    </ListScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { marginHorizontal: EDGE + 16, marginTop: 8, marginBottom: 24, gap: 4 },
  heading: { fontSize: 22, lineHeight: 28, fontWeight: "600" },
  facts: { fontSize: 14, fontWeight: "400" },
  block: { gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  text: { fontSize: 16, lineHeight: 22, fontWeight: "400" },
  quote: { paddingStart: 12, borderStartWidth: 3 },
  rule: { fontWeight: "500" },
});
