/*
 * Draws the card that an outside app attaches to a post: a head with logo and badge, the title,
 * optional texts and fields, and a foot with action buttons and a link. The record from the post
 * goes through `useAppCard`, which gives back the card to draw together with the state of a press:
 * the id of the action under way, and a notice with its outcome. While an action is being sent,
 * its own button shows as busy and the others are disabled. The foot is left out when there are
 * neither actions nor a link.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import type { AppCardData } from "@/posts/records";
import { openLink } from "@/richText/openLink";
import { Button } from "@/ui/controls/Button";
import { Chip, type ChipTone } from "@/ui/controls/Chip";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { appCardMessages } from "./appCardMessages";
import { AppLogo } from "./AppLogo";
import type { CardNotice } from "./pressOutcome";
import { useAppCard } from "./useAppCard";

/** By the tones and styles that apps name; they may name others. */
const TONE = new Map<string, ChipTone>([
  ["info", "primary"],
  ["success", "green"],
  ["warning", "warn"],
  ["danger", "danger"],
]);
/**
 * A style that isn't listed, such as "primary", gives undefined, which leaves the look to Button's
 * own default. A tone missing from the map above is likewise passed to Chip as undefined. An app
 * can therefore send a new name without breaking the card.
 */
const VARIANT = new Map<string, "secondary" | "destructive">([
  ["secondary", "secondary"],
  ["danger", "destructive"],
]);

/**
 * What the post supplies. Nothing about a press comes in here, as that state belongs to
 * `useAppCard`.
 */
interface AppCardProps {
  /**
   * The record as the post carries it now. It is an input to `useAppCard`, and not necessarily
   * what is drawn: after a press, the app's answer may be newer.
   */
  card: AppCardData;
  /**
   * Goes to `useAppCard` with the record, so that a press is sent for the right post.
   */
  postId: number;
  /**
   * Handed to `openLink` along with the link's address. The action buttons don't use it.
   */
  onOpenPath: (path: string) => void;
}

/** What an outside app keeps on a post, such as a booking, and what can be done with it. */
export function AppCard({ card: shown, postId, onOpenPath }: AppCardProps) {
  const t = useT(appCardMessages);
  const theme = useTheme();
  // Everything below must read this `card` and not `shown`. If the prop were drawn directly, the
  // answer to a press would be missed until the post itself was fetched again. `busy` is null when
  // nothing is being sent, and otherwise the id of one action.
  const { card, busy, notice, dismissNotice, press } = useAppCard(postId, shown);
  const { app, badge, title, subtitle, fields, body, actions, link } = card;
  // Shared by the app's name, the subtitle, the field labels and the body, so that these stay in
  // one colour.
  const muted = { color: theme.muted };
  return (
    <View
      role="group"
      aria-label={t.cardLabel(app.name)}
      style={[styles.card, { backgroundColor: theme.surface, borderColor: theme.border }]}
    >
      <View style={styles.content}>
        <View style={styles.head}>
          <AppLogo name={app.name} logoUrl={app.logoUrl} size={16} />
          <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={[styles.app, muted]}>
            {app.name}
          </Text>
          {badge && <Chip label={badge.text} tone={TONE.get(badge.tone)} />}
        </View>
        <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        {subtitle ? <Text style={[styles.text, muted]}>{subtitle}</Text> : null}
        {fields.length > 0 && (
          <View style={styles.fields}>
            {fields.map(({ label, value }) => (
              <View
                key={`${label} ${value}`}
                accessible
                aria-label={`${label}: ${value}`}
                style={styles.field}
              >
                <Text style={[styles.fieldLabel, muted]}>{label}</Text>
                <Text style={[styles.fieldValue, { color: theme.text }]}>{value}</Text>
              </View>
            ))}
          </View>
        )}
        {body ? <Text style={[styles.text, muted]}>{body}</Text> : null}
        {notice && <Notice notice={notice} onDismiss={dismissNotice} />}
      </View>
      {(actions.length > 0 || link) && (
        <View style={[styles.foot, { backgroundColor: theme.card, borderTopColor: theme.border }]}>
          {actions.map((action) => (
            <Button
              key={action.id}
              label={action.label}
              accessibilityLabel={busy === action.id ? `${action.label}, ${t.sending}` : undefined}
              variant={VARIANT.get(action.style)}
              busy={busy === action.id}
              disabled={busy !== null && busy !== action.id}
              onPress={() => press(action)}
            />
          ))}
          {link && (
            <Pressable
              onPress={() => openLink(link.url, onOpenPath)}
              accessibilityRole="link"
              aria-label={link.label}
              style={({ pressed }) => [styles.link, pressed && styles.pressed]}
            >
              <Text style={[styles.linkLabel, { color: theme.primary }]}>{link.label}</Text>
              <Ionicons name="open-outline" size={16} color={theme.primary} />
            </Pressable>
          )}
        </View>
      )}
    </View>
  );
}

/**
 * Tells the outcome of a press and stays until it is dismissed. Only the kind "error" is drawn in
 * the danger colours; any other kind gets the green ones. The text is shown as it comes, since it
 * may be the app's own words.
 */
function Notice({ notice: { kind, text }, onDismiss }: { notice: CardNotice; onDismiss: () => void }) {
  const t = useT(appCardMessages);
  const theme = useTheme();
  const failed = kind === "error";
  const color = failed ? theme.danger : theme.green;
  return (
    <View style={[styles.notice, { backgroundColor: failed ? theme.dangerBg : theme.greenBg }]}>
      <Text style={[styles.noticeText, { color }]}>{text}</Text>
      <Pressable onPress={onDismiss} accessibilityRole="button" aria-label={t.dismiss} style={styles.dismiss}>
        <Ionicons name="close" size={18} color={color} />
      </Pressable>
    </View>
  );
}

/**
 * Fields stand two to a row, each taking half the width. The space between them is padding inside
 * the field, because a column gap on top of twice 50% would exceed the row and push the second
 * field onto a new line. The link's automatic left margin moves it to the far end of the foot,
 * away from the buttons.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 12, borderWidth: 1, overflow: "hidden" },
  content: { gap: 6, padding: 12 },
  head: { flexDirection: "row", alignItems: "center", gap: 6 },
  app: { flex: 1, fontSize: 11, fontWeight: "500", letterSpacing: 0.6, textTransform: "uppercase" },
  title: { fontSize: 16, fontWeight: "600" },
  text: { fontSize: 14, fontWeight: "400" },
  fields: { flexDirection: "row", flexWrap: "wrap", rowGap: 8, marginVertical: 4 },
  field: { width: "50%", paddingRight: 8 },
  fieldLabel: { fontSize: 12, fontWeight: "400" },
  fieldValue: { fontSize: 14, fontWeight: "500" },
  notice: { flexDirection: "row", alignItems: "center", borderRadius: 8, paddingLeft: 12 },
  noticeText: { flex: 1, fontSize: 14, fontWeight: "500", paddingVertical: 8 },
  dismiss: { width: 44, minHeight: 44, alignItems: "center", justifyContent: "center" },
  foot: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  link: { flexDirection: "row", alignItems: "center", gap: 4, minHeight: 44, marginLeft: "auto" },
  linkLabel: { flexShrink: 1, fontSize: 14, fontWeight: "600" },
  pressed: { opacity: 0.6 },
});
