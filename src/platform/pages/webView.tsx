import { useEffect, useImperativeHandle, useRef, useState, type Ref } from "react";
import NativeWebView from "react-native-webview";
import { useKeyboardHeight } from "../fields/keyboardHeight";

export interface WebViewCommands {
  /** One entry back in the view's own history. */
  back(): void;
  reload(): void;
  /** Runs a script in the page that shows. */
  run(script: string): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewCommands>;
  /** The page to load; a later change does nothing. */
  address: string;
  /** With its attributes: the first page is already asked for with it. A later change does nothing. */
  cookie: string | null;
  /** What the view adds to its browser's name. */
  userAgentSuffix: string;
  /** Runs at the start of every top-level document, and may run in it once more. */
  documentScript: string;
  /** The view's own back and forward swipes, where the platform has them. */
  historyGestures: boolean;
  /** What the phone says when a page has it save a file. */
  savingFile: string;
  /** Whether the view loads an address that a page goes to. */
  shouldLoad: (address: string, topFrame: boolean) => boolean;
  /** `sender` is an address on the origin of the document that posted the text. */
  onMessage: (text: string, sender: string) => void;
  /** A load has ended. The status is the server's if that is an error, 0 if no answer came, else 200. */
  onLoadEnd: (status: number) => void;
  /** The page has moved. */
  onHistory: (canGoBack: boolean) => void;
  /** The page's process has died, and the view with it. */
  onGone: () => void;
}

/** What a view asks the server for, already signed in. `cookie` comes with its attributes. */
export function pageSource(address: string, cookie: string | null) {
  return { uri: address, headers: cookie === null ? undefined : { Cookie: cookie.replace(/;.*/, "") } };
}

/** Android reports a failed load twice: as finished, and right after that as failed. */
const FAILURE_FOLLOWS_MS = 50;

/**
 * Android tells the origin of the document that has sent a message. A web view too old for that gives the page's own
 * address, whichever frame in it has spoken: nobody can answer for those.
 */
function isOrigin(address: string): boolean {
  return /^https?:\/\/[^/?#]+$/.test(address);
}

export function WebView({ ref, address, cookie, ...props }: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  const finished = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The error that the server answered the current load with; Android tells it before the load itself begins. */
  const httpError = useRef<number>(undefined);
  const [source] = useState(() => pageSource(address, cookie));
  const keyboardHeight = useKeyboardHeight();

  useImperativeHandle(
    ref,
    () => ({
      back: () => view.current?.goBack(),
      reload: () => view.current?.reload(),
      run: (script) => view.current?.injectJavaScript(script),
    }),
    [],
  );
  useEffect(() => () => clearTimeout(finished.current), []);

  return (
    <NativeWebView
      ref={view}
      source={source}
      applicationNameForUserAgent={props.userAgentSuffix}
      injectedJavaScriptBeforeContentLoaded={props.documentScript}
      // Android sometimes runs the one above in the document that is just going: this is when the new one has loaded.
      injectedJavaScript={props.documentScript}
      allowsBackForwardNavigationGestures={props.historyGestures}
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      pullToRefreshEnabled
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      setSupportMultipleWindows={false}
      downloadingMessage={props.savingFile}
      // Every address goes to `shouldLoad`, those of other schemes too.
      originWhitelist={["*"]}
      // Android asks about frames only for other schemes than http, and then doesn't say that it is a frame.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => props.shouldLoad(url, isTopFrame !== false)}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (isOrigin(url)) props.onMessage(data, url);
      }}
      onNavigationStateChange={({ canGoBack }) => props.onHistory(canGoBack)}
      onHttpError={({ nativeEvent }) => {
        httpError.current = nativeEvent.statusCode;
      }}
      onLoad={() => {
        const status = httpError.current ?? 200;
        httpError.current = undefined;
        clearTimeout(finished.current);
        finished.current = setTimeout(() => props.onLoadEnd(status), FAILURE_FOLLOWS_MS);
      }}
      onError={() => {
        clearTimeout(finished.current);
        props.onLoadEnd(0);
      }}
      onRenderProcessGone={props.onGone}
      renderLoading={() => <></>}
      renderError={() => <></>}
      style={{ backgroundColor: "transparent" }}
      // The keyboard lies over the app; a page only moves the field in use above it when its own view ends there.
      containerStyle={{ paddingBottom: keyboardHeight }}
    />
  );
}
