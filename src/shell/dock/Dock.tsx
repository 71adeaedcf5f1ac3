/*
 * Draws the row of tabs with a sliding highlight, unread badges and an offline mark. Dock holds no
 * navigation state: the active tab, the counts and the press handler come in as props, and
 * useHighlight keeps the position of the highlight. Colours are chosen once in Dock and handed
 * down, so that tabs, icons and badge edges match the surface. A press moves the highlight first
 * and then goes to the caller, whose new active tab comes back as a prop.
 */
import { StyleSheet, View } from "react-native";
import Animated from "react-native-reanimated";
import { useColourScheme } from "@/platform/colourScheme";
import { Pressable } from "@/platform/Pressable";
import { AvatarImage } from "@/ui/Avatar";
import { DOCK_HEIGHT } from "@/ui/dockSpace";
import type { TabEntry, TabKey } from "@/shell/paths";
import { Feather } from "@/ui/icons/Feather";
import { Ionicons } from "@/ui/icons/Ionicons";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { Text } from "@/ui/Text";
import { badgeCount } from "@/ui/text/counts";
import { useT } from "@/ui/text/localisation";
import { BADGE, dockPalette, OFFLINE_MARK, type DockPalette } from "./dockPalette";
import { KavroGlyph } from "./KavroGlyph";
import { tabMessages } from "./tabMessages";
import { HIGHLIGHT_SIZE, useHighlight } from "./useHighlight";

/** Room on both sides of the row of tabs. */
const SIDE = 4;

interface DockProps {
  tabs: readonly TabEntry[];
  active: TabKey;
  /**
   * A tab without an entry counts as 0 and shows no badge.
   */
  badges: Partial<Record<TabKey, number>>;
  /** The user's photo. */
  avatarUrl: string | null;
  /**
   * Marks the "profil" tab alone; the other tabs look the same offline.
   */
  offline?: boolean;
  bottomInset: number;
  onPress: (key: TabKey) => void;
}

/** The bar of tabs that floats over the bottom of the screens. */
export function Dock({ tabs, active, badges, avatarUrl, offline = false, bottomInset, onPress }: DockProps) {
  const colours = dockPalette(useColourScheme());
  // findIndex gives -1 when no tab matches; place ignores a negative index, so the highlight stays
  // where it was.
  const highlight = useHighlight(
    tabs.length,
    tabs.findIndex(({ key }) => key === active),
  );
  // The inset is padding around the row, not part of it: the row keeps DOCK_HEIGHT and the surface
  // grows below it.
  const surface = {
    paddingBottom: bottomInset,
    backgroundColor: colours.surface,
    borderTopColor: colours.border,
    boxShadow: colours.shadow,
  };
  // The track comes before the tabs, so the highlight is painted behind them, and it has the row's
  // side margins, so its width is that of all tabs together. With six tabs on a width of 360 the
  // track is 352 and a tab 58.67, which puts the highlight of index 1 at 58.67 + 5.33 = 64.
  return (
    <View style={styles.over}>
      <View style={[styles.surface, surface]}>
        <View accessibilityRole="tablist" style={styles.row}>
          <View onLayout={highlight.onLayout} style={styles.track}>
            <Animated.View
              style={[styles.highlight, { backgroundColor: colours.highlight }, highlight.style]}
            />
          </View>
          {tabs.map((tab, index) => (
            <DockTab
              key={tab.key}
              tab={tab}
              selected={tab.key === active}
              unread={badges[tab.key] ?? 0}
              offline={offline && tab.key === "profil"}
              avatarUrl={avatarUrl}
              colours={colours}
              onPress={() => {
                // Starts the slide at once, without waiting for the navigation to draw the dock
                // anew. When that drawing confirms the same index, place returns early and the
                // slide runs on.
                highlight.place(index);
                onPress(tab.key);
              }}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

interface DockTabProps {
  tab: TabEntry;
  selected: boolean;
  unread: number;
  offline: boolean;
  avatarUrl: string | null;
  colours: DockPalette;
  onPress: () => void;
}

function DockTab({ tab, selected, unread, offline, avatarUrl, colours, onPress }: DockTabProps) {
  const t = useT(tabMessages);
  const name = t.tab(tab.key);
  const named = unread > 0 ? t.tabUnread(name, unread) : name;
  // The label stands in for what is drawn inside the tab, so count and offline state have to be in
  // it. Offline wins over unread: such a tab is announced without its number.
  return (
    <Pressable
      accessibilityRole="tab"
      aria-selected={selected}
      aria-label={offline ? t.tabOffline(name) : named}
      hitSlop={4}
      onPress={onPress}
      style={styles.item}
    >
      <View style={styles.content}>
        <TabIcon tab={tab} selected={selected} colours={colours} avatarUrl={avatarUrl} />
        {unread > 0 && <Badge count={unread} edge={colours.surface} />}
        {offline && (
          <View style={[styles.offline, { borderColor: colours.surface }]}>
            <Ionicons name="cloud-offline" size={10} color="#ffffff" />
          </View>
        )}
      </View>
    </Pressable>
  );
}

function TabIcon({
  tab,
  selected,
  colours,
  avatarUrl,
}: Pick<DockTabProps, "tab" | "selected" | "colours" | "avatarUrl">) {
  const color = selected ? colours.active : colours.icon;
  // The order decides when several fields are set: the glyph first, then the photo, then messages,
  // feather and at last the Ionicons name. Without a photo the "profil" tab falls through to its
  // own icon.
  if (tab.glyph) return <KavroGlyph size={26} color={color} />;
  if (tab.key === "profil" && avatarUrl !== null) {
    // A photo can't take the selected colour as an icon does, so a ring shows it; its radius of 16
    // is half the photo's 32.
    return (
      <View aria-hidden>
        <AvatarImage url={avatarUrl} size={32} />
        {selected && <View style={[StyleSheet.absoluteFill, styles.ring, { borderColor: color }]} />}
      </View>
    );
  }
  if (tab.messages) return <MessagesIcon size={24} color={color} />;
  if (tab.feather) return <Feather name={tab.feather} size={24} color={color} />;
  return <Ionicons name={tab.icon} size={27} color={color} />;
}

/**
 * The edge has the surface's colour and so looks like a gap between badge and icon. Font scaling
 * is off because the height is fixed: 20 less two borders of 2 leaves 16 for a line of 14.
 */
function Badge({ count, edge }: { count: number; edge: string }) {
  return (
    <View style={[styles.badge, { borderColor: edge }]}>
      <Text allowFontScaling={false} style={styles.count}>
        {badgeCount(count)}
      </Text>
    </View>
  );
}

/**
 * Each item has flex 1, and useHighlight counts on those equal widths when it divides the track by
 * the number of tabs.
 */
const styles = StyleSheet.create({
  over: { position: "absolute", left: 0, right: 0, bottom: 0, pointerEvents: "box-none" },
  surface: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { height: DOCK_HEIGHT, paddingHorizontal: SIDE, flexDirection: "row", alignItems: "center" },
  track: { position: "absolute", top: 0, bottom: 0, left: SIDE, right: SIDE, pointerEvents: "none" },
  highlight: {
    position: "absolute",
    top: 6,
    left: 0,
    width: HIGHLIGHT_SIZE,
    height: HIGHLIGHT_SIZE,
    borderRadius: 14,
  },
  item: { flex: 1, height: "100%", alignItems: "center", justifyContent: "center" },
  content: { width: 48, height: 48, alignItems: "center", justifyContent: "center" },
  ring: { borderWidth: 2, borderRadius: 16 },
  badge: {
    position: "absolute",
    top: 0,
    right: 0,
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2,
    paddingHorizontal: 3,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: BADGE,
  },
  count: { color: "#ffffff", fontSize: 11, lineHeight: 14, fontWeight: "700" },
  offline: {
    position: "absolute",
    right: 4,
    bottom: 4,
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: OFFLINE_MARK,
  },
});
