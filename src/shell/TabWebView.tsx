import { useEffect, useImperativeHandle, useRef, useState, type Ref } from "react";
import { openSystemBrowser } from "@/platform/browser";
import { useColourScheme } from "@/platform/colourScheme";
import { WebView, type WebViewCommands } from "@/platform/webView";
import { KAVRO_ORIGIN, KAVRO_URL, USER_AGENT_SUFFIX } from "@/session/config";
import { useLook } from "@/ui/look";
import { bootstrapScript, liveLookScript, parseBridgeMessage, type BridgeMessage } from "./bridge";
import { goScript, HISTORY_BACK_SCRIPT, menuAnswerScript, themeScript } from "./pageCommands";
import { answerNavigation } from "./pageNavigation";
import { PageReloads } from "./PageReloads";
import { DOCK_HIDDEN_ROUTES } from "./paths";
import type { WebViewHandle } from "./useShell";

export interface TabWebViewProps {
  ref?: Ref<WebViewHandle>;
  /** The page to load; a later change does nothing. */
  initialPath: string;
  dockSpace: number;
  takeOver: RegExp;
  onMessage: (message: BridgeMessage) => void;
  /** The web view's own back and forward swipes, where the platform has them. */
  historyGestures?: boolean;
  onNavigation?: (canGoBack: boolean) => void;
  pushed?: boolean;
  embedded?: boolean;
  /** `status` is that of the server's answer when it is an error, 0 without an answer, else 200. */
  onLoadEnd?: (status: number) => void;
  waitStart?: number;
  /** The page's process has died: this view can't show anything any more. */
  onGone?: () => void;
}

/** One page of the server, and whatever it leads to, signed in and in touch with the app. */
export function TabWebView({
  ref,
  initialPath,
  dockSpace,
  takeOver,
  onMessage,
  historyGestures = true,
  onNavigation,
  pushed = false,
  embedded = false,
  onLoadEnd,
  waitStart,
  onGone,
}: TabWebViewProps) {
  const view = useRef<WebViewCommands>(null);
  const canGoBack = useRef(false);
  const [reloads] = useState(() => new PageReloads());

  useImperativeHandle(ref, () => {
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
  }, []);

  const scheme = useColourScheme();
  const look = useLook();
  const shown = useRef({ scheme, look });
  useEffect(() => {
    const before = shown.current;
    shown.current = { scheme, look };
    if (before.scheme !== scheme) view.current?.run(themeScript(scheme));
    if (before.look !== look) view.current?.run(liveLookScript(look));
  }, [scheme, look]);

  return (
    <WebView
      ref={view}
      address={KAVRO_URL + initialPath}
      userAgentSuffix={USER_AGENT_SUFFIX}
      documentScript={bootstrapScript(
        dockSpace,
        DOCK_HIDDEN_ROUTES,
        takeOver,
        pushed,
        scheme,
        embedded,
        waitStart,
        look,
      )}
      historyGestures={historyGestures}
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
        onLoadEnd?.(status);
      }}
      onHistory={(possible) => {
        canGoBack.current = possible;
        onNavigation?.(possible);
      }}
      onGone={() => onGone?.()}
    />
  );
}

function originOf(address: string): string | null {
  try {
    return new URL(address).origin;
  } catch {
    return null;
  }
}
