/*
 * Draws one search hit as a pressable row: a picture, a title, a line of facts and, where the hit
 * has them, a post title and a snippet with the matches marked. `hitFacts` makes the texts, while
 * `resultType` decides the picture. A press hands the whole hit back through `onPress`. The row is
 * memoised, so a new `onPress` function on each render of the list would make every row render
 * again.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { CalendarLeaf } from "@/events/card/CalendarLeaf";
import type { SearchHit } from "@/groups/records";
import { GroupTile } from "@/groups/tile/GroupTile";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { PressableRow } from "@/ui/rows/Row";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { useLocale } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { hitFacts } from "./hitFacts";

const PICTURE = 40;

interface Props {
  hit: SearchHit;
  /** The same function for every row. */
  onPress: (hit: SearchHit) => void;
}

/** A group, a post or an event that a search has found. */
export const HitRow = memo(function HitRow({ hit, onPress }: Props) {
  const theme = useTheme();
  // Hooks must run on every render, so the clock is called for groups and events too, with null in
  // place of a time.
  const age = useTimeLabel(hit.resultType === "post" ? hit.createdAt : null, timeAgo);
  // A hit without a snippet gets an empty list, so the label and the length test below work
  // without a check for undefined.
  const { title, meta, postTitle, snippet = [] } = hitFacts(hit, age, useLocale());
  const muted = { color: theme.muted };
  // The snippet's runs are joined without a space in the label, since a match can end inside a
  // word: "hav" and "en" must be read as "haven".
  return (
    <PressableRow
      accessibilityRole="button"
      aria-label={spoken(title, meta, postTitle, snippet.map(({ text }) => text).join(""))}
      onPress={() => onPress(hit)}
    >
      <HitPicture hit={hit} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        <View style={styles.meta}>
          {hit.resultType === "post" && (
            <GroupTile id={hit.group.id} name={hit.group.name} cover={hit.groupCoverImageUrl} size={16} />
          )}
          <Text numberOfLines={1} style={[styles.metaText, muted]}>
            {meta}
          </Text>
        </View>
        {postTitle !== undefined && (
          <Text numberOfLines={1} style={[styles.title, { color: theme.text }]}>
            {postTitle}
          </Text>
        )}
        {snippet.length > 0 && (
          <Text numberOfLines={2} style={[styles.snippet, muted]}>
            {snippet.map((run, index) => (
              <Text
                key={index}
                style={run.hit ? [styles.hit, { color: theme.text }] : [styles.snippet, muted]}
              >
                {run.text}
              </Text>
            ))}
          </Text>
        )}
      </View>
    </PressableRow>
  );
});

/**
 * The cases narrow the type of the hit, so each picture can read fields that only its own kind
 * has.
 */
function HitPicture({ hit }: { hit: SearchHit }) {
  const theme = useTheme();
  switch (hit.resultType) {
    case "group":
      return <GroupTile id={hit.id} name={hit.title} cover={hit.coverImageUrl} size={PICTURE} />;
    case "post":
      if (hit.author !== undefined) return <Avatar user={hit.author} size={PICTURE} />;
      // A post without an author gets a round icon of the same size, hidden from screen readers
      // because it says nothing that the row's label lacks.
      return (
        <View aria-hidden style={[styles.post, { backgroundColor: theme.surface2 }]}>
          <Ionicons name="chatbubble-outline" size={20} color={theme.muted} />
        </View>
      );
    // What is neither a group nor a post is drawn by its start date.
    default:
      return (
        <CalendarLeaf
          startsAt={hit.startsAt}
          style={[styles.leaf, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}
        />
      );
  }
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 1 },
  title: { fontSize: 15, fontWeight: "600" },
  meta: { flexDirection: "row", alignItems: "center", gap: 6 },
  metaText: { flexShrink: 1, fontSize: 13, fontWeight: "400" },
  snippet: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
  hit: { fontSize: 14, fontWeight: "600" },
  post: {
    width: PICTURE,
    height: PICTURE,
    borderRadius: PICTURE / 2,
    alignItems: "center",
    justifyContent: "center",
  },
  leaf: { minWidth: PICTURE, paddingHorizontal: 4, paddingVertical: 2, borderWidth: 1 },
});
