import { useContext, useEffect, useLayoutEffect, useRef, useState } from "react";
import { View } from "react-native";
import { useNavigation, useRoute } from "expo-router";
import { HeaderShownContext, usePreventRemove } from "expo-router/react-navigation";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useColourScheme } from "@/platform/colourScheme";
import { isInvitation } from "@/shell/links";
import { useShell, useShellPaths, type WebViewHandle } from "@/shell/useShell";
import { HeaderBack } from "@/ui/headers/HeaderBack";
import { isOneStepBack } from "@/ui/headers/isOneStepBack";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useNamedPageTitle } from "./useNamedPageTitle";
import { useShellView } from "./useShellView";
import { useRootPage } from "./useRootPage";
import { WebPage } from "./WebPage";

/** What shows behind a page that doesn't fill its screen. */
const BEHIND = { light: "#f3f4f6", dark: "#030712" };

/** How long a page may take to go back in its own history before the screen goes back in its place. */
const PAGE_BACK_MS = 600;

const backButton = () => <HeaderBack />;

/** A server page on a screen of its own. */
export function WebScreen({ path }: { path: string }) {
  const { dockSpace, onWebMessage } = useShell();
  const navigation = useNavigation();
  const { key } = useRoute();
  // The page may have moved on within its screen.
  const title = useNamedPageTitle(useShellPaths().get(key) ?? path);
  const view = useRef<WebViewHandle | null>(null);
  const shellView = useShellView(path, view);
  const pageBack = usePageBack(view);
  useRootPage(path, view);

  useLayoutEffect(() => {
    if (title === null) return;
    navigation.setOptions({ title, headerLeft: backButton });
    return () => navigation.setOptions({ title: "" });
  }, [navigation, title]);

  // Whoever comes back from the sign-up that the invitation led to sees it as it is now.
  useOnReturn(() => {
    if (isInvitation(path)) view.current?.reload();
  });

  const hasHeader = useContext(HeaderShownContext);
  const { top } = useSafeAreaInsets();
  const backgroundColor = BEHIND[useColourScheme()];
  return (
    <View style={{ flex: 1, paddingTop: hasHeader ? 0 : top, backgroundColor }}>
      <WebPage
        ref={view}
        initialPath={path}
        dockSpace={dockSpace}
        pushed
        placeholder={<LoadingScreen />}
        historyGestures={pageBack.possible}
        onNavigation={pageBack.onNavigation}
        onMessage={(message) => {
          if (message.type === "route") pageBack.onMoved();
          const sender = shellView();
          const pop = sender.pop && (() => pageBack.leave(sender.pop));
          onWebMessage({ ...sender, pop }, message);
        }}
      />
    </View>
  );
}

/** Going back leads through the page's own history first, and off the screen only from its first entry. */
function usePageBack(view: { current: WebViewHandle | null }) {
  const navigation = useNavigation();
  const [possible, setPossible] = useState(false);
  const moves = useRef(0);
  const leaving = useRef(false);
  // One at a time: of two quick steps back, the second would close the screen below as well.
  const delayed = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(delayed.current), []);

  useEffect(() => navigation.setOptions({ gestureEnabled: !possible }), [navigation, possible]);

  usePreventRemove(possible, ({ data: { action } }) => {
    const before = moves.current;
    if (leaving.current || !isOneStepBack(action) || !view.current?.goBack()) {
      navigation.dispatch(action);
      return;
    }
    clearTimeout(delayed.current);
    delayed.current = setTimeout(() => {
      if (moves.current === before) navigation.dispatch(action);
    }, PAGE_BACK_MS);
  });

  return {
    possible,
    onMoved: () => {
      moves.current += 1;
    },
    onNavigation: (canGoBack: boolean) => {
      moves.current += 1;
      setPossible(canGoBack);
    },
    /** Takes the screen away, whatever the page's history holds. */
    leave: (pop?: () => void) => {
      leaving.current = true;
      pop?.();
    },
  };
}
