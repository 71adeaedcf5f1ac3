/*
 * Draws one news article or police report as a card, and offers it to screen readers as a single
 * element with actions. `useNewsFacts` first works out what differs between the two kinds, and
 * both the visible card and the spoken label are built from its result, so they agree. A police
 * report has a badge and perhaps a line on when it was updated, but no picture, summary or share
 * button. Presses and spoken actions end in the same three callbacks, which get the whole item.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { insideOneElement, oneElement } from "@/platform/spoken/oneElement";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import type { NewsItem, NewsSource } from "@/posts/records";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { timeAgo, updatedTime } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { useFailedUrl } from "@/ui/useFailedUrl";
import { CHROME_SCALE } from "@/ui/typography";
import { newsMessages } from "./newsMessages";

interface NewsCardProps {
  item: NewsItem;
  /** Missing while the outlets aren't known. */
  source?: NewsSource;
  /**
   * The callbacks take the item as an argument, so a list can hand the same three functions to all
   * its cards.
   */
  onOpen: (item: NewsItem) => void;
  onShare: (item: NewsItem) => void;
  onFewer: (item: NewsItem) => void;
}

/**
 * `memo` skips a redraw while the props are the same objects, which works only if the caller keeps
 * the callbacks and the item stable between its renders.
 */
export const NewsCard = memo(function NewsCard({ item, source, onOpen, onShare, onFewer }: NewsCardProps) {
  const theme = useTheme();
  const t = useT(newsMessages);
  const { shareToGroup } = useT(postMessages);
  const facts = useNewsFacts(item, source);
  const { name, isPolice, picture, summary, updated } = facts;
  const fewer = t.fewerFrom(name);
  // The buttons inside the card are gathered into one element here, so each needs its counterpart
  // among the actions. Sharing is left out for police reports, just as its button is below.
  const element = oneElement({
    label: spokenNews(item, facts, t.police),
    hint: t.opensArticle,
    actions: [
      { name: "activate" },
      ...(isPolice ? [] : [{ name: "share", label: shareToGroup }]),
      { name: "fewer", label: fewer },
    ],
    // "activate" has no branch of its own: whatever isn't sharing or asking for fewer opens the
    // article. A new action therefore needs a branch here, or it would open the article too.
    onAction: (action) => {
      if (action === "share") onShare(item);
      else if (action === "fewer") onFewer(item);
      else onOpen(item);
    },
  });
  return (
    <View {...element} accessibilityRole="link">
      <View
        {...insideOneElement}
        style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}
      >
        <Pressable
          accessibilityRole="link"
          accessibilityHint={t.opensArticle}
          onPress={() => onOpen(item)}
          style={({ pressed }) => pressed && { backgroundColor: theme.surface }}
        >
          <SourceLine {...facts} icon={mediaUrl(source?.iconUrl)} />
          {picture && (
            <Image
              source={picture}
              recyclingKey={picture}
              contentFit="cover"
              cachePolicy="memory-disk"
              style={[styles.picture, { backgroundColor: theme.fill }]}
            />
          )}
          <View style={styles.texts}>
            <Text style={[isPolice ? styles.report : styles.headline, { color: theme.text }]}>
              {item.title}
            </Text>
            {!!summary && (
              <Text numberOfLines={3} style={[styles.summary, { color: theme.muted }]}>
                {summary}
              </Text>
            )}
            {!!updated && (
              <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.small, { color: theme.muted }]}>
                {updated}
              </Text>
            )}
          </View>
        </Pressable>
        <View style={styles.actions}>
          {!isPolice && <CardButton label={shareToGroup} onPress={() => onShare(item)} outlined />}
          <CardButton label={fewer} onPress={() => onFewer(item)} />
        </View>
      </View>
    </View>
  );
});

/**
 * Taken from the hook's return value, so a fact added there reaches `spokenNews` and `SourceLine`
 * without a second declaration.
 */
type NewsFacts = ReturnType<typeof useNewsFacts>;

/**
 * Settles the differences between press and police in one place.
 */
function useNewsFacts(item: NewsItem, source: NewsSource | undefined) {
  const t = useT(newsMessages);
  const { updatedAt, publishedAt } = item;
  // False while the source is missing, so such an item is drawn as an ordinary article, under its
  // source's id instead of a name.
  const isPolice = source?.kind === "police";
  // An article that has been updated shows its age since then, and otherwise since it was
  // published.
  const age = useTimeLabel(updatedAt ?? publishedAt, timeAgo);
  // The hook is called for press articles as well, with null, because React needs the same hooks
  // in the same order at every render.
  const updated = useTimeLabel(isPolice ? updatedAt : null, updatedTime);
  return {
    name: source?.name ?? item.sourceId,
    isPolice,
    age,
    picture: isPolice ? null : mediaUrl(item.imageUrl),
    summary: isPolice ? "" : (item.summary?.trim() ?? ""),
    updated: updated && t.updated(updated),
  };
}

/**
 * Puts the facts in the order in which they are read aloud, with the word for police before the
 * outlet's name, where the card has its badge.
 */
function spokenNews({ title }: NewsItem, facts: NewsFacts, police: string): string {
  const { name, isPolice, summary, age, updated } = facts;
  const source = isPolice ? `${police}, ${name}` : name;
  // Empty parts are dropped before joining, so no stray full stops are left. With the name
  // "Avisen", the title "Ny bro", no summary, the age "2 h" and no update, the label is "Avisen.
  // Ny bro. 2 h".
  return [source, title, summary, age, updated].filter(Boolean).join(". ");
}

/**
 * The line above the article: the badge for police, the outlet's icon if there is one to show, and
 * its name with the age.
 */
function SourceLine({ name, age, isPolice, icon }: NewsFacts & { icon: string | null }) {
  const theme = useTheme();
  const { police } = useT(newsMessages);
  // An address that fails to load is marked, and `shown` is asked before drawing, so the line can
  // do without the icon instead of keeping a broken one.
  const [shown, markFailed] = useFailedUrl();
  const address = shown(icon);
  return (
    <View style={styles.source}>
      {isPolice && (
        <View style={[styles.badge, { backgroundColor: theme.primaryMuted }]}>
          <Ionicons name="shield-outline" size={12} color={theme.primary} />
          <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.badgeText, { color: theme.primary }]}>
            {police}
          </Text>
        </View>
      )}
      {address !== null && (
        <Image
          source={address}
          recyclingKey={address}
          cachePolicy="memory-disk"
          onError={() => markFailed(address)}
          style={[styles.icon, { borderColor: theme.border }]}
        />
      )}
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.small, styles.name, { color: theme.muted }]}
      >
        {`${name} · ${age}`}
      </Text>
    </View>
  );
}

interface CardButtonProps {
  label: string;
  onPress: () => void;
  outlined?: boolean;
}

/**
 * Outlined buttons take the primary colour for border and text; plain ones are muted, which sets
 * sharing above asking for fewer.
 */
function CardButton({ label, onPress, outlined = false }: CardButtonProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      hitSlop={4}
      style={({ pressed }) => [
        styles.button,
        outlined && [styles.outlined, { borderColor: theme.primary }],
        pressed && { backgroundColor: theme.surface },
      ]}
    >
      <Text
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.buttonText, { color: outlined ? theme.primary : theme.muted }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

/**
 * `overflow: "hidden"` cuts the picture and the pressed background to the card's round corners.
 * The picture's height follows from its width, so the space is there before it loads: 320 wide
 * gives 320 × 9 / 16 = 180 high.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    marginTop: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    overflow: "hidden",
  },
  source: { flexDirection: "row", alignItems: "center", gap: 6, paddingHorizontal: 12, paddingVertical: 10 },
  badge: {
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: 10,
  },
  badgeText: { fontSize: 12, fontWeight: "600" },
  icon: {
    width: 16,
    height: 16,
    borderRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
    backgroundColor: "#ffffff",
  },
  name: { flex: 1 },
  small: { fontSize: 13, fontWeight: "400" },
  picture: { width: "100%", aspectRatio: 16 / 9, marginBottom: 10 },
  texts: { gap: 4, paddingHorizontal: 12, paddingBottom: 4 },
  headline: { fontSize: 17, lineHeight: 23, fontWeight: "600" },
  report: { fontSize: 15, lineHeight: 21, fontWeight: "500" },
  summary: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  actions: { flexDirection: "row", flexWrap: "wrap", gap: 8, paddingHorizontal: 12, paddingVertical: 10 },
  button: { minHeight: 36, justifyContent: "center", paddingHorizontal: 4, borderRadius: 8 },
  outlined: { paddingHorizontal: 12, borderWidth: 1 },
  buttonText: { fontSize: 14, fontWeight: "500" },
});
