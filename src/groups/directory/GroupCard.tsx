/*
 * Draws one group as a card that is a single button: cover, path of the groups above it, name,
 * member count, privacy and description. The texts are worked out once and used twice, for the eye
 * and for the spoken label. The card is memoized, so it renders again for a new `group` object or
 * a new `onPress`, or when theme or language changes, but not merely because the list does.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { plainLine } from "@/richText/plainText";
import { Chip } from "@/ui/controls/Chip";
import { CARD_INSET } from "@/ui/layout";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages } from "../groupsMessages";
import { groupPath, isSubGroup, spokenPath } from "../hierarchy";
import type { GroupSummary } from "../records";
import { GroupCover } from "../tile/GroupCover";

interface Props {
  group: GroupSummary;
  /** The same function for every card. */
  onPress: (group: GroupSummary) => void;
}

/** A group in the directory. */
export const GroupCard = memo(function GroupCard({ group, onPress }: Props) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const locale = useLocale();
  const { name, privacyLevel, memberCount, descriptionBlocks, viewerMembership } = group;
  // Only an active membership counts. Any other status, or no membership, shows neither the chip
  // nor the spoken word.
  const isMember = viewerMembership?.status === "active";
  // An empty text stands for a group that isn't a sub-group. Both the label and the path above the
  // name test for it, so there is no empty box in the card.
  const above = isSubGroup(group) ? groupPath(group) : "";
  const members = memberCountLabel(memberCount, locale);
  const privacy = t.privacy(privacyLevel);
  // May be empty as well, and then its lines are left out rather than held open.
  const description = plainLine(descriptionBlocks);
  // The label replaces the texts inside the button for a screen reader, so whatever is added to
  // the card must be added to `spoken` too. Parts that don't apply are passed as false. The path
  // has a spoken form of its own, `spokenPath`, in place of the visible one.
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={spoken(
        name,
        isMember && t.member,
        above !== "" && t.subGroupOf(spokenPath(group)),
        members,
        privacy,
        description,
      )}
      onPress={() => onPress(group)}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: pressed ? theme.surface : theme.card, borderColor: theme.cardBorder },
        privacyLevel === "secret_group" && styles.secret,
      ]}
    >
      <GroupCover group={group} letters style={styles.cover} />
      <View style={styles.body}>
        {above !== "" && (
          <View style={[styles.above, { backgroundColor: theme.surface2 }]}>
            {/* What is nearest to the group stands last. */}
            <Text numberOfLines={1} ellipsizeMode="head" style={[styles.path, { color: theme.muted }]}>
              {above}
            </Text>
          </View>
        )}
        <View style={styles.heading}>
          <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
          {isMember && <Chip tone="green" label={t.member} />}
        </View>
        <Text style={[styles.text, { color: theme.muted }]}>
          {members} · {privacy}
        </Text>
        {description !== "" && (
          <Text numberOfLines={2} style={[styles.text, { color: theme.text }]}>
            {description}
          </Text>
        )}
      </View>
    </Pressable>
  );
});

/**
 * The cover takes its height from its width: at 360 wide it is 360 / 3 = 120 high. `overflow`
 * clips it to the card's round corners. `secret` dims the whole card, cover included. `flexShrink`
 * on the name lets a long one be cut instead of pushing the chip out.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: "hidden",
  },
  secret: { opacity: 0.6 },
  cover: { width: "100%", aspectRatio: 3 },
  body: { gap: 3, padding: 12 },
  above: {
    alignSelf: "flex-start",
    maxWidth: "100%",
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
  },
  path: { fontSize: 12, fontWeight: "500" },
  heading: { flexDirection: "row", alignItems: "center", gap: 8 },
  name: { flexShrink: 1, fontSize: 17, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
