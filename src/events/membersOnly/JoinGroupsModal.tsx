/*
 * A fading dialog over a dimmed screen lists groups, one row each, through which the viewer can
 * join a group or open its page. The dialog holds no state of its own: the parent decides through
 * open, and the backdrop, the cross and the system's back request all just call onClose. A row's
 * outcome passes through here on its way up, so that the dialog is told to close before anything
 * else happens.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { useClosesWithPage } from "@/ui/floating/useClosesWithPage";
import { Ionicons } from "@/ui/icons/Ionicons";
import { AppModal } from "@/ui/sheets/AppModal";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import { GroupRow } from "./GroupRow";

interface Props {
  open: boolean;
  onClose: () => void;
  groups: readonly GroupReference[];
  /**
   * Called once a row reports a join, right after onClose.
   */
  onJoined: () => void;
}

/** The groups that an event belongs to: who joins one can answer the event. */
export function JoinGroupsModal({ open, onClose, groups, onJoined }: Props) {
  const theme = useTheme();
  const { openPath } = useShell();
  const t = useT(eventMessages);
  const { close } = useT(commonMessages);
  // Runs while the dialog is closed too, because a hook can't stand behind a condition; open is
  // handed over instead.
  useClosesWithPage(open, onClose);
  return (
    <AppModal
      visible={open}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <View style={styles.screen}>
        <Pressable
          onPress={onClose}
          accessibilityRole="button"
          aria-label={close}
          style={[StyleSheet.absoluteFill, { backgroundColor: theme.scrim }]}
        />
        <ScrollView
          style={[styles.card, { backgroundColor: theme.card }]}
          contentContainerStyle={styles.content}
          alwaysBounceVertical={false}
        >
          <View style={styles.head}>
            <Ionicons name="person-add-outline" size={20} color={theme.primary} />
            <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
              {t.joinToRsvp}
            </Text>
            <Pressable onPress={onClose} hitSlop={12} accessibilityRole="button" aria-label={close}>
              <Ionicons name="close" size={22} color={theme.muted} />
            </Pressable>
          </View>
          <Text style={[styles.text, { color: theme.muted }]}>
            {groups.length === 1 ? t.joinToRsvpBodyOne : t.joinToRsvpBodyMany}
          </Text>
          {groups.map((group) => (
            <GroupRow
              key={group.id}
              group={group}
              onOpenPath={(path) => {
                // The modal lies above the app's pages, so a page opened while it stayed up would
                // come in underneath it.
                onClose();
                openPath(path);
              }}
              onJoined={() => {
                // Closing comes first, so whatever the parent does on a join, such as fetching the
                // event again, doesn't wait behind an open dialog.
                onClose();
                onJoined();
              }}
            />
          ))}
        </ScrollView>
      </View>
    </AppModal>
  );
}

/**
 * A ScrollView grows by default, so flexGrow 0 lets a card with few groups be only as tall as its
 * content.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: "center", alignItems: "center", padding: 20 },
  card: { width: "100%", maxWidth: 440, flexGrow: 0, borderRadius: 16 },
  content: { padding: 16, gap: 10 },
  head: { flexDirection: "row", alignItems: "center", gap: 10 },
  title: { flex: 1, fontSize: 17, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
