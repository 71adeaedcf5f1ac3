// First, so that a crash in any other module's own start is reported too.
import "@/session/crash";
import { lazy, Suspense } from "react";
import { StyleSheet } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { followBackKey } from "@/platform/backKey";
import { useColourScheme } from "@/platform/colourScheme";
import { keepFocusInReach } from "@/platform/spoken/focusInReach";
import { KeyboardRoot } from "@/platform/fields/KeyboardRoot";
import { PressGuard } from "@/platform/presses/PressGuard";
import { SystemBars } from "@/platform/SystemBars";
import { AuthProvider } from "@/session/AuthProvider";
import { wrapRoot } from "@/session/crash";
import { applyStoredAppearance } from "@/ui/appearance";
import { FollowReducedMotion } from "@/ui/FollowReducedMotion";
import { addFonts } from "@/ui/fonts";
import { LookProvider } from "@/ui/look";
import { DrawingGuard } from "@/ui/panels/DrawingGuard";
import { holdSplash } from "@/ui/waiting/splash";
import { allowEmojiInAddresses } from "./emojiInAddresses";
import { Gate } from "./Gate";
import { searchFewScreens } from "./routeSearch";

// These calls run once, while the module loads and before RootLayout is first drawn. A call moved
// into the component would run again with each drawing.
addFonts();
applyStoredAppearance();
holdSplash();
// Replaces a function in the router's own module, so it has to come before the first address with
// an emoji is written.
allowEmojiInAddresses();
searchFewScreens();
followBackKey();
keepFocusInReach();

// Written out as the compiler wants it: only then is the sample data left out of a normal build.
const DemoApp =
  process.env.EXPO_PUBLIC_KAVRO_FIXTURES === "1"
    ? lazy(() => import("./DemoApp").then((module) => ({ default: module.DemoApp })))
    : null;

/**
 * Chooses between the demo app and the real one inside the same outer layers; AuthProvider
 * surrounds the Gate alone, so the demo runs without it. Hooks called in this function run outside
 * all the providers it returns, LookProvider included: what needs their context belongs in a
 * component further in.
 */
function RootLayout() {
  return (
    <LookProvider>
      <FollowReducedMotion />
      <SystemBars onDark={useColourScheme() === "dark"} />
      <GestureHandlerRootView style={styles.fill}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <KeyboardRoot>
            <PressGuard>
              <DrawingGuard>
                {DemoApp ? (
                  <Suspense>
                    <DemoApp />
                  </Suspense>
                ) : (
                  <AuthProvider>
                    <Gate />
                  </AuthProvider>
                )}
              </DrawingGuard>
            </PressGuard>
          </KeyboardRoot>
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </LookProvider>
  );
}

/**
 * Importers get the wrapped component. wrapRoot runs during loading, when the styles below are not
 * yet set, so RootLayout must not be drawn until the module has finished.
 */
export default wrapRoot(RootLayout);

/**
 * Lets the gesture root take all the height there is; without it the view would shrink to its
 * content.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
