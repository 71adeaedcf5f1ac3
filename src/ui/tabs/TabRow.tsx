import { LinearGradient } from "expo-linear-gradient";
import { useContext, useLayoutEffect, useState, type ReactElement, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import Animated from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { KeptActive, KeptShown } from "./KeptPages";
import { MAX_SCALE, SteadyLabel } from "./SteadyLabel";
import { layOutTabs, TAB_GAP, TAB_SPACE } from "./tabLayout";
import { newTabRowMemory, remember, type TabRowMemoryHolder } from "./tabRowMemory";
import { useMeasured } from "./useMeasured";
import { useTabSlide } from "./useTabSlide";

const FADE_WIDTH = 32;

export interface TabRowItem {
  key: string;
  label: string;
  icon?: (colour: string) => ReactElement;
  badge?: number;
}

interface Props {
  tabs: readonly TabRowItem[];
  active: string;
  onPick: (key: string) => void;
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
export function TabRow({ tabs, active, onPick, fill = false, ground, memory, followsPages = false }: Props) {
  const theme = useTheme();
  const keptActive = useContext(KeptActive);
  const keptShown = useContext(KeptShown);
  const onScreen = !followsPages || keptShown !== false;
  const activeKey = followsPages && keptActive !== null ? keptActive : active;
  const { shownKey, pick } = usePick(activeKey, onPick);

  const [ownMemory] = useState(() => ({ current: newTabRowMemory() }));
  const kept = memory ?? ownMemory;
  const { measured, measureRow, measureTab } = useMeasured(kept.current.measured);
  useLayoutEffect(() => {
    if (onScreen) remember(kept, { measured });
  });
  const layout = layOutTabs(
    tabs.map(({ key }) => key),
    measured,
    fill,
  );
  const shownPlace = layout.places[tabs.findIndex(({ key }) => key === shownKey)];
  const { scroller, onScroll, edges, underline } = useTabSlide({
    memory: kept,
    onScreen,
    layout,
    shownPlace,
  });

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
      <LinearGradient
        colors={[clear(theme.border), theme.border, theme.border, clear(theme.border)]}
        locations={[0, 0.06, 0.94, 1]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.line}
      />
      {fill ? (
        <View style={styles.tabs}>{content}</View>
      ) : (
        <ScrollView
          ref={scroller}
          horizontal
          showsHorizontalScrollIndicator={false}
          scrollEnabled={layout.content > layout.width + 1}
          onScroll={onScroll}
          scrollEventThrottle={32}
          contentContainerStyle={styles.tabs}
        >
          {content}
        </ScrollView>
      )}
      {edges.left && <EdgeFade side="left" colours={[background, clear(background)]} />}
      {edges.right && <EdgeFade side="right" colours={[clear(background), background]} />}
    </View>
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
        {count > 99 ? "99+" : count}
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

/** A colour with nothing of it left, so that a fade doesn't pass through grey. */
function clear(colour: string): string {
  return /^#[0-9a-f]{6}$/i.test(colour) ? `${colour}00` : "transparent";
}

/** Marks the picked tab at once, before its owner has switched what stands under the row. */
function usePick(active: string, onPick: (key: string) => void) {
  const [picked, setPicked] = useState<string | null>(null);
  if (picked === active) setPicked(null);
  // A tab may open another screen and leave the page as it was; when the user comes back, it is no longer picked.
  useOnReturn(() => setPicked(null));

  const shownKey = picked ?? active;
  const pick = (key: string) => {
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
