/*
 * Draws one sub-group as a pressable row: cover, name, a line of description and a line of facts.
 * The same texts are joined into one label for screen readers, and a press hands the group's slug
 * to the caller. Sizes are shared with the list around it, which starts its separator lines at
 * NAME_START.
 */
import { LinearGradient } from "expo-linear-gradient";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { audienceMessages } from "@/admin/settings/audienceMessages";
import { Pressable } from "@/platform/Pressable";
import { plainLine } from "@/richText/plainText";
import { BRAND_GRADIENT } from "@/ui/controls/brandGradient";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { GroupSummary } from "../records";
import { CoverPicture } from "../tile/CoverPicture";

/**
 * Sets both the picture's size and NAME_START. The 12 added there is the row's `gap`, and the
 * inset is its horizontal padding, so these must change together.
 */
const COVER = 48;
/** Where the names begin, within a row. */
export const NAME_START = CARD_INSET + GUTTER + COVER + 12;

interface Props {
  subGroup: GroupSummary;
  /** The name of the group above. */
  parent: string;
  /**
   * Takes the slug, so that one function can serve all rows. It should stay the same between
   * renders, or `memo` no longer spares the rows.
   */
  onOpen: (slug: string) => void;
}

export const SubGroupRow = memo(function SubGroupRow({ subGroup, parent, onOpen }: Props) {
  const { slug, name, coverImageUrl, descriptionBlocks, memberCount, audience } = subGroup;
  const theme = useTheme();
  const locale = useLocale();
  const { membersOnlyMarker } = useT(audienceMessages);
  // An empty description drops out twice: `filter(Boolean)` keeps it from leaving a stray comma in
  // the label, and the check below saves its line.
  const description = plainLine(descriptionBlocks);
  // Only "members_only" adds a marker; "open", null and a missing audience leave the member count
  // alone.
  const facts = [
    memberCountLabel(memberCount, locale),
    ...(audience === "members_only" ? [membersOnlyMarker(parent)] : []),
  ];
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={[name, description, ...facts].filter(Boolean).join(", ")}
      onPress={() => onOpen(slug)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Cover address={mediaUrl(coverImageUrl)} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
          {name}
        </Text>
        {description !== "" && (
          <Text numberOfLines={1} style={[styles.line, { color: theme.muted }]}>
            {description}
          </Text>
        )}
        <Text numberOfLines={1} style={[styles.line, { color: theme.subtle }]}>
          {facts.join(" · ")}
        </Text>
      </View>
      <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
    </Pressable>
  );
});

/**
 * Without an address the box keeps its size and corners and shows the brand's gradient, so the
 * names stay in line.
 */
function Cover({ address }: { address: string | null }) {
  if (!address) {
    return (
      <LinearGradient
        colors={BRAND_GRADIENT}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={[styles.cover, styles.faint]}
      />
    );
  }
  return <CoverPicture address={address} style={styles.cover} />;
}

/**
 * The cover and the padding come to 48 + 2 × 8 = 64, so `minHeight` decides at 68 until the texts
 * need more.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 68,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: CARD_INSET + GUTTER,
  },
  pressed: { opacity: 0.6 },
  cover: { width: COVER, height: COVER, borderRadius: 10 },
  faint: { opacity: 0.8 },
  texts: { flex: 1, gap: 1 },
  name: { fontSize: 16, fontWeight: "500" },
  line: { fontSize: 13, fontWeight: "400" },
});
