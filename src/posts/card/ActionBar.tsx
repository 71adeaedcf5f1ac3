/*
 * Lays out three equal parts under a post, for reacting, commenting and sharing. Whether there is
 * room for words is worked out once for the whole bar, so the labels show or go together and the
 * icons remain. What the viewer may not do stays visible, and trying it brings an alert that says
 * so.
 */
import type { ReactElement, ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { LikeButton } from "@/emoji/reactions/LikeButton";
import type { ReactionSummary } from "@/emoji/records";
import { showAlert } from "@/platform/alert";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { CommentIcon } from "@/ui/icons/CommentIcon";
import { ShareIcon } from "@/ui/icons/ShareIcon";
import { SmilePlusIcon } from "@/ui/icons/SmilePlusIcon";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { useLook } from "@/ui/look";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

interface ActionBarProps {
  post: Post;
  reactions: ReactionSummary;
  onReact: (emoji: string, url: string | null) => void;
  onComment: () => void;
  onShare: () => void;
  /** The bar stands in a card that keeps a distance from the screen's edges. */
  inset: boolean;
  /** A line parts the bar from what is above it. */
  ruled: boolean;
}

/** What one can do with a post: react, comment, share. */
export function ActionBar({ post, reactions, onReact, onComment, onShare, inset, ruled }: ActionBarProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  // Either passes a text through or turns it into null, by which `BarButton` leaves the label out.
  // The hook runs on each render, before the choice, as hooks must.
  const label = useLabelFits(inset) ? (text: string) => text : () => null;
  const icon = { size: 19, color: theme.muted };
  return (
    <View style={[styles.bar, ruled && [styles.ruled, { borderColor: theme.border }]]}>
      <LikeButton
        summary={reactions}
        group={post.group}
        onPick={onReact}
        disabled={!post.can.react}
        onBlocked={() => showAlert(t.cannotReact)}
        style={styles.third}
      >
        <BarButton icon={<SmilePlusIcon {...icon} />} label={label(t.react)} />
      </LikeButton>
      <BarPress
        label={t.comment}
        onPress={() => (post.can.comment ? onComment() : showAlert(t.cannotComment))}
      >
        <BarButton icon={<CommentIcon {...icon} />} label={label(t.comment)} />
      </BarPress>
      <BarPress label={t.sharePost} onPress={onShare}>
        <BarButton icon={<ShareIcon {...icon} />} label={label(t.share)} />
      </BarPress>
    </View>
  );
}

/** What stands in a third of a bar under a card. */
function BarButton({ icon, label }: { icon: ReactElement; label: string | null }) {
  // The icon and label take no presses themselves; the part around them does. A label that is
  // still too long is cut to one line.
  const theme = useTheme();
  return (
    <View style={styles.button}>
      {icon}
      {label !== null && (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.label, { color: theme.muted }]}
        >
          {label}
        </Text>
      )}
    </View>
  );
}

/**
 * The label is needed apart from the visible one: on a narrow window only the icon is drawn, and
 * readers would have no name for the button.
 */
function BarPress({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) {
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={label}
      style={({ pressed }) => [styles.third, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

/** The room that the longest label takes with its icon, at the usual text size. */
const LABELLED = 120;

/**
 * Compares the room for one label with a third of the bar. At a scale of 1 the bar needs an inner
 * width of 360; at 1.2 a label takes 144, so it needs 432.
 */
function useLabelFits(inset: boolean): boolean {
  // The width and the text scale come from different hooks, as `useWindowSize` gives no scale.
  const { width } = useWindowSize();
  const { fontScale } = useWindowDimensions();
  // Capped like the labels themselves, which stop growing at `CHROME_SCALE`. Without the cap,
  // large text settings would drop labels that still fit.
  const scale = Math.min(fontScale * useLook().scale, CHROME_SCALE);
  // Both distances count twice, for left and right. The bar's own margin is there in any case, the
  // card's only when it is inset.
  const inner = width - 2 * (inset ? CARD_INSET : 0) - 2 * GUTTER;
  return LABELLED * scale <= inner / 3;
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", marginHorizontal: GUTTER },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  third: { flex: 1 },
  pressed: { opacity: 0.6 },
  button: { minHeight: 44, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 6 },
  label: { fontSize: 14, fontWeight: "500", flexShrink: 1 },
});
