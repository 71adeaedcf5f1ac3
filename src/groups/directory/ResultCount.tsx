import { StyleSheet } from "react-native";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { formatCount } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages } from "../groupsMessages";
import { useGroupCount } from "../queries";

/** How much the user's text size may enlarge it. */
export const COUNT_SCALE = 1.3;

/** Holds the line while the number isn't known. */
const NOTHING = "\u00a0";

interface Props {
  text: string;
  publicOnly: boolean;
  /** Tells also how many of the groups can't be on the map. */
  withUnplaced: boolean;
}

/** How many groups a search finds. */
export function ResultCount({ text, publicOnly, withUnplaced }: Props) {
  const t = useT(groupsMessages);
  const locale = useLocale();
  const { data: count } = useGroupCount(text, publicOnly);
  const total = count ? t.groupCount(count.total, formatCount(count.total, locale)) : NOTHING;
  return (
    // The height is that of two lines where a second one may come and go.
    <LiveRegion style={[styles.block, withUnplaced && styles.twoLines]}>
      <Line text={total} />
      {withUnplaced && count && count.unplaced > 0 && (
        <Line text={t.withoutLocation(formatCount(count.unplaced, locale))} />
      )}
    </LiveRegion>
  );
}

function Line({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <Text
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.6}
      maxFontSizeMultiplier={COUNT_SCALE}
      style={[styles.line, { color: theme.muted }]}
    >
      {text}
    </Text>
  );
}

const LINE = 18;

const styles = StyleSheet.create({
  block: { justifyContent: "center", minHeight: LINE },
  twoLines: { minHeight: 2 * LINE },
  line: { fontSize: 13, fontWeight: "400", textAlign: "right" },
});
