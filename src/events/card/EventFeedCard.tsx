/*
 * Draws a post that announces an event: an optional group tab, the line about who created it, the
 * event's box and, while it can still be answered, the button for answering. The post supplies the
 * author, age and group, and the event supplies the rest. Navigation is left to the callbacks, so
 * the card itself holds no route beyond the path it builds for the event.
 */
import { StyleSheet, View } from "react-native";
import type { GroupReference } from "@/groups/records";
import { AuthorAvatar } from "@/posts/author/AuthorAvatar";
import { authorLabel } from "@/posts/author/authorLabel";
import { AuthorLine } from "@/posts/author/AuthorLine";
import { GroupTab } from "@/posts/author/GroupTab";
import type { Post } from "@/posts/records";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { EventBox } from "./EventBox";
import { eventMessages } from "../eventMessages";
import { EventRsvpButton } from "../attend/EventRsvpButton";
import type { AnnouncedEvent } from "../records";
import { useIsPast } from "./useIsPast";

interface Props {
  post: Post;
  event: AnnouncedEvent;
  /**
   * Set where posts of several groups are mixed; it adds the tab and also changes the border's
   * colour.
   */
  showGroup: boolean;
  onOpenPath: (path: string) => void;
  onOpenProfile: (userId: number) => void;
  onOpenGroup: (group: GroupReference) => void;
}

/** A post that announces an event, wherever posts are listed. */
export function EventFeedCard({ post, event, showGroup, onOpenPath, onOpenProfile, onOpenGroup }: Props) {
  const theme = useTheme();
  const borderColor = showGroup ? theme.feedEdge : theme.cardBorder;
  // Takes the answer button away when the event begins, even if the server's `can.rsvp` was true
  // when the post was read.
  const past = useIsPast(event.startsAt);
  return (
    <View style={[styles.card, { backgroundColor: theme.card, borderColor }]}>
      {showGroup && <GroupTab group={post.group} onPress={() => onOpenGroup(post.group)} />}
      <View style={styles.body}>
        <Creator post={post} onOpenProfile={onOpenProfile} />
        <EventBox event={event} onPress={() => onOpenPath(`/begivenheder/${event.id}`)} />
        {event.can.rsvp && !past && (
          <EventRsvpButton eventId={event.id} myRsvp={event.myRsvp} canGo={event.can.rsvpGoing} />
        )}
      </View>
    </View>
  );
}

/**
 * The author may be missing. The label is then still drawn, but the avatar gets no press handler,
 * since there is no profile to open.
 */
function Creator({ post, onOpenProfile }: Pick<Props, "post" | "onOpenProfile">) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(eventMessages);
  const { author } = post;
  const label = authorLabel(post, null, locale);
  // The label is tied to a clock through the hook, so the age can move on while the card stays on
  // screen.
  const age = useTimeLabel(post.createdAt, timeAgo);
  return (
    <View style={styles.creator}>
      <AuthorAvatar
        label={label}
        user={author}
        size={40}
        onPress={author ? () => onOpenProfile(author.id) : undefined}
      />
      <View style={styles.names}>
        <AuthorLine
          label={label}
          author={author}
          affiliation={null}
          size={15}
          onOpenProfile={onOpenProfile}
        />
        <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.created, { color: theme.muted }]}>
          {t.createdEvent} · {age}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    overflow: "hidden",
  },
  body: { gap: 10, paddingHorizontal: GUTTER, paddingVertical: 10 },
  creator: { flexDirection: "row", alignItems: "center", gap: 10 },
  names: { flex: 1, gap: 1 },
  created: { fontSize: 12, fontWeight: "400" },
});
