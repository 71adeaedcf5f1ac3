/*
 * Draws one recommended group as a row: a link to its page, and at the end what the user is to it
 * or a button to get in. The recommendation itself gives the cover, name and privacy level at
 * once, while the end waits for the full record from `useGroup`, which knows the viewer's
 * membership and rights. `Membership` then picks one outcome: member, request sent, nothing, or a
 * button. That button either calls `join` from `useJoin` or, when there are questions to answer,
 * opens the same page as the link.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Button } from "@/ui/controls/Button";
import { spoken } from "@/ui/rows/spoken";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";
import { approvalNeeded } from "../approvalNeeded";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import { useGroup } from "../queries";
import type { Group, WelcomeInfo } from "../records";
import { GroupCover } from "../tile/GroupCover";
import { useJoin } from "./useJoin";
import { welcomeMessages } from "./welcomeMessages";

/**
 * The link's basis width at text scale 1. The row wraps, so at scale 1.5 the basis is 285, and a
 * button that no longer fits beside it moves to the next line.
 */
const NAME_ROOM = 190;

type RecommendedGroup = WelcomeInfo["groups"][number];

/** A group that is recommended to a new user, with the way into it. */
export function GroupRow({ group }: { group: RecommendedGroup }) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const { openPath } = useShell();
  const { slug, name, privacyLevel } = group;
  // Undefined until the record has loaded, and the end stays empty until then. The live region is
  // mounted from the start, so the state or button arrives as a change inside it.
  const { data: record } = useGroup(slug);
  // With large text the button goes below the name.
  const flexBasis = NAME_ROOM * useTextScale();
  const openGroup = () => openPath(groupAddress(slug));
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="link"
        aria-label={spoken(name, t.privacy(privacyLevel))}
        onPress={openGroup}
        style={({ pressed }) => [styles.group, { flexBasis }, pressed && styles.pressed]}
      >
        <GroupCover group={group} style={styles.cover} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
          <Text style={[styles.privacy, { color: theme.muted }]}>{t.privacy(privacyLevel)}</Text>
        </View>
      </Pressable>
      <LiveRegion style={styles.end}>
        {record && <Membership group={record} onAsked={openGroup} />}
      </LiveRegion>
    </View>
  );
}

/** What the user is to the group, or the button that changes it. `onAsked` opens the page on which a group asks. */
function Membership({ group, onAsked }: { group: Group; onAsked: () => void }) {
  const theme = useTheme();
  const t = useT(welcomeMessages);
  const { name, applicationQuestions, viewerMembership, can } = group;
  const needsApproval = approvalNeeded(group);
  const { busy, join } = useJoin(group);

  // Undefined for someone without a membership. That, like a status other than the two below,
  // falls through to the button.
  const status = viewerMembership?.status;
  if (status === "active") return <Text style={[styles.state, { color: theme.green }]}>{t.member}</Text>;
  if (status === "pending") {
    return <Text style={[styles.state, { color: theme.warn }]}>{t.requestSent}</Text>;
  }
  // Asked only after the membership, so a member or applicant who may not join still sees where
  // they stand.
  if (!can.join) return null;
  // Questions matter only when approval is needed. With approval and no questions the button says
  // "apply" but still calls `join`, which sends the request straight from the row.
  const asks = needsApproval && applicationQuestions.length > 0;
  return (
    <Button
      size="small"
      variant={needsApproval ? "outline" : "primary"}
      label={needsApproval ? t.apply : t.join}
      accessibilityLabel={needsApproval ? t.applyTo(name) : t.joinGroup(name)}
      busy={busy}
      onPress={asks ? onAsked : () => void join()}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8, paddingEnd: 12 },
  group: {
    flexGrow: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 60,
    paddingStart: 16,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.7 },
  cover: { width: 40, height: 40, borderRadius: 8 },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "600" },
  privacy: { fontSize: 13, fontWeight: "400" },
  end: { marginStart: "auto", marginVertical: 8 },
  state: { fontSize: 14, fontWeight: "500" },
});
