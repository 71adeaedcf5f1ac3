import { useEffect, useRef, type ReactNode } from "react";
import { StyleSheet, View, type GestureResponderEvent } from "react-native";
import { usePathname, useSegments } from "expo-router";
import { onBackKey } from "@/platform/backKey";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { Pressable } from "@/platform/Pressable";
import { steadyNow } from "@/platform/steadyClock";
import { useStore } from "@/ui/store";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { closeFloating, contentReleased, contentTouched, floatingLayer, pageChanged } from "./layer";

/** Fills the window, draws the floating layer above its children and closes it. */
export function FloatingHost({ children }: { children: ReactNode }) {
  const t = useT(commonMessages);
  const layer = useStore(floatingLayer);
  const open = layer !== null;
  useClosesOnNewPath();
  useEffect(() => {
    if (!open) return;
    return onBackKey(() => {
      closeFloating(true);
      return true;
    });
  }, [open]);

  return (
    <View style={styles.fill}>
      <View
        style={styles.fill}
        onStartShouldSetResponderCapture={(event) => contentTouched(event.target)}
        onResponderRelease={released}
        onResponderTerminate={released}
      >
        <View style={styles.fill} {...outOfReach(open)}>
          {children}
        </View>
      </View>
      {layer && (
        <View style={styles.layer} onAccessibilityEscape={() => closeFloating(true)}>
          {layer.node}
          <Pressable
            onPress={() => closeFloating(true)}
            accessibilityRole="button"
            aria-label={t.close}
            style={styles.close}
          />
        </View>
      )}
    </View>
  );
}

function useClosesOnNewPath(): void {
  // Two tabs may show the same path.
  const path = [...useSegments(), usePathname()].join("/");
  const lastPath = useRef(path);
  useEffect(() => {
    if (path === lastPath.current) return;
    lastPath.current = path;
    pageChanged();
  }, [path]);
}

function released(event: GestureResponderEvent): void {
  contentReleased(steadyNow());
  // A browser would make a click of the touch, and press what lay under the layer.
  event.preventDefault();
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: "box-none" },
  close: { position: "absolute", width: 1, height: 1 },
});
