/*
 * Shows the people behind a record's reactions, with a tab for each emoji and one for all. The
 * counts come from the caller and the people from a query, and the two can be out of step for a
 * while, so the counts decide which of the viewer's own rows still stand. A change of the counts
 * also names a new query, which brings the list up to date. A press on an own row takes that
 * reaction back, and a press on another row closes the sheet and leads to the profile.
 */
import { useState, type ReactNode } from "react";
import { FlatList, ScrollView, StyleSheet, View } from "react-native";
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { Pressable } from "@/platform/Pressable";
import type { ApiEnvelope } from "@/session/api/records";
import type { QueryKey } from "@/session/cache/keys";
import { useSelfId } from "@/session/useSelfId";
import { Avatar } from "@/ui/Avatar";
import { Emoji } from "@/ui/Emoji";
import { GuardedCell } from "@/ui/lists/GuardedCell";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { Sheet } from "@/ui/sheets/Sheet";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { Loader } from "@/ui/waiting/Loader";
import { emojiMessages } from "../emojiMessages";
import { emojiText } from "../emojiPick";
import type { ReactionCount, Reactor } from "../records";
import { hasReacted } from "./reactions";

/**
 * `key` must stay the same while only the counts change: it also decides when the content of the
 * sheet is mounted anew, which would lose the chosen tab.
 */
export interface ReactionSubject {
  /** Names the list of those who reacted, in the cache. */
  key: QueryKey;
  /** Asks the server for them. */
  load: () => Promise<ApiEnvelope<Reactor[]>>;
  /** The counts as they are drawn now. */
  reactions: readonly ReactionCount[];
}

interface ReactionSheetProps {
  /** The sheet is open while there is one. */
  subject: ReactionSubject | null;
  /** The emoji whose people are shown first; all of them when null. */
  startOn?: string | null;
  /**
   * The sheet stays open until the caller answers this by making `subject` null. It is also called
   * before a profile opens.
   */
  onClose: () => void;
  /** The viewer takes a reaction back; the sheet stays open. */
  onRemoveMine: (emoji: string) => void;
  onOpenProfile: (userId: number) => void;
}

/** Who reacted, and with what. */
export function ReactionSheet({
  subject,
  startOn = null,
  onClose,
  onRemoveMine,
  onOpenProfile,
}: ReactionSheetProps) {
  // The two belong together: the sheet reports to `onDismiss`, and `after` takes the step that is
  // to follow.
  const { after, onDismiss } = useAfterDismiss();
  // The React key holds the subject and the starting emoji. Another of either mounts `Reactions`
  // afresh, with a new tab and height, while new counts leave both as they are.
  return (
    <Sheet open={subject !== null} onClose={onClose} onDismiss={onDismiss} maxHeightRatio={0.6}>
      {subject && (
        <Reactions
          key={JSON.stringify([subject.key, startOn])}
          subject={subject}
          startOn={startOn}
          onRemoveMine={onRemoveMine}
          onOpenProfile={(userId) => {
            onClose();
            after(() => onOpenProfile(userId));
          }}
        />
      )}
    </Sheet>
  );
}

interface ReactionsProps extends Pick<ReactionSheetProps, "onRemoveMine" | "onOpenProfile"> {
  subject: ReactionSubject;
  startOn: string | null;
}

function Reactions({ subject, startOn, onRemoveMine, onOpenProfile }: ReactionsProps) {
  const t = useT(emojiMessages);
  const theme = useTheme();
  const selfId = useSelfId();
  // `startOn` is read only when this mounts. The state may name an emoji that has no reactions
  // left; `filter` deals with that.
  const [tab, setTab] = useState(startOn);
  // The sheet doesn't shrink under the finger when a tab has fewer people.
  const [listHeight, setListHeight] = useState<number>();
  // `isPending` is true only while there is nothing to show, so the loader doesn't return when new
  // counts fetch a new list over the old one.
  const { data, error, isPending, isFetching, refetch } = useReactors(subject);

  // An emoji whose count has fallen to zero loses its tab here.
  const used = subject.reactions.filter(({ count }) => count > 0);
  // Counts reactions and not people: somebody who reacted with two emojis counts twice.
  const total = used.reduce((sum, { count }) => sum + count, 0);
  // When the last reaction with the chosen emoji goes, this falls back to null and all rows show.
  // The state isn't touched, so the tab is chosen again if the emoji returns.
  const filter = used.some(({ emoji }) => emoji === tab) ? tab : null;
  // Asks the current counts as well as the user, because the loaded list may still hold a reaction
  // that has been taken back. The rows, their looks and their press all use this one test, so they
  // agree.
  const isMine = ({ user, emoji }: Reactor) => user.id === selfId && hasReacted(used, emoji);
  // The list is always loaded whole and narrowed here, so changing tabs asks the server for
  // nothing.
  const rows = (data ?? [])
    .filter(({ emoji }) => filter === null || emoji === filter)
    // What the viewer has just taken back goes at once, and not when the new list has come.
    .filter((reactor) => reactor.user.id !== selfId || isMine(reactor));

  // The tabs run from the highest count down, and equal counts keep their order because the sort
  // is stable. The list's height only ever grows: after 480, a tab whose rows need 160 leaves it
  // at 480. The index in the row keys keeps them apart even if the same person and emoji should
  // come twice.
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.tabs}
      >
        <Tab label={t.allReactions(total)} chosen={filter === null} onPress={() => setTab(null)} />
        {[...used]
          .sort((a, b) => b.count - a.count)
          .map((entry) => (
            <Tab
              key={entry.emoji}
              label={String(entry.count)}
              spoken={`${emojiText(entry)} ${entry.count}`}
              chosen={filter === entry.emoji}
              onPress={() => setTab(entry.emoji)}
            >
              <Emoji emoji={entry.emoji} url={entry.url} size={18} />
            </Tab>
          ))}
      </ScrollView>
      <View style={[styles.divider, { backgroundColor: theme.border }]} />
      {isPending && <Loader fill={false} />}
      {!data && error && (
        <LoadFailed error={error} onRetry={refetch} busy={isFetching} failed={{ title: t.reactorsFailed }} />
      )}
      <FlatList
        data={rows}
        CellRendererComponent={GuardedCell}
        keyExtractor={({ user, emoji }, index) => `${user.id} ${emoji} ${index}`}
        renderItem={({ item }) => (
          <ReactorRow
            reactor={item}
            mine={isMine(item)}
            onPress={() => (isMine(item) ? onRemoveMine(item.emoji) : onOpenProfile(item.user.id))}
          />
        )}
        onContentSizeChange={(_, height) => setListHeight(Math.max(listHeight ?? 0, height))}
        style={[styles.list, { height: listHeight }]}
      />
    </>
  );
}

/** Every change of the counts names a new list; the one before stays until that has come. */
function useReactors({ key, load, reactions }: ReactionSubject) {
  // Three hearts and one thumb give "❤️3,👍1". An emoji that falls to zero changes the text too, as
  // nothing is filtered out here.
  const counts = reactions.map(({ emoji, count }) => `${emoji}${count}`).join(",");
  // The subject's key comes first, so an invalidation by that key reaches the lists for all
  // counts. The kept list can't be another subject's, since `Reactions` is then mounted anew with
  // its own query.
  return useQuery({
    queryKey: [...key, counts],
    // A query may not resolve to undefined, so an answer without data becomes an empty list.
    queryFn: async () => (await load()).data ?? [],
    placeholderData: keepPreviousData,
  });
}

interface TabProps {
  label: string;
  /**
   * For tabs that show only a number beside a picture; without it the label is read aloud.
   */
  spoken?: string;
  chosen: boolean;
  onPress: () => void;
  children?: ReactNode;
}

function Tab({ label, spoken = label, chosen, onPress, children }: TabProps) {
  const theme = useTheme();
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={spoken}
      aria-selected={chosen}
      style={styles.tabTarget}
    >
      <View style={[styles.tab, chosen && { backgroundColor: theme.primaryMuted }]}>
        {children}
        <Text
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.tabLabel, { color: chosen ? theme.primary : theme.muted }]}
        >
          {label}
        </Text>
      </View>
    </Pressable>
  );
}

interface ReactorRowProps {
  reactor: Reactor;
  /** The viewer's own reaction, which a press takes back. */
  mine: boolean;
  onPress: () => void;
}

/**
 * The role follows what a press does: a button for taking back the viewer's reaction, a link for
 * going to a profile.
 */
function ReactorRow({ reactor, mine, onPress }: ReactorRowProps) {
  const t = useT(emojiMessages);
  const { unknown } = useT(commonMessages);
  const theme = useTheme();
  const { user, emoji, url } = reactor;
  // `||` and not `??`, so that an empty name is replaced too.
  const name = user.name || unknown;
  // The label replaces the texts inside for a screen reader, so the line about removing has to be
  // repeated in it. Other rows get a hint about the profile instead.
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole={mine ? "button" : "link"}
      aria-label={[name, emojiText(reactor), ...(mine ? [t.tapToRemove] : [])].join(", ")}
      accessibilityHint={mine ? undefined : t.opensProfile}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: theme.surface }]}
    >
      <Avatar user={user} size={40} />
      <View style={styles.texts}>
        <Text style={[styles.name, { color: theme.text }]}>{name}</Text>
        {mine && <Text style={[styles.hint, { color: theme.muted }]}>{t.tapToRemove}</Text>}
      </View>
      <View style={styles.emoji}>
        <Emoji emoji={emoji} url={url} size={28} />
      </View>
    </Pressable>
  );
}

/**
 * `strip` must not grow, or the horizontal scroll view would take height from the list. `list` may
 * shrink below its set height when the sheet has less room. `tabTarget` gives the 34 high tab a
 * touch area of 44, and `emoji` cuts off very wide pictures so that the name keeps its space.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  tabs: { paddingHorizontal: 12, gap: 4 },
  tabTarget: { minHeight: 44, justifyContent: "center" },
  tab: {
    height: 34,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 17,
  },
  tabLabel: { fontSize: 14, fontWeight: "600", fontVariant: ["tabular-nums"] },
  divider: { height: StyleSheet.hairlineWidth, marginTop: 4 },
  list: { flexGrow: 0, flexShrink: 1 },
  row: { flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "500" },
  hint: { fontSize: 13, fontWeight: "400" },
  emoji: { maxWidth: 96, overflow: "hidden" },
});
