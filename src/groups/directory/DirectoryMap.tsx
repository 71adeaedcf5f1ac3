import { useContext, useEffect, useEffectEvent, useState, type ReactNode, type RefObject } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useShell, type WebViewHandle } from "@/shell/useShell";
import { useShellView } from "@/shell/webPages/useShellView";
import { WebPage } from "@/shell/webPages/WebPage";
import { BarHeader } from "@/ui/headers/BarHeader";
import { CARD_INSET } from "@/ui/layout";
import { KeptShown } from "@/ui/tabs/KeptPages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { groupsMessages } from "../groupsMessages";

/** As long as the switch between the views moves. */
const SWITCH_MS = 250;

interface Props {
  page: RefObject<WebViewHandle | null>;
  /** The page's address without what the user has searched for since. */
  start: string;
  /** The same with it. Only what it is when the page begins to load counts. */
  path: string;
  /** The screen opens with the map: there is nothing to wait for. */
  atOnce: boolean;
  /** Runs for every document that the page loads. */
  onLoaded: () => void;
  head: ReactNode;
}

/** The server's map of all groups. Its page stays as the user left it while the cards show. */
export function DirectoryMap({ page, start, path, atOnce, onLoaded, head }: Props) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const { top } = useSafeAreaInsets();
  const { dockSpace, onWebMessage } = useShell();
  const shellView = useShellView(start, page);
  const initialPath = useFirstPath(path, atOnce);
  const loading = <LoadingScreen label={t.loading} background={theme.fill} />;
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: dockSpace, backgroundColor: theme.ground }]}>
      <BarHeader title={t.explore} />
      {head}
      <View style={[styles.frame, { borderColor: theme.cardBorder, backgroundColor: theme.fill }]}>
        {initialPath === null ? (
          loading
        ) : (
          <WebPage
            ref={page}
            initialPath={initialPath}
            dockSpace={0}
            pushed
            embedded
            historyGestures={false}
            placeholder={loading}
            onMessage={(message) => {
              if (message.type === "route" && message.nav === "load") onLoaded();
              // The screen is more than this page, which can't close it.
              onWebMessage({ ...shellView(), pop: undefined }, message);
            }}
          />
        )}
      </View>
    </View>
  );
}

/** Where the page begins; null until the switch to the map has come to rest, which loading would hold up. */
function useFirstPath(path: string, atOnce: boolean): string | null {
  const shown = useContext(KeptShown) !== false;
  const [first, setFirst] = useState(atOnce ? path : null);
  const begin = useEffectEvent(() => setFirst((known) => known ?? path));
  useEffect(() => {
    if (!shown) return;
    let frame = 0;
    const timer = setTimeout(() => {
      frame = requestAnimationFrame(() => begin());
    }, SWITCH_MS);
    return () => {
      clearTimeout(timer);
      cancelAnimationFrame(frame);
    };
  }, [shown]);
  return first;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  frame: {
    flex: 1,
    minHeight: 320,
    marginHorizontal: CARD_INSET,
    marginBottom: CARD_INSET,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: "hidden",
  },
});
