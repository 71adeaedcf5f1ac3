/*
 * Decides which ways lead off a group's page: a link to the explore page, a back button, a link to
 * the nearest group above, or the last two side by side. `WayOut` chooses from `back` and the
 * group's ancestors, `UpLink` works out the words and the destination for a group above, and
 * `WayLink` draws both kinds of link.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { HeaderBack } from "@/ui/headers/HeaderBack";
import type { WayBack } from "@/ui/headers/useWayBack";
import { CARD_INSET } from "@/ui/layout";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import { groupsMessages } from "../groupsMessages";
import { ancestorsOf, groupPath, nearestAncestor, spokenPath } from "../hierarchy";
import type { Group } from "../records";
import { MOST_SCALED } from "./measures";

interface Props {
  group: Group;
  back?: WayBack;
}

/** Leads back to where the group was opened, and up to the group above it. */
export function WayOut({ group, back }: Props) {
  const { explore } = useT(groupsMessages);
  // The last ancestor listed, which needn't be the direct parent: if a group at depth 3 lists only
  // one at depth 1, the link leads to that one.
  const above = nearestAncestor(group);
  // This case comes first and stands alone, so a sub-group opened from there shows no link
  // upwards.
  if (back?.from === "udforsk") {
    return <WayLink icon="chevron-back" label={explore} to={explore} onPress={back.go} />;
  }
  // With nowhere to lead, a strip 12 high replaces the row, which is at least 44.
  if (!back && !above) return <View style={styles.none} />;
  return (
    <View style={styles.row}>
      {back && (
        <View style={styles.back}>
          <HeaderBack onPress={back.go} />
        </View>
      )}
      {/* Beside the way back, its chevron would pass for that. */}
      {above && (
        <UpLink group={group} slug={above.slug} to={above.name} icon={back ? "arrow-up" : "chevron-back"} />
      )}
    </View>
  );
}

interface UpLinkProps {
  group: Group;
  /** Those of the group right above. */
  slug: string;
  to: string;
  icon: IoniconName;
}

/**
 * The text shows the whole path but the press opens only its last group: "Top › Middle" leads to
 * Middle. With a single ancestor the path is just the name already spoken through `to`, so the
 * hint is left out.
 */
function UpLink({ group, slug, ...link }: UpLinkProps) {
  const { openPath } = useShell();
  const { parentGroup } = useT(groupMessages);
  return (
    <WayLink
      {...link}
      label={groupPath(group)}
      hint={ancestorsOf(group).length > 1 ? parentGroup(spokenPath(group)) : undefined}
      onPress={() => openPath(groupAddress(slug))}
    />
  );
}

interface WayLinkProps {
  icon: IoniconName;
  label: string;
  /** Spoken. */
  to: string;
  hint?: string;
  onPress: () => void;
}

/**
 * `aria-label` replaces the visible text for screen readers, so they say `to` even when a long
 * path is cut short on screen.
 */
function WayLink({ icon, label, to, hint, onPress }: WayLinkProps) {
  const theme = useTheme();
  const { backTo } = useT(commonMessages);
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={backTo(to)}
      accessibilityHint={hint}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <Ionicons name={icon} size={18} color={theme.primary} />
      <Text
        numberOfLines={1}
        // The nearest group is the last one.
        ellipsizeMode="head"
        maxFontSizeMultiplier={MOST_SCALED}
        style={[styles.label, { color: theme.primary }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  none: { height: 12 },
  row: { flexDirection: "row", alignItems: "center", minHeight: 44 },
  // Where the other headers have it.
  back: { marginStart: 16 - CARD_INSET },
  link: {
    minHeight: 44,
    flexShrink: 1,
    maxWidth: "100%",
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingEnd: 12,
  },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 15, fontWeight: "500" },
});
