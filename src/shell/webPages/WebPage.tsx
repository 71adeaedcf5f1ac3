import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from "react";
import { StyleSheet, View } from "react-native";
import { useIsFocused } from "expo-router";
import Animated, { FadeOut } from "react-native-reanimated";
import { announce } from "@/platform/spoken/announce";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { steadyNow } from "@/platform/steadyClock";
import { useBackOnline } from "@/session/useBackOnline";
import { useShell, type WebViewHandle } from "@/shell/useShell";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { holdUntil, LOADER_AFTER_MS, noteContentShown, waitStartedAt } from "@/ui/waiting/loadClock";
import { releaseSplash } from "@/ui/waiting/splash";
import type { BridgeMessage, PageMenu } from "./bridge";
import { TabWebView, type BridgedWebViewProps } from "./TabWebView";
import { PageContextMenu } from "./PageContextMenu";

/** How long a page may take to give a sign of life. */
const SILENT_MS = 8000;

interface Props extends Pick<
  BridgedWebViewProps,
  "initialPath" | "dockSpace" | "historyGestures" | "onNavigation" | "pushed" | "embedded"
> {
  /** Holds the handle of the view that shows; a page that is loaded anew gets a new one. */
  ref?: Ref<WebViewHandle | null>;
  /** Covers the page until it has loaded. */
  placeholder?: ReactNode;
  /** Gets everything that the page says, except its menus. */
  onMessage: (message: BridgeMessage) => void;
}

/** A server page on a screen: covered while it loads, with a way out when it doesn't, and with the app's menus. */
export function WebPage(props: Props) {
  const [generation, setGeneration] = useState(0);
  const [waitStart] = useState(() => waitStartedAt());
  const renew = () => {
    props.onNavigation?.(false);
    setGeneration(generation + 1);
  };
  return <FreshPage key={generation} {...props} waitStart={waitStart} onRenew={renew} />;
}

function FreshPage({
  ref,
  placeholder,
  onMessage,
  waitStart,
  onRenew,
  ...view
}: Props & { waitStart: number; onRenew: () => void }) {
  const { takeOver } = useShell();
  const container = useRef<View>(null);
  // The page reads the phone's own clock.
  const [waitStartForPage] = useState(() => Date.now() - (steadyNow() - waitStart));
  const [handle, setHandle] = useState<WebViewHandle | null>(null);
  useImperativeHandle<WebViewHandle | null, WebViewHandle | null>(ref, () => handle, [handle]);
  const [menu, setMenu] = useState<PageMenu | null>(null);
  const { covered, failed, spoke, loadEnded } = useArrival(waitStart, placeholder !== undefined);

  return (
    <View ref={container} style={styles.page}>
      <View style={styles.page} {...outOfReach(failed)}>
        <TabWebView
          {...view}
          ref={setHandle}
          takeOver={takeOver}
          waitStart={waitStartForPage}
          onMessage={(message) => {
            spoke();
            if (message.type === "menu") setMenu(message);
            else onMessage(message);
          }}
          onLoadEnd={loadEnded}
          onGone={onRenew}
        />
      </View>
      {covered && (
        <Animated.View exiting={FadeOut.duration(150)} style={styles.cover} {...outOfReach(true)}>
          {placeholder}
        </Animated.View>
      )}
      {failed && <PageFailed room={view.dockSpace} onRetry={onRenew} />}
      <PageContextMenu menu={menu} page={container} handle={handle} onClose={() => setMenu(null)} />
    </View>
  );
}

/** Follows a page as it loads: until when it stays covered, and whether it has failed to come. */
function useArrival(waitStart: number, startsCovered: boolean) {
  const t = useT(commonMessages);
  const [covered, setCovered] = useState(startsCovered);
  const [uncoverAt, setUncoverAt] = useState<number | null>(null);
  /** Unknown until the page has loaded, said something, or been silent for too long. */
  const [alive, setAlive] = useState<boolean | null>(null);
  const failed = alive === false;

  useEffect(() => {
    const timer = setTimeout(() => {
      setCovered(false);
      setAlive((known) => known ?? false);
    }, SILENT_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (uncoverAt === null) return;
    const timer = setTimeout(() => {
      setCovered(false);
      noteContentShown();
      releaseSplash();
    }, uncoverAt - steadyNow());
    return () => clearTimeout(timer);
  }, [uncoverAt]);
  const inSight = useIsFocused();
  useEffect(() => {
    if (failed && inSight) announce(t.pageFailed);
  }, [failed, inSight, t]);

  return {
    covered,
    failed,
    spoke: () => setAlive(true),
    loadEnded: (status: number) => {
      // Without an answer there is nothing of the page to see.
      setAlive(status !== 0);
      const now = steadyNow();
      setUncoverAt(holdUntil(now - waitStart >= LOADER_AFTER_MS, now) || now);
    },
  };
}

function PageFailed({ room, onRetry }: { room: number; onRetry: () => void }) {
  const t = useT(commonMessages);
  const { ground } = useTheme();

  // The panel promises the page for when the phone is online, and its own attempts may be used up by then.
  useBackOnline(onRetry);
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: ground, paddingBottom: room }]}>
      <LoadFailed
        error={null}
        onRetry={onRetry}
        failed={{ title: t.pageFailed, text: t.checkConnection }}
        background={ground}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
});
