/*
 * Shows the two ways of creating a group as a pair of radio tiles, large at first and compact once
 * a mode is chosen. The chosen mode belongs to the parent: a press on the other tile goes out
 * through `onPick`, and the tiles change when the new `mode` comes back. Only the unfolding is
 * kept here, as the mode it was done in, and `compact` is derived from the two on each render.
 * Both tiles share one press handler, which tells switching from folding by comparing the pressed
 * mode with the current one.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { Ionicons } from "@/ui/icons/Ionicons";
import { PathIcon } from "@/ui/icons/PathIcon";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";
import { Fold } from "../parts/Fold";
import { FormCard } from "../parts/FormCard";
import { START_ICON } from "../parts/icons";
import { createGroupMessages, type TextKey } from "../texts/createGroupMessages";

/** How a group is created: on one page, or step by step. */
export type Mode = "quick" | "guided";

/**
 * A window of exactly this width counts as wide. It decides only whether compact tiles show their
 * small icon.
 */
const WIDE_WINDOW = 640;

interface Props {
  /**
   * Null until the first choice; the question and the large tiles show as long as it is.
   */
  mode: Mode | null;
  onPick: (mode: Mode) => void;
  disabled: boolean;
}

/** Asks how to begin. Once that is answered it is a small switch, which can unfold again. */
export function StartCards({ mode, onPick, disabled }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  /** The mode in which the choices were unfolded again: another one folds them. */
  const [unfoldedIn, setUnfoldedIn] = useState<Mode | null>(null);
  // With `mode` "quick" and `unfoldedIn` null the tiles are compact. Unfolding stores "quick" and
  // makes them large; if `mode` then becomes "guided", the two differ and the tiles are compact
  // again, with no effect needed to reset the state.
  const compact = mode !== null && unfoldedIn !== mode;
  const press = (pressed: Mode) => {
    // Only a press on the chosen tile while compact unfolds. A second press on it stores null and
    // folds, and so does a press on the other tile.
    setUnfoldedIn(pressed === mode && compact ? mode : null);
    // The parent hears of changes only, not of presses that merely fold or unfold.
    if (pressed !== mode) onPick(pressed);
  };
  const tile = { mode, compact, disabled, onPress: press };
  return (
    <FormCard>
      <View>
        <Fold open={mode === null}>
          <View style={styles.question}>
            <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
              {t.startQuestion}
            </Text>
            <Text style={[styles.help, { color: theme.muted }]}>{t.startHelp}</Text>
          </View>
        </Fold>
        <View role="radiogroup" aria-label={t.startQuestion} style={styles.tiles}>
          <Tile
            id="quick"
            title="startQuick"
            time="startQuickTime"
            description="startQuickDescription"
            {...tile}
          />
          <Tile
            id="guided"
            title="startGuided"
            time="startGuidedTime"
            description="startGuidedDescription"
            {...tile}
          />
        </View>
      </View>
    </FormCard>
  );
}

interface TileProps {
  id: Mode;
  /**
   * Keys and not finished texts: the tile looks them up itself, and `TextKey` admits only entries
   * that are plain strings.
   */
  title: TextKey;
  time: TextKey;
  description: TextKey;
  mode: Mode | null;
  compact: boolean;
  disabled: boolean;
  onPress: (id: Mode) => void;
}

/**
 * One choice, drawn in both sizes. The large icon and the details sit in folds that close when
 * compact, while the row with the title stays.
 */
function Tile({ id, title, time, description, mode, compact, disabled, onPress }: TileProps) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  // Sets the tile's base width, 120 times the scale. At 1 the pair needs 250 with the gap of 10,
  // at 1.5 it needs 370, and in a narrower row the second tile wraps.
  const scale = useTextScale();
  const hasSmallIcon = useWindowSize().width >= WIDE_WINDOW;
  // False for both tiles while `mode` is null, so neither is checked or has a chevron.
  const chosen = id === mode;
  const colours = chosen
    ? { borderColor: theme.primary, backgroundColor: theme.primaryMuted }
    : { borderColor: theme.cardBorder, backgroundColor: theme.card };
  // Given to the chosen tile only, since a press on the other one switches the mode instead of
  // folding.
  const hint = compact ? t.startShowChoices : t.startHideChoices;
  // The spoken label follows what is visible: time and description are left out while they are
  // folded away.
  return (
    <Pressable
      onPress={() => onPress(id)}
      disabled={disabled}
      accessibilityRole="radio"
      aria-checked={chosen}
      aria-label={compact ? t[title] : `${t[title]}, ${t[time]}. ${t[description]}`}
      accessibilityHint={chosen ? hint : undefined}
      // With large text the two don't fit beside each other, and stand one above the other.
      style={({ pressed }) => [
        styles.tile,
        { flexBasis: 120 * scale },
        colours,
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <Fold open={!compact}>
        <View style={[styles.disc, { backgroundColor: theme.primaryMuted }]}>
          <PathIcon paths={START_ICON[id]} size={28} color={theme.primary} />
        </View>
      </Fold>
      <View style={styles.head}>
        {compact && hasSmallIcon && (
          <View style={[styles.smallDisc, { backgroundColor: theme.primaryMuted }]}>
            <PathIcon paths={START_ICON[id]} size={16} color={theme.primary} />
          </View>
        )}
        <Text style={[styles.name, compact && styles.smallName, { color: theme.text }]}>{t[title]}</Text>
        {chosen && (
          <Ionicons name={compact ? "chevron-down" : "chevron-up"} size={16} color={theme.primary} />
        )}
      </View>
      <Fold open={!compact}>
        <View style={styles.details}>
          <View style={styles.time}>
            <PathIcon paths={START_ICON.clock} size={14} color={theme.muted} />
            <Text style={[styles.timeText, { color: theme.muted }]}>{t[time]}</Text>
          </View>
          <Text style={[styles.description, { color: theme.muted }]}>{t[description]}</Text>
        </View>
      </Fold>
    </Pressable>
  );
}

/**
 * Each disc is round because its radius is half its side, 28 of 56 and 13 of 26, so these have to
 * change together.
 */
const styles = StyleSheet.create({
  question: { gap: 4, paddingBottom: 16 },
  title: { fontSize: 20, lineHeight: 26, fontWeight: "600" },
  help: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  tiles: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
  tile: { flexGrow: 1, flexShrink: 1, minHeight: 44, padding: 11, borderWidth: 1, borderRadius: 14 },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.5 },
  disc: {
    width: 56,
    height: 56,
    marginBottom: 10,
    borderRadius: 28,
    alignItems: "center",
    justifyContent: "center",
  },
  smallDisc: { width: 26, height: 26, borderRadius: 13, alignItems: "center", justifyContent: "center" },
  head: { flexDirection: "row", alignItems: "center", gap: 4 },
  name: { flex: 1, fontSize: 16, fontWeight: "600" },
  smallName: { fontSize: 14 },
  details: { gap: 6, paddingTop: 6 },
  time: { flexDirection: "row", alignItems: "center", gap: 5 },
  timeText: { flexShrink: 1, fontSize: 13, fontWeight: "400" },
  description: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
});
