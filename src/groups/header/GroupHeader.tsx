import { StyleSheet, View } from "react-native";
import { AdminPill } from "@/admin/frame/AdminPill";
import { useShell } from "@/shell/useShell";
import type { WayBack } from "@/ui/headers/useWayBack";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { DISPLAY } from "@/ui/typography";
import { useTextScale } from "@/ui/useTextScale";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";
import { GroupCover } from "../tile/GroupCover";
import { FacePile } from "./FacePile";
import { GroupActions } from "./GroupActions";
import { WayOut } from "./WayOut";

const NAME_ROOM = 130;

interface Props {
  group: Group;
  /** What the route calls the group: its slug, or its id. */
  routeRef: string;
  /** Missing where the page has no list of members. */
  onOpenMembers?: () => void;
  /** Missing where the screen has a back button of its own, or nothing to go back to. */
  back?: WayBack;
}

/** Tells what a group is, where it stands, and what the viewer can do with it. */
export function GroupHeader({ group, routeRef, onOpenMembers, back }: Props) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const locale = useLocale();
  const { openPath } = useShell();
  // With large text the pill goes below the name.
  const flexBasis = NAME_ROOM * useTextScale();
  const { slug, name, privacyLevel, memberCount, can } = group;
  return (
    <View style={styles.header}>
      <WayOut group={group} back={back} />
      <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
        <GroupCover group={group} style={styles.cover} />
        <View style={styles.content}>
          <View style={styles.nameRow}>
            <Text accessibilityRole="header" style={[styles.name, { color: theme.text, flexBasis }]}>
              {name}
            </Text>
            {can.moderate && (
              <AdminPill group={group} arrow onPress={() => openPath(groupAddress(slug, "admin"))} />
            )}
          </View>
          <Text style={[styles.facts, { color: theme.muted }]}>
            {`${t.privacy(privacyLevel)} · ${memberCountLabel(memberCount, locale)}`}
          </Text>
          <FacePile group={group} onPress={onOpenMembers} />
          <GroupActions group={group} routeRef={routeRef} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginHorizontal: CARD_INSET },
  card: { borderRadius: 16, borderWidth: StyleSheet.hairlineWidth, overflow: "hidden" },
  cover: { width: "100%", aspectRatio: 3 },
  content: { gap: 10, paddingHorizontal: GUTTER + 6, paddingTop: 12, paddingBottom: 14 },
  nameRow: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 12, rowGap: 8 },
  name: { ...DISPLAY, flexGrow: 1, flexShrink: 1, fontSize: 24 },
  facts: { marginTop: -6, fontSize: 14, fontWeight: "400" },
});
