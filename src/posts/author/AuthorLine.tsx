/*
 * Lays out the line that names an author, with marks for a bot and for a group administrator and a
 * chip for the app it came through. The label decides how the name looks and whether it can be
 * pressed, while the author's record gives the id to open and tells whether it is a bot. What can
 * be pressed depends on the callbacks: without one, the name is plain text and the bot's help icon
 * is left out.
 */
import { StyleSheet, View } from "react-native";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { appCardMessages } from "@/posts/card/appCardMessages";
import { ViaAppChip } from "@/posts/card/ViaAppChip";
import { postMessages } from "@/posts/postMessages";
import type { ViaApp } from "@/posts/records";
import type { Person } from "@/session/records";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import type { ShownAuthor } from "./authorLabel";

interface AuthorLineProps {
  label: ShownAuthor;
  /**
   * May be set for an anonymous author too, so the label has to be asked before the person is
   * shown or linked.
   */
  author: Person | null;
  /** The group above for which the author writes as an administrator. */
  affiliation: GroupReference | null;
  viaApp?: ViaApp | null;
  /** Of the name. */
  size: number;
  /**
   * Changes only what screen readers hear when an app is the author; a post when left out.
   */
  kind?: "post" | "comment";
  onOpenProfile?: (userId: number) => void;
  onOpenGroup?: (group: GroupReference) => void;
  /** Shows how a bot arrived at its answer. */
  onOpenTranscript?: () => void;
}

/** Who wrote a post or a comment, and in what role. */
export function AuthorLine({
  label,
  author,
  affiliation,
  viaApp,
  onOpenTranscript,
  ...props
}: AuthorLineProps) {
  // Taken from `props` without removing it. `AuthorName` gets it in the spread as well and makes
  // no use of it.
  const { onOpenGroup } = props;
  return (
    <View style={styles.lines}>
      <View style={styles.line}>
        <AuthorName label={label} author={author} {...props} />
        {author?.isBot && !label.app && <BotMark onOpenTranscript={onOpenTranscript} />}
        {affiliation && (
          <Affiliation group={affiliation} onPress={onOpenGroup && (() => onOpenGroup(affiliation))} />
        )}
      </View>
      <ViaAppChip viaApp={viaApp} />
    </View>
  );
}

/**
 * The size and the kind have no part in the other marks on the line, which keep sizes of their
 * own.
 */
type AuthorNameProps = Pick<AuthorLineProps, "label" | "author" | "size" | "kind" | "onOpenProfile">;

function AuthorName({ label, author, size, kind = "post", onOpenProfile }: AuthorNameProps) {
  const theme = useTheme();
  const t = useT(appCardMessages);
  const { name, revealed, anon, app } = label;
  // The message itself is picked here and called with the app's name further down, only when there
  // is an app.
  const writtenBy = kind === "post" ? t.postedByApp : t.commentedByApp;
  // The text is built first because it is used both bare and inside a link. Without an app its
  // `aria-label` is undefined, so readers take the visible words. A revealed name follows in
  // lighter type: "Anonym" with "Bo" revealed reads "Anonym (Bo)".
  const text = (
    <Text
      numberOfLines={1}
      maxFontSizeMultiplier={CHROME_SCALE}
      aria-label={app && writtenBy(app.name)}
      style={[styles.name, { fontSize: size, color: anon ? theme.anon : theme.text }]}
    >
      {name}
      {revealed !== null && (
        <Text style={[styles.revealed, { color: theme.subtle }]}>{` (${revealed})`}</Text>
      )}
    </Text>
  );
  // An app has no profile to open here, and a link on an anonymous name would give the person
  // away. The check for an author also lets the press handler below use `author.id` without
  // another test.
  if (app || anon || !author || !onOpenProfile) return text;
  return (
    <Pressable
      onPress={() => onOpenProfile(author.id)}
      accessibilityRole="link"
      hitSlop={6}
      style={styles.shrink}
    >
      {text}
    </Pressable>
  );
}

/**
 * The visible mark is the same in every language, so its spoken label is the translated one. The
 * help icon is a button of its own beside it, with a wider slop to make up for its 16 points.
 */
function BotMark({ onOpenTranscript }: Pick<AuthorLineProps, "onOpenTranscript">) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <>
      <Text
        maxFontSizeMultiplier={CHROME_SCALE}
        aria-label={t.writtenByBot}
        style={[styles.bot, { color: theme.primary, backgroundColor: theme.primaryMuted }]}
      >
        AI
      </Text>
      {onOpenTranscript && (
        <Pressable
          onPress={onOpenTranscript}
          hitSlop={12}
          accessibilityRole="button"
          aria-label={t.howBotAnswered}
        >
          <Ionicons name="help-circle-outline" size={16} color={theme.subtle} />
        </Pressable>
      )}
    </>
  );
}

/**
 * The group's name is cut to one line in a narrow pill, but the label for readers has it in full.
 */
function Affiliation({ group, onPress }: { group: GroupReference; onPress?: () => void }) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <Pressable
      onPress={onPress}
      hitSlop={12}
      accessibilityRole="link"
      aria-label={t.parentGroupAdmin(group.name)}
      style={[styles.pill, { backgroundColor: theme.greenBg, borderColor: theme.greenBorder }]}
    >
      <Ionicons name="checkmark" size={10} color={theme.green} />
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.pillText, { color: theme.green }]}
      >
        {group.name}
      </Text>
    </Pressable>
  );
}

/**
 * The name can shrink at three levels, the line, its link and the text itself. Each needs its
 * `flexShrink`, or a long name would push the marks out instead of being cut.
 */
const styles = StyleSheet.create({
  // Where both don't fit beside each other, the app goes below the author.
  lines: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 6,
    rowGap: 2,
    flexShrink: 1,
  },
  line: { flexDirection: "row", alignItems: "center", gap: 6, flexShrink: 1, maxWidth: "100%" },
  shrink: { flexShrink: 1 },
  name: { fontWeight: "600", flexShrink: 1 },
  revealed: { fontWeight: "400" },
  bot: {
    fontSize: 10,
    fontWeight: "600",
    paddingHorizontal: 5,
    paddingVertical: 1,
    borderRadius: 4,
    overflow: "hidden",
  },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    maxWidth: 160,
    // The name gives way first.
    flexShrink: 0.2,
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 9,
    borderWidth: StyleSheet.hairlineWidth,
  },
  pillText: { fontSize: 10, fontWeight: "500", flexShrink: 1 },
});
