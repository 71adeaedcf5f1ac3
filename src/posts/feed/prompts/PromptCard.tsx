/*
 * Holds the frame and the rows that the feed's prompts share. `PromptCard` draws the title, the
 * text and the close button, and puts its children below them; `PromptStep` is a row meant for
 * those children. Neither keeps state: closing and pressing go straight to the callbacks they were
 * given.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { feedPromptMessages } from "./feedPromptMessages";

interface PromptCardProps {
  title: string;
  text: string;
  onDismiss: () => void;
  children: ReactNode;
}

/** A card that asks something of the user, who may close it for good. */
export function PromptCard({ title, text, onDismiss, children }: PromptCardProps) {
  const theme = useTheme();
  // Spoken for the close button, which shows no text.
  const { hide } = useT(feedPromptMessages);
  return (
    <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        <Pressable
          accessibilityRole="button"
          aria-label={hide}
          hitSlop={8}
          onPress={onDismiss}
          style={styles.close}
        >
          <Ionicons name="close" size={20} color={theme.muted} />
        </Pressable>
      </View>
      <Text style={[styles.text, { color: theme.muted }]}>{text}</Text>
      {children}
    </View>
  );
}

interface PromptStepProps {
  icon: IoniconName;
  label: string;
  hint: string;
  /** Where the step leads; without it, the row only tells. */
  onPress?: () => void;
}

/**
 * With `onPress` the row is a link with a chevron; without it, the same content stands in a plain
 * view that can't be pressed. `ProfileNudge` uses the plain form, `WelcomeCard` the link.
 */
export function PromptStep({ icon, label, hint, onPress }: PromptStepProps) {
  const theme = useTheme();
  // Built once for both forms, so that they can't drift apart.
  const content = (
    <>
      <View style={[styles.icon, { backgroundColor: theme.primaryMuted }]}>
        <Ionicons name={icon} size={20} color={theme.primary} />
      </View>
      <View style={styles.texts}>
        <Text style={[styles.label, { color: theme.text }]}>{label}</Text>
        <Text style={[styles.hint, { color: theme.muted }]}>{hint}</Text>
      </View>
    </>
  );
  // `accessible` joins the icon and both texts into one stop for a screen reader, which then needs
  // the label and hint in one string: "Name" and "Add it" are read as "Name. Add it".
  if (!onPress) {
    return (
      <View accessible aria-label={`${label}. ${hint}`} style={styles.step}>
        {content}
      </View>
    );
  }
  // Here the hint has a property of its own, so the label stands alone. While the row isn't
  // pressed, the style list holds `false`, which React Native skips.
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={label}
      accessibilityHint={hint}
      onPress={onPress}
      style={({ pressed }) => [styles.step, pressed && { backgroundColor: theme.surface }]}
    >
      {content}
      <Ionicons name="chevron-forward" size={18} color={theme.muted} />
    </Pressable>
  );
}

/**
 * A step reaches 8 beyond the card's padding on both sides and pads itself by the same 8: its icon
 * lines up with the title, while the pressed background is wider than the content. Its least
 * height of 56 is the icon's 40 plus 8 above and below. Change these numbers together. The close
 * button's margin of -8 likewise takes its 36 down to 20 in the layout.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    marginTop: 8,
    padding: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  head: { flexDirection: "row", alignItems: "flex-start", gap: 8 },
  title: { flex: 1, fontSize: 17, lineHeight: 22, fontWeight: "600" },
  close: { width: 36, height: 36, margin: -8, alignItems: "center", justifyContent: "center" },
  text: { marginTop: 4, marginBottom: 8, fontSize: 14, lineHeight: 20, fontWeight: "400" },
  step: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 56,
    marginHorizontal: -8,
    paddingHorizontal: 8,
    paddingVertical: 8,
    borderRadius: 12,
  },
  icon: { width: 40, height: 40, borderRadius: 20, alignItems: "center", justifyContent: "center" },
  texts: { flex: 1 },
  label: { fontSize: 15, lineHeight: 20, fontWeight: "500" },
  hint: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
});
