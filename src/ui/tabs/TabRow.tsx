import { LinearGradient } from "expo-linear-gradient";
import { useContext, useLayoutEffect, useState, type ReactElement, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import Animated from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useTheme } from "@/ui/theme";
import { KeptActive, KeptShown } from "./KeptPages";
import { MAX_SCALE, SteadyLabel } from "./SteadyLabel";
import { layOutTabs, TAB_GAP, TAB_SPACE } from "./tabLayout";
import { newTabRowMemory, remember, type TabRowMemoryHolder } from "./tabRowMemory";
import { useMeasured } from "./useMeasured";
import { useHiddenEnds, useTabSlide } from "./useTabSlide";

const FADE_WIDTH = 32;

export interface TabRowItem<Key extends string = string> {
  key: Key;
  label: string;
  icon?: (colour: string) => ReactElement;
  badge?: number;
}

interface Props<Key extends string> {
  tabs: readonly TabRowItem<Key>[];
  active: Key;
  onPick: (key: Key) => void;
  /** The tabs share the full width, and the row doesn't scroll. */
  fill?: boolean;
  /** The colour behind the row. */
  ground?: string;
  /** Outlives the row; without it a new row starts from nothing. */
  memory?: TabRowMemoryHolder;
  /** Takes the active tab from the kept pages around it, and stands still while its page is hidden. */
  followsPages?: boolean;
}

/** The row of text tabs under a page's header. */
export function TabRow<Key extends string>({
  tabs,
  active,
  onPick,
  fill = false,
  ground,
  memory,
  followsPages = false,
}: Props<Key>) {
  const theme = useTheme();
  const pages = usePages();
  const onScreen = !followsPages || pages.shown;
  const { shownKey, pick } = usePick(followsPages ? (pages.active ?? active) : active, onPick);

  const [ownMemory] = useState(() => ({ current: newTabRowMemory() }));
  const kept = memory ?? ownMemory;
  const { measured, measureRow, measureTab } = useMeasured(kept.current.measured);
  useLayoutEffect(() => {
    if (onScreen) remember(kept, { measured });
  });
  // A tab that comes later is measured while the others stay in sight.
  const isPlaced = kept.current.bar !== null;
  const keys = tabs
    .map(({ key }): string => key)
    .filter((key) => !isPlaced || measured.natural[key] !== undefined);
  const layout = layOutTabs(keys, measured, fill);
  const shownPlace = layout.places[keys.indexOf(shownKey)];
  const row = { memory: kept, onScreen, layout };
  const { scroller, underline } = useTabSlide(row, shownPlace);
  const ends = useHiddenEnds(row);

  const background = ground ?? theme.bg;
  const content = (
    <>
      {tabs.map((tab) => (
        <Tab
          key={tab.key}
          tab={tab}
          on={tab.key === shownKey}
          fill={fill}
          space={TAB_SPACE + layout.peek}
          onPress={() => pick(tab.key)}
          onMeasure={(width) => measureTab(tab.key, width)}
        />
      ))}
      {shownPlace && (
        <Animated.View style={[styles.underline, { backgroundColor: theme.primary }, underline]} />
      )}
    </>
  );
  return (
    <View
      accessibilityRole="tablist"
      onLayout={({ nativeEvent }) => measureRow(nativeEvent.layout.width)}
      style={{ opacity: layout.known ? 1 : 0 }}
    >
      <BottomLine />
      {fill ? (
        <View style={styles.tabs}>{content}</View>
      ) : (
        <ScrollView
          ref={scroller}
          horizontal
          showsHorizontalScrollIndicator={false}
          scrollEnabled={ends.scrolls}
          onScroll={ends.onScroll}
          scrollEventThrottle={32}
          contentContainerStyle={styles.tabs}
        >
          {content}
        </ScrollView>
      )}
      {ends.left && <EdgeFade side="left" colours={[background, clear(background)]} />}
      {ends.right && <EdgeFade side="right" colours={[clear(background), background]} />}
    </View>
  );
}

/** Fades out at both ends. */
function BottomLine() {
  const { border } = useTheme();
  return (
    <LinearGradient
      colors={[clear(border), border, border, clear(border)]}
      locations={[0, 0.06, 0.94, 1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.line}
    />
  );
}

interface TabProps {
  tab: TabRowItem;
  on: boolean;
  fill: boolean;
  space: number;
  onPress: () => void;
  onMeasure: (width: number) => void;
}

function Tab({ tab: { label, icon, badge }, on, fill, space, onPress, onMeasure }: TabProps) {
  const theme = useTheme();
  const colour = on ? theme.primary : theme.muted;
  return (
    <Pressable
      accessibilityRole="tab"
      aria-label={badge ? `${label}, ${badge}` : label}
      aria-selected={on}
      onPress={onPress}
      style={[styles.tab, fill && styles.share, { paddingHorizontal: space }]}
    >
      <View style={styles.tabContent} onLayout={({ nativeEvent }) => onMeasure(nativeEvent.layout.width)}>
        {icon?.(colour)}
        <SteadyLabel label={label} on={on} color={colour} />
        {!!badge && <Badge count={badge} />}
      </View>
    </Pressable>
  );
}

function Badge({ count }: { count: number }): ReactNode {
  const theme = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: theme.primary }]}>
      <Text maxFontSizeMultiplier={MAX_SCALE} style={[styles.count, { color: theme.primaryText }]}>
        {badgeCount(count)}
      </Text>
    </View>
  );
}

function EdgeFade({ side, colours }: { side: "left" | "right"; colours: [string, string] }) {
  return (
    <LinearGradient
      colors={colours}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={[styles.edge, side === "left" ? { left: 0 } : { right: 0 }]}
    />
  );
}

/** The same colour, fully transparent: a fade to plain `transparent` would pass through grey. */
function clear(colour: string): string {
  return /^#[0-9a-f]{6}$/i.test(colour) ? `${colour}00` : "transparent";
}

/** The kept pages around the row: which of them is active, and whether the row's own page is shown. */
function usePages() {
  return { active: useContext(KeptActive), shown: useContext(KeptShown) !== false };
}

/** Marks the picked tab at once, before its owner has switched what stands under the row. */
function usePick<Key extends string>(active: string, onPick: (key: Key) => void) {
  const [picked, setPicked] = useState<string | null>(null);
  if (picked === active) setPicked(null);
  // A tab may open another screen and leave the page as it was; when the user comes back, it is no longer picked.
  useOnReturn(() => setPicked(null));

  const shownKey = picked ?? active;
  const pick = (key: Key) => {
    if (key === shownKey) return;
    setPicked(key);
    onPick(key);
  };
  return { shownKey, pick };
}

const styles = StyleSheet.create({
  line: { position: "absolute", left: 0, right: 0, bottom: 0, height: 2 * StyleSheet.hairlineWidth },
  tabs: { flexDirection: "row", gap: TAB_GAP },
  tab: { height: 40, alignItems: "center", justifyContent: "center" },
  share: { flex: 1 },
  tabContent: { flexDirection: "row", alignItems: "center", gap: 6 },
  badge: {
    minWidth: 18,
    minHeight: 18,
    borderRadius: 9,
    paddingHorizontal: 5,
    alignItems: "center",
    justifyContent: "center",
  },
  count: { fontSize: 11, fontWeight: "600" },
  underline: { position: "absolute", left: 0, bottom: 0, height: 3, pointerEvents: "none" },
  edge: { position: "absolute", top: 0, bottom: 0, width: FADE_WIDTH, pointerEvents: "none" },
});
