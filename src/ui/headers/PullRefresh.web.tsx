import { useEffect, useRef, useState, type RefObject } from "react";
import {
  ActivityIndicator,
  StyleSheet,
  View,
  type ColorValue,
  type GestureResponderEvent,
  type NativeTouchEvent,
  type RefreshControlProps,
} from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useHidingScroll } from "./HidingHeader";
import { refreshMessages } from "./refreshMessages";

/** How long the button stays that a wheel has called up. */
const STAYS_MS = 1500;
/** How far a finger pulls before the list refreshes. */
const PULL = 64;

/**
 * The browser's side of pull to refresh, for which the toolkit has nothing: a finger can pull, and for those who can't
 * there is a button over the list's top, which shows when the wheel turns on beyond that or the focus comes to it. A
 * mouse alone doesn't call it up: it would lie over the search field that the mouse goes to.
 */
export function PullRefresh({ refreshing, onRefresh, tintColor, children }: RefreshControlProps) {
  const { top } = useHidingScroll();
  const area = useRef<View>(null);
  const [focused, setFocused] = useState(false);
  const refresh = () => {
    if (!refreshing) onRefresh?.();
  };
  const pull = usePull(area, refresh);
  const shown = useWheelBeyond(area) || focused || refreshing || pull.far;
  return (
    <View ref={area} style={styles.area} {...pull.touches}>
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

/** Whether the wheel has just turned on at the list's top. */
function useWheelBeyond(area: RefObject<View | null>): boolean {
  const [beyond, setBeyond] = useState(false);
  useEffect(() => {
    const element: unknown = area.current;
    if (!(element instanceof HTMLElement)) return;
    let hiding: ReturnType<typeof setTimeout> | undefined;
    const turned = ({ deltaY }: WheelEvent) => {
      clearTimeout(hiding);
      setBeyond(deltaY < 0 && element.lastElementChild?.scrollTop === 0);
      hiding = setTimeout(() => setBeyond(false), STAYS_MS);
    };
    element.addEventListener("wheel", turned, { passive: true });
    return () => {
      clearTimeout(hiding);
      element.removeEventListener("wheel", turned);
    };
  }, [area]);
  return beyond;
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
