import { useEffect, useImperativeHandle, useRef, useState, type Ref, type RefObject } from "react";
import { openSystemBrowser } from "@/platform/pages/browser";
import { useColourScheme } from "@/platform/colourScheme";
import { WebView, type WebViewCommands } from "@/platform/pages/webView";
import { KAVRO_ORIGIN, KAVRO_URL, USER_AGENT_SUFFIX } from "@/session/config";
import { useSelfId } from "@/session/useSelfId";
import type { WebViewHandle } from "@/shell/useShell";
import { useLook } from "@/ui/look";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { parseBridgeMessage, type BridgeMessage } from "./bridge";
import { bootstrapScript, type BootstrapOptions } from "./bootstrapScript";
import { goScript, HISTORY_BACK_SCRIPT, liveLookScript, menuAnswerScript, themeScript } from "./pageCommands";
import { answerNavigation } from "./pageNavigation";
import { PageReloads } from "./PageReloads";
import { useSessionCookie } from "./useSessionCookie";

export interface BridgedWebViewProps extends Omit<BootstrapOptions, "theme" | "look" | "userId" | "cookie"> {
  ref: Ref<WebViewHandle>;
  /** The page to load; a later change does nothing. */
  initialPath: string;
  onMessage: (message: BridgeMessage) => void;
  /** The web view's own back and forward swipes, where the platform has them. */
  historyGestures?: boolean;
  /** The page has moved. */
  onNavigation?: (canGoBack: boolean) => void;
  /** `status` is that of the server's answer when it is an error, 0 without an answer, else 200. */
  onLoadEnd: (status: number) => void;
  /** The page's process has died: this view can't show anything any more. */
  onGone: () => void;
}

/** One page of the server, and whatever it leads to, signed in and in touch with the app. */
export function TabWebView({
  ref,
  initialPath,
  onMessage,
  historyGestures = true,
  onNavigation,
  onLoadEnd,
  onGone,
  dockSpace,
  takeOver,
  waitStart,
  pushed,
  embedded,
}: BridgedWebViewProps) {
  const view = useRef<WebViewCommands>(null);
  const canGoBack = useRef(false);
  const [reloads] = useState(() => new PageReloads());

  useImperativeHandle(ref, () => handleOf(view, canGoBack), []);
  const { theme, look } = useLookInPage(view);
  const t = useT(commonMessages);
  const userId = useSelfId();
  const cookie = useSessionCookie();
  const script = { dockSpace, takeOver, theme, look, waitStart, pushed, embedded, userId, cookie };

  return (
    <WebView
      ref={view}
      address={KAVRO_URL + initialPath}
      cookie={cookie}
      userAgentSuffix={USER_AGENT_SUFFIX}
      documentScript={bootstrapScript(script)}
      historyGestures={historyGestures}
      savingFile={t.loading}
      shouldLoad={(address, topFrame) => {
        const answer = answerNavigation(address, topFrame);
        if (answer === "leaveApp") openSystemBrowser(address).catch(() => {});
        else if (answer !== "load") onMessage({ type: "open", path: answer.open });
        return answer === "load";
      }}
      onMessage={(text, sender) => {
        // The view also shows pages of the identity broker, and those have no say here.
        const message = originOf(sender) === KAVRO_ORIGIN ? parseBridgeMessage(text) : null;
        if (message) onMessage(message);
      }}
      onLoadEnd={(status) => {
        reloads.loadEnded(status, () => view.current?.reload());
        onLoadEnd(status);
      }}
      onHistory={(possible) => {
        canGoBack.current = possible;
        onNavigation?.(possible);
      }}
      onGone={onGone}
    />
  );
}

type ViewRef = RefObject<WebViewCommands | null>;

function handleOf(view: ViewRef, canGoBack: RefObject<boolean>): WebViewHandle {
  const run = (script: string) => view.current?.run(script);
  return {
    go: (path) => run(goScript(path)),
    replace: (path) => run(goScript(path, true)),
    historyBack: () => run(HISTORY_BACK_SCRIPT),
    goBack: () => {
      const possible = canGoBack.current;
      if (possible) view.current?.back();
      return possible;
    },
    reload: () => view.current?.reload(),
    inject: run,
    menuSelect: (id, key, emoji) => run(menuAnswerScript(id, key, emoji)),
  };
}

/** The theme and look for the next document; the one that shows follows their changes. */
function useLookInPage(view: ViewRef) {
  const theme = useColourScheme();
  const look = useLook();
  const shown = useRef({ theme, look });
  useEffect(() => {
    const before = shown.current;
    shown.current = { theme, look };
    if (before.theme !== theme) view.current?.run(themeScript(theme));
    if (before.look !== look) view.current?.run(liveLookScript(look));
  }, [view, theme, look]);
  return { theme, look };
}

function originOf(address: string): string | null {
  try {
    return new URL(address).origin;
  } catch {
    return null;
  }
}
