import { memo, type ReactNode } from "react";
import { StyleSheet, View, type LayoutChangeEvent } from "react-native";
import { GestureDetector, GestureHandlerRootView } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardLift } from "@/platform/fields/keyboard";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { useClosesWithPage } from "@/ui/floating/useClosesWithPage";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useHasBeen } from "@/ui/useHasBeen";
import { AppModal } from "./AppModal";
import { keyboardShift } from "./keyboardShift";
import { useSheetSlide } from "./useSheetSlide";

interface SheetProps {
  /** The sheet is on screen exactly while this is true. */
  open: boolean;
  /** The user has closed the sheet and it has slid away; the owner sets `open` to false. */
  onClose: () => void;
  /** The platform has taken the surface off the screen. Not every platform says so. */
  onDismiss?: () => void;
  /** Once per opening, when the panel has come to rest. */
  onOpened?: () => void;
  /** The user can't close it: something that it has begun isn't done yet. */
  locked?: boolean;
  /** It holds a text that would be lost with it: it stays when another page shows below. */
  holdsText?: boolean;
  /** The panel's greatest height as a share of the window's. */
  maxHeightRatio?: number;
  children: ReactNode;
}

/** A panel that springs up from the bottom over the dimmed app. */
export function Sheet(props: SheetProps) {
  return useHasBeen(props.open) ? <SheetSurface {...props} /> : null;
}

function SheetSurface({
  open,
  onClose,
  onDismiss,
  onOpened,
  locked = false,
  holdsText = false,
  maxHeightRatio = 0.7,
  children,
}: SheetProps) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const { height: windowHeight } = useWindowSize();
  const { top: topInset, bottom: bottomInset } = useSafeAreaInsets();
  const { y, backdrop, drag, close } = useSheetSlide({ open, onClose, onOpened, locked });
  useClosesWithPage(open && !locked && !holdsText, onClose);
  const keyboardLift = useKeyboardLift();
  const panelHeight = useSharedValue(0);

  const backdropStyle = useAnimatedStyle(() => ({ opacity: backdrop.get() }));
  const panelStyle = useAnimatedStyle(() => {
    const room = { windowHeight, panelHeight: panelHeight.get(), topInset, bottomInset };
    return { transform: [{ translateY: y.get() + keyboardShift(keyboardLift.get(), room) }] };
  });
  const colours = { backgroundColor: theme.menu };
  const measures = { maxHeight: maxHeightRatio * windowHeight, paddingBottom: bottomInset + 8 };

  return (
    <AppModal
      visible={open}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={close}
      onDismiss={onDismiss}
      // At the bottom it would cover what the sheet is closed or saved with.
      toastAtTop
    >
      <GestureHandlerRootView style={styles.fill}>
        <Animated.View style={[styles.backdrop, { backgroundColor: theme.scrim }, backdropStyle]}>
          <Pressable onPress={close} accessibilityRole="button" aria-label={t.close} style={styles.fill} />
        </Animated.View>
        <Animated.View
          style={[styles.panel, colours, measures, panelStyle]}
          onLayout={({ nativeEvent }: LayoutChangeEvent) => panelHeight.set(nativeEvent.layout.height)}
        >
          <GestureDetector gesture={drag}>
            <View style={styles.handleArea}>
              <View style={[styles.handle, { backgroundColor: theme.handle }]} />
            </View>
          </GestureDetector>
          <LastShown open={open}>{children}</LastShown>
        </Animated.View>
      </GestureHandlerRootView>
    </AppModal>
  );
}

/**
 * The sheet's content. It isn't drawn anew once the sheet is closed: its owner often clears what it was made of
 * in the same moment, and the panel may be seen a little longer.
 */
const LastShown = memo(
  function LastShown({ children }: { open: boolean; children: ReactNode }) {
    return children;
  },
  (_, next) => !next.open,
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill },
  panel: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    boxShadow: "0 0 20px rgba(0, 0, 0, 0.15)",
  },
  handleArea: { alignItems: "center", paddingVertical: 10 },
  handle: { width: 38, height: 5, borderRadius: 3 },
});
