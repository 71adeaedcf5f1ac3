/*
 * Draws the upper part of a post's card: an optional chip for the broadcast's parent group, the
 * author with a line of facts, the title, the text and one link preview. `PostHead` takes `post`,
 * `detail`, `showPinned` and `onMenu` out of its props and spreads the rest into `Author` and
 * `Body`, which is how the navigation callbacks reach them. No state is kept here: whether a long
 * text is unfolded comes in as `expanded`, and a wish to change it goes out through
 * `onToggleExpanded`. `detail` stops the title from being pressed and the text from being folded,
 * and makes the text selectable.
 */
import { StyleSheet, View, type GestureResponderEvent } from "react-native";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { AuthorAvatar } from "@/posts/author/AuthorAvatar";
import { authorLabel } from "@/posts/author/authorLabel";
import { AuthorLine } from "@/posts/author/AuthorLine";
import { HiddenChip } from "@/posts/author/HiddenChip";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { Fold } from "@/posts/thread/Fold";
import { BlockBody } from "@/richText/body/BlockBody";
import { bodyLinks, previewLink } from "@/richText/bodyLinks";
import { LinkPreviewCard } from "@/richText/previews/LinkPreviewCard";
import { useSelfId } from "@/session/useSelfId";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import type { CardActions } from "./cardActions";
import { hasBody, postText, postUrl, showPostTitle } from "./postFacts";

interface PostHeadProps extends CardActions {
  post: Post;
  /** The post's own screen shows it whole. */
  detail: boolean;
  /**
   * The pin mark needs both this and the post's own `isPinned`, so a caller can leave it out for a
   * pinned post.
   */
  showPinned: boolean;
  /** Missing when the menu would be empty. */
  onMenu?: () => void;
  /**
   * Owned by the caller, so it can outlast this component; `Body` reads it and never changes it.
   */
  expanded: boolean;
  onToggleExpanded: () => void;
  onPressBody: (event: GestureResponderEvent) => void;
  /**
   * Runs when the text is held for 400 ms; without it a hold has no handler.
   */
  onHoldBody?: () => void;
}

/** Who wrote a post, when and where, and what it says. */
export function PostHead({ post, detail, showPinned, onMenu, ...props }: PostHeadProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { broadcast, title } = post;
  // The URL that the post records as dismissed goes in with the links of the text. A null result
  // draws no preview card.
  const preview = previewLink(bodyLinks(post), post.dismissedLinkPreviewUrl);
  // Serves the title, and passes no options. A press on the text takes another way, `onPressBody`,
  // which also receives the touch event.
  const open = () => props.onOpenPost(post);
  return (
    <View style={styles.head}>
      {broadcast?.parent && (
        <BroadcastChip group={broadcast.parent} onPress={() => props.onOpenGroup(broadcast.parent)} />
      )}
      <View style={styles.top}>
        <Author post={post} showPinned={showPinned} {...props} />
        {onMenu && (
          <Pressable
            onPress={onMenu}
            hitSlop={{ top: 10, bottom: 10, left: 6, right: 6 }}
            accessibilityRole="button"
            aria-label={t.postActions}
            style={({ pressed }) => [styles.menu, pressed && styles.pressed]}
          >
            <Ionicons name="ellipsis-vertical" size={18} color={theme.muted} />
          </Pressable>
        )}
      </View>
      {showPostTitle(post) && (
        <Text
          accessibilityRole="header"
          onPress={detail ? undefined : open}
          style={[styles.title, { color: theme.text }]}
        >
          {title}
        </Text>
      )}
      {hasBody(post) && <Body post={post} detail={detail} {...props} />}
      {preview !== null && <LinkPreviewCard url={preview} onOpenPath={props.onOpenPath} />}
    </View>
  );
}

/**
 * Has the role of a link because it leads to another screen. It asks for a group that exists:
 * `PostHead` draws it only when the broadcast has a parent.
 */
function BroadcastChip({ group, onPress }: { group: GroupReference; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <Pressable
      onPress={onPress}
      hitSlop={{ top: 10, bottom: 10 }}
      accessibilityRole="link"
      style={[styles.broadcast, { backgroundColor: theme.greenBg, borderColor: theme.greenBorder }]}
    >
      <Ionicons name="megaphone-outline" size={12} color={theme.green} />
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.broadcastText, { color: theme.green }]}>
        {t.fromGroup(group.name)}
      </Text>
    </Pressable>
  );
}

/**
 * Holds the whole of `CardActions`, though `Author` uses three of the callbacks, so that
 * `PostHead` can spread its remaining props without sorting them.
 */
type AuthorProps = CardActions & Pick<PostHeadProps, "post" | "showPinned">;

/**
 * The label is worked out once and given to both the avatar and the name line, so the two agree on
 * who is shown. The avatar can be pressed only when there is an author and the label is not
 * anonymous; otherwise it gets no handler, and the profile is not reachable through it.
 */
function Author({ post, showPinned, onOpenProfile, onOpenGroup, onOpenWeb }: AuthorProps) {
  const locale = useLocale();
  const label = authorLabel(post, useSelfId(), locale);
  const { author } = post;
  const openPage = () => {
    // `onOpenWeb` takes a path, so the origin and the fragment are dropped: a URL that ends in
    // `/a/b?c=1#d` is opened as `/a/b?c=1`.
    const { pathname, search } = new URL(postUrl(post));
    onOpenWeb(pathname + search);
  };
  return (
    <View style={styles.author}>
      <AuthorAvatar
        label={label}
        user={author}
        size={40}
        onPress={author && !label.anon ? () => onOpenProfile(author.id) : undefined}
      />
      <View style={styles.names}>
        <AuthorLine
          label={label}
          author={author}
          affiliation={post.authorAffiliation}
          viaApp={post.viaApp}
          size={15}
          onOpenProfile={onOpenProfile}
          onOpenGroup={onOpenGroup}
          onOpenTranscript={openPage}
        />
        <Meta post={post} showPinned={showPinned} />
      </View>
    </View>
  );
}

/**
 * The age comes first and the marks follow in a fixed order, wrapping to a new row when they run
 * out of width. The edited mark depends on `editedAt` being anything but null, not on a comparison
 * with `createdAt`.
 */
function Meta({ post, showPinned }: Pick<PostHeadProps, "post" | "showPinned">) {
  const theme = useTheme();
  const t = useT(postMessages);
  const age = useTimeLabel(post.createdAt, timeAgo);
  return (
    <View style={styles.meta}>
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.metaText, { color: theme.muted }]}>
        {age}
      </Text>
      {post.editedAt !== null && (
        <Text
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.metaText, styles.edited, { color: theme.muted }]}
        >
          {t.edited}
        </Text>
      )}
      {post.isHidden && <HiddenChip />}
      {post.isPublic && (
        <Mark icon="globe-outline" label={t.publicBadge} spoken={`${t.publicBadge}: ${t.publicBadgeHint}`} />
      )}
      {showPinned && post.isPinned && <Mark icon="pin-outline" label={t.pinned} />}
    </View>
  );
}

/**
 * `accessible` joins the icon and the word into one element for a screen reader. `spoken` falls
 * back to the visible label; the public mark passes a longer text, with its hint after the label.
 */
function Mark({ icon, label, spoken = label }: { icon: IoniconName; label: string; spoken?: string }) {
  const theme = useTheme();
  return (
    <View accessible aria-label={spoken} style={styles.mark}>
      <Ionicons name={icon} size={12} color={theme.muted} />
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.metaText, { color: theme.muted }]}>
        {label}
      </Text>
    </View>
  );
}

/**
 * With these two props left out, what remains in `...open` below is exactly the `CardActions`
 * callbacks, which go to `BlockBody` as `links`. A new prop in `PostHeadProps` has to be left out
 * here or destructured in `Body`, or it ends up among the links.
 */
type BodyProps = CardActions & Omit<PostHeadProps, "showPinned" | "onMenu">;

function Body({ post, detail, expanded, onToggleExpanded, onPressBody, onHoldBody, ...open }: BodyProps) {
  const theme = useTheme();
  // The comparison is strict: a text of 800 units stays whole and one of 801 folds. On the post's
  // own screen nothing folds, however long it is.
  const isLong = !detail && postText(post).length > LONG_TEXT;
  return (
    <Fold
      long={isLong}
      lines={FOLDED_LINES}
      expanded={expanded}
      onToggle={onToggleExpanded}
      fadeTo={detail ? theme.bg : theme.card}
    >
      <Pressable onPress={onPressBody} onLongPress={onHoldBody} delayLongPress={400} accessible={!detail}>
        <BlockBody
          blocks={post.bodyBlocks}
          fallback={(post.excerpt ?? "").trim()}
          links={open}
          selectable={detail}
          lines={isLong && !expanded ? FOLDED_LINES : undefined}
        />
      </Pressable>
    </Fold>
  );
}

/** In UTF-16 units, of the plain text. */
const LONG_TEXT = 800;
/**
 * Given to `Fold` and, while the text is folded, to `BlockBody` as its line limit; sharing one
 * number keeps the two in step. An unfolded or short text gets no limit at all.
 */
const FOLDED_LINES = 12;

/**
 * The menu button measures 32 by 22, and its `hitSlop` widens the touch area to 44 by 42 without
 * moving its neighbours. `author` and `names` have `flex: 1`, so they take the width that the
 * button leaves.
 */
const styles = StyleSheet.create({
  head: { paddingHorizontal: GUTTER, paddingTop: 10, paddingBottom: 8, gap: 8 },
  top: { flexDirection: "row", alignItems: "flex-start" },
  menu: { width: 32, height: 22, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
  title: { fontSize: 16, fontWeight: "600" },
  broadcast: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    maxWidth: "100%",
    gap: 5,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
  },
  broadcastText: { fontSize: 12, fontWeight: "500", flexShrink: 1 },
  author: { flex: 1, flexDirection: "row", alignItems: "center", gap: 10 },
  names: { flex: 1, gap: 1 },
  meta: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8, rowGap: 2 },
  metaText: { fontSize: 12, fontWeight: "400" },
  edited: { fontStyle: "italic" },
  mark: { flexDirection: "row", alignItems: "center", gap: 3 },
});
