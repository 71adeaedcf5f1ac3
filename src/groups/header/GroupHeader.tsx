import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { AdminPill } from "@/admin/AdminPill";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { DISPLAY } from "@/ui/typography";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import { groupsMessages } from "../groupsMessages";
import { ancestorsOf, groupPath, nearestAncestor, spokenPath } from "../hierarchy";
import type { Group } from "../records";
import { GroupCoverFallback } from "../tile/GroupCoverFallback";
import { FacePile } from "./FacePile";
import { GroupActions } from "./GroupActions";
import { MOST_SCALED } from "./measures";

interface Props {
  group: Group;
  /** What the route calls the group: its slug, or its id. */
  routeRef: string;
  /** Missing where the page has no list of members. */
  onOpenMembers?: () => void;
  /** Goes back to the directory, when the group was opened from there. */
  onBackToList?: () => void;
}

/** Tells what a group is, where it stands, and what the viewer can do with it. */
export function GroupHeader({ group, routeRef, onOpenMembers, onBackToList }: Props) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const locale = useLocale();
  const { openPath } = useShell();
  const { slug, name, privacyLevel, memberCount, can } = group;
  return (
    <View style={styles.header}>
      <UpLink group={group} onBackToList={onBackToList} />
      <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
        <Cover group={group} />
        <View style={styles.content}>
          <View style={styles.nameRow}>
            <Text accessibilityRole="header" style={[styles.name, { color: theme.text }]}>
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

/** Back to the directory, or up to the group above. */
function UpLink({ group, onBackToList }: Pick<Props, "group" | "onBackToList">) {
  const theme = useTheme();
  const { openPath } = useShell();
  const { explore } = useT(groupsMessages);
  const { parentGroup } = useT(groupMessages);
  const { backTo } = useT(commonMessages);
  const above = nearestAncestor(group);
  if (!onBackToList && !above) return <View style={styles.noLink} />;

  const link = onBackToList
    ? { label: explore, spoken: explore, onPress: onBackToList }
    : {
        label: groupPath(group),
        spoken: above?.name ?? "",
        hint: ancestorsOf(group).length > 1 ? parentGroup(spokenPath(group)) : undefined,
        onPress: () => above && openPath(groupAddress(above.slug)),
      };
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={backTo(link.spoken)}
      accessibilityHint={link.hint}
      onPress={link.onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <Ionicons name="chevron-back" size={18} color={theme.primary} />
      <Text
        numberOfLines={1}
        // The nearest group is the last one.
        ellipsizeMode="head"
        maxFontSizeMultiplier={MOST_SCALED}
        style={[styles.linkText, { color: theme.primary }]}
      >
        {link.label}
      </Text>
    </Pressable>
  );
}

function Cover({ group: { id, name, coverImageUrl } }: Pick<Props, "group">) {
  const theme = useTheme();
  const address = mediaUrl(coverImageUrl);
  if (!address) return <GroupCoverFallback id={id} name={name} letters={false} style={styles.cover} />;
  return (
    <View aria-hidden style={[styles.cover, { backgroundColor: theme.surface2 }]}>
      <Image source={address} contentFit="cover" cachePolicy="memory-disk" style={StyleSheet.absoluteFill} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginHorizontal: CARD_INSET },
  noLink: { height: 12 },
  link: {
    minHeight: 44,
    maxWidth: "100%",
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingEnd: 12,
  },
  pressed: { opacity: 0.6 },
  linkText: { flexShrink: 1, fontSize: 15, fontWeight: "500" },
  card: { borderRadius: 16, borderWidth: StyleSheet.hairlineWidth, overflow: "hidden" },
  cover: { width: "100%", aspectRatio: 3 },
  content: { gap: 10, paddingHorizontal: GUTTER + 6, paddingTop: 12, paddingBottom: 14 },
  nameRow: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
  name: { ...DISPLAY, flexShrink: 1, fontSize: 24 },
  facts: { marginTop: -6, fontSize: 14, fontWeight: "400" },
});
