/*
 * A whole screen that stands in for an event the viewer can't open: a card saying which groups
 * give access, over a blurred sketch of an event page. The sketch is drawn from fixed shapes, so
 * nothing of the real event reaches it. The number of groups picks the card's wording and
 * controls, a single group getting a direct join action and several getting a row each. A join is
 * passed up through onJoined, and the parent decides what to show next.
 */
import { BlurTargetView, BlurView } from "expo-blur";
import { useRef, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import type { GroupReference } from "@/groups/records";
import { useColourScheme } from "@/platform/colourScheme";
import { useShell } from "@/shell/useShell";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import { GroupRow } from "./GroupRow";
import { JoinAction } from "./JoinAction";
import { PageSkeleton } from "./PageSkeleton";

interface Props {
  groups: readonly GroupReference[];
  /**
   * Passed down unchanged to the join action or to each group's row; this screen doesn't change by
   * itself after a join.
   */
  onJoined: () => void;
}

/** In place of an event that only members of its groups may see: the way to become one. */
export function MembersOnly({ groups, onJoined }: Props) {
  const theme = useTheme();
  // Added to the bottom padding, so that the end of a long list can be scrolled clear of the dock.
  const { dockSpace } = useShell();
  return (
    <View style={[styles.screen, { backgroundColor: theme.ground }]}>
      <Behind />
      <ScrollView contentContainerStyle={[styles.column, { paddingBottom: dockSpace + 12 }]}>
        <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
          <Ionicons name="lock-closed-outline" size={28} color={theme.muted} />
          <HowToJoin groups={groups} onJoined={onJoined} />
        </View>
      </ScrollView>
    </View>
  );
}

function HowToJoin({ groups, onJoined }: Props) {
  const theme = useTheme();
  const { openPath } = useShell();
  const t = useT(eventMessages);
  // With one group, only is that group and others is empty. With three, others holds two, and the
  // list below is used instead. With none, only is undefined, which the condition has to test
  // before it may read a name or slug.
  const [only, ...others] = groups;
  if (only && others.length === 0) {
    const open = () => openPath(groupAddress(only.slug));
    return (
      <>
        <Title>{t.membersOnlyOne(only.name)}</Title>
        <Text style={[styles.text, { color: theme.muted }]}>
          {t.membersOnlyBodyOneBefore}
          <Text accessibilityRole="link" onPress={open} style={[styles.link, { color: theme.text }]}>
            {only.name}
          </Text>
          {t.membersOnlyBodyOneAfter}
        </Text>
        <JoinAction slug={only.slug} onOpenPath={openPath} onJoined={onJoined} />
      </>
    );
  }
  // Reached with two or more groups, and also with none, where the heading and text stand without
  // rows.
  return (
    <>
      <Title>{t.membersOnlyMany}</Title>
      <Text style={[styles.text, { color: theme.muted }]}>{t.membersOnlyBodyMany}</Text>
      {groups.map((group) => (
        <GroupRow key={group.id} group={group} onOpenPath={openPath} onJoined={onJoined} />
      ))}
    </>
  );
}

function Title({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
      {children}
    </Text>
  );
}

/** An event's page that nobody can read. */
function Behind() {
  const dark = useColourScheme() === "dark";
  // Ties the two layers together: the target view holds the skeleton, and the blur view takes this
  // ref to know what to blur. Both fill the same box, so the blur covers the sketch entirely.
  const page = useRef<View>(null);
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.behind}>
      <BlurTargetView ref={page} style={StyleSheet.absoluteFill}>
        <PageSkeleton />
      </BlurTargetView>
      <BlurView
        blurTarget={page}
        blurMethod="dimezisBlurViewSdk31Plus"
        intensity={dark ? 35 : 45}
        tint={dark ? "dark" : "light"}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

/**
 * The backdrop takes no touches, and the card's maxWidth with the column's centring keeps it
 * narrow on a wide screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  behind: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  column: { paddingTop: 40, paddingHorizontal: 16, alignItems: "center" },
  card: {
    width: "100%",
    maxWidth: 480,
    gap: 12,
    padding: 20,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  title: { fontSize: 18, fontWeight: "700" },
  text: { fontSize: 15, lineHeight: 22, fontWeight: "400" },
  link: { fontWeight: "700", textDecorationLine: "underline" },
});
