/*
 * Draws one pending invitation as a row that offers the same actions in several ways.
 * `useInviteActions` supplies them together with `isBusy`, and the row only connects them to the
 * tap, the swipe, the menu and the actions of a screen reader. Copying belongs to the tap and the
 * menu, while sending again and deleting are reached by swipe, menu and screen reader.
 */
import { memo } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { GroupInvite } from "@/admin/records";
import { fullName } from "@/messages/names";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { SwipeRow } from "@/ui/swipe/SwipeRow";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatShortDate } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { inviteMessages } from "./inviteMessages";
import { useInviteActions } from "./useInviteActions";

interface Props {
  slug: string;
  /**
   * `memo` compares props by reference: the row is drawn again when the list hands it another
   * object, and a change made inside the same object would go unseen.
   */
  invite: GroupInvite;
}

/** An invitation that waits for its answer. A tap copies its link; a swipe or the menu sends it again or deletes it. */
export const PendingInvite = memo(function PendingInvite({ slug, invite }: Props) {
  const theme = useTheme();
  const t = useT(inviteMessages);
  const common = useT(commonMessages);
  const locale = useLocale();
  const showActions = useActionSheet();
  // The person's full name if the invitation belongs to a user, else the e-mail address, else a
  // general wording. The result is never missing, which the menu's title, the spoken labels and
  // `useInviteActions` rely on.
  const name = invite.user ? fullName(invite.user, locale) : (invite.email ?? t.theInvitation);
  const date = formatShortDate(invite.createdAt, locale);
  const { isBusy, copy, resend, askToDelete } = useInviteActions(slug, invite.id, name);

  // Shared by the swipe, the menu and the screen reader's actions, so that their wording can't
  // drift apart. `as const` keeps the icon's exact name as its type instead of any string.
  const resendIt = { label: t.resend, icon: "refresh-outline" as const, run: resend };
  const deleteIt = { label: common.delete, icon: "trash-outline" as const, run: askToDelete };
  // The menu is also the way to these actions for those who don't discover the swipe.
  const openMenu = () =>
    showActions(name, [
      { text: t.copyLink, icon: "copy-outline", onPress: copy },
      { text: resendIt.label, icon: resendIt.icon, onPress: resend },
      { text: deleteIt.label, icon: deleteIt.icon, onPress: askToDelete, destructive: true },
    ]);
  // `isAside` is called at the moment of the press, not while drawing, so a tap on a row that has
  // been swiped aside doesn't copy. The handler for accessibility actions treats every name but
  // "resend" as a deletion: a third action needs a branch of its own there, or it would ask to
  // delete.
  return (
    <SwipeRow left={{ ...resendIt, color: theme.primary }} right={{ ...deleteIt, color: theme.danger }}>
      {(isAside) => (
        <View style={[styles.row, { backgroundColor: theme.card }]}>
          <Pressable
            accessibilityRole="button"
            aria-label={t.sentA11y(name, date)}
            accessibilityHint={t.copiesInviteLink}
            aria-busy={isBusy}
            accessibilityActions={[
              { name: "resend", label: resendIt.label },
              { name: "delete", label: deleteIt.label },
            ]}
            onAccessibilityAction={({ nativeEvent }) =>
              nativeEvent.actionName === "resend" ? resend() : askToDelete()
            }
            onPress={() => !isAside() && copy()}
            style={({ pressed }) => [styles.invite, pressed && { backgroundColor: theme.surface2 }]}
          >
            <View style={styles.texts}>
              <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
                {name}
              </Text>
              <Text style={[styles.date, { color: theme.muted }]}>{t.sentOn(date)}</Text>
            </View>
            {isBusy ? (
              <ActivityIndicator color={theme.primary} aria-hidden />
            ) : (
              <Text style={[styles.copy, { color: theme.primary }]}>{t.copyLink}</Text>
            )}
          </Pressable>
          <Pressable
            accessibilityRole="button"
            aria-label={`${common.moreActions}: ${name}`}
            onPress={openMenu}
            style={({ pressed }) => [styles.more, pressed && styles.pressed]}
          >
            <Ionicons name="ellipsis-horizontal" size={20} color={theme.muted} />
          </Pressable>
        </View>
      )}
    </SwipeRow>
  );
});

/**
 * The texts start from a width of 150 and the copy label wraps below them when it doesn't fit
 * beside. In a row 320 wide, the menu button takes 44 + 4 and the padding 16, which leaves 256;
 * less 150 and the gap of 12, a label of up to 94 stays on the first line. Larger system fonts
 * therefore make the row taller instead of cutting the label, which is why 60 is a minimum height
 * and not a fixed one.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  invite: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 12,
    minHeight: 60,
    paddingStart: 16,
    paddingVertical: 8,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
  name: { fontSize: 16, fontWeight: "400" },
  date: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  copy: { fontSize: 15, fontWeight: "500" },
  more: { width: 44, height: 44, marginEnd: 4, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
