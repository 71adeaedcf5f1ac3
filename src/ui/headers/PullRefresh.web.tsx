import { useRef, useState, type RefObject } from "react";
import {
  ActivityIndicator,
  StyleSheet,
  View,
  type ColorValue,
  type GestureResponderEvent,
  type NativeTouchEvent,
  type PointerEvent,
  type RefreshControlProps,
} from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useHidingScroll } from "./HidingHeader";
import { refreshMessages } from "./refreshMessages";

/** How far below the header's place a mouse calls the button up. */
const REACH = 72;
/** How far a finger pulls before the list refreshes. */
const PULL = 64;

/**
 * The browser's side of pull to refresh, for which the toolkit has nothing: a finger can pull, and for a mouse and
 * a keyboard, which can't, a button appears over the list's top when the mouse or the focus comes near.
 */
export function PullRefresh({ refreshing, onRefresh, tintColor, children }: RefreshControlProps) {
  const { top } = useHidingScroll();
  const area = useRef<View>(null);
  const [near, setNear] = useState(false);
  const [focused, setFocused] = useState(false);
  const refresh = () => {
    if (!refreshing) onRefresh?.();
  };
  const pull = usePull(area, refresh);
  const shown = near || focused || refreshing || pull.far;

  const follow = ({ nativeEvent }: PointerEvent) => {
    const list = listIn(area.current);
    if (nativeEvent.pointerType !== "mouse" || !list) return;
    const below = nativeEvent.clientY - list.getBoundingClientRect().top;
    const isNear = list.scrollTop === 0 && below < top + REACH;
    // The wheel may scroll the list while the mouse itself stands still.
    if (isNear && !near) list.addEventListener("scroll", () => setNear(false), { once: true });
    setNear(isNear);
  };
  return (
    <View
      ref={area}
      style={styles.area}
      onPointerMove={follow}
      onPointerLeave={() => setNear(false)}
      {...pull.touches}
    >
      <View style={[styles.place, { top: top + 8 }, shown ? styles.shown : styles.hidden]}>
        <RefreshButton busy={refreshing} color={tintColor} onPress={refresh} onFocusChange={setFocused} />
      </View>
      {children}
    </View>
  );
}

interface RefreshButtonProps {
  busy: boolean;
  color: ColorValue | undefined;
  onPress: () => void;
  onFocusChange: (focused: boolean) => void;
}

function RefreshButton({ busy, color, onPress, onFocusChange }: RefreshButtonProps) {
  const theme = useTheme();
  const t = useT(refreshMessages);
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={t.refresh}
      // Not disabled meanwhile: the browser would take the focus away.
      aria-busy={busy}
      onPress={onPress}
      // A mouse leaves the focus behind; only the keyboard's calls the button up.
      onFocus={({ target }) =>
        onFocusChange(target instanceof HTMLElement && target.matches(":focus-visible"))
      }
      onBlur={() => onFocusChange(false)}
      style={[styles.button, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={color ?? theme.primary} />
      ) : (
        <Ionicons name="refresh" size={22} color={color ?? theme.primary} />
      )}
    </Pressable>
  );
}

/** The list stands last in its refresh control. */
function listIn(area: View | null): Element | null {
  return area instanceof HTMLElement ? area.lastElementChild : null;
}

function usePull(area: RefObject<View | null>, refresh: () => void) {
  const from = useRef<number>(null);
  const [far, setFar] = useState(false);
  const start = ({ nativeEvent }: GestureResponderEvent) => {
    from.current = listIn(area.current)?.scrollTop === 0 ? fingerY(nativeEvent) : null;
  };
  const move = ({ nativeEvent }: GestureResponderEvent) => {
    if (from.current !== null) setFar(fingerY(nativeEvent) - from.current > PULL);
  };
  const end = () => {
    if (far) refresh();
    setFar(false);
  };
  const cancel = () => setFar(false);
  return {
    far,
    touches: { onTouchStart: start, onTouchMove: move, onTouchEnd: end, onTouchCancel: cancel },
  };
}

function fingerY({ touches }: NativeTouchEvent): number {
  return touches[0]?.pageY ?? 0;
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, flexShrink: 1 },
  place: { position: "absolute", left: 0, right: 0, zIndex: 1, alignItems: "center" },
  shown: { pointerEvents: "box-none" },
  // Still there for the keyboard and for readers.
  hidden: { opacity: 0, pointerEvents: "none" },
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: "center",
    justifyContent: "center",
    boxShadow: "0 2px 8px rgba(0, 0, 0, 0.18)",
  },
});
