import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import type { NavigatedWindow } from "./browserNavigation";
import { FrameHistory } from "./frameHistory";
import type { WebViewCommands, WebViewProps } from "./webView";

declare global {
  interface HTMLIFrameElement {
    /**
     * Makes the frame's new document a page of the app's web view. On the phone this happens before the page's
     * own scripts run. So that it does here too, a server for browser clients begins the head of its pages with
     *
     *     <script>frameElement?.startPage?.()</script>
     *
     * which does nothing anywhere else. A page without that line is started when it has loaded.
     */
    startPage?: () => void;
  }
}

// Written in the page itself: its messages have to come from its own window.
const CHANNEL = `window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, location.origin) };`;

/** The frame's window while its document is on the client's own origin; others can't be reached into. */
function pageOf(frame: HTMLIFrameElement): NavigatedWindow | null {
  return frame.contentDocument && frame.contentWindow;
}

function runIn(page: NavigatedWindow, script: string): void {
  const element = page.document.createElement("script");
  element.textContent = script;
  page.document.documentElement.append(element);
  element.remove();
}

/** As `onLoadEnd` tells it. */
function statusOf(page: Window): number {
  const [load] = page.performance.getEntriesByType("navigation");
  const status = load && "responseStatus" in load ? Number(load.responseStatus) : 200;
  return status >= 400 ? status : 200;
}

/** The phone's back key reaches the app whatever has the focus; so does the key that stands for it here. */
function backKeyPressed({ key, defaultPrevented }: KeyboardEvent): void {
  if (key !== "Escape" || defaultPrevented) return;
  document.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true }));
}

/** A web view has no other windows. */
function keepInFrame(click: MouseEvent): void {
  for (const element of click.composedPath()) {
    if ("href" in element && "target" in element) element.target = "_self";
  }
}

/** Shows an address in the frame until the returned function is called. `props` gives the newest ones. */
function showIn(frame: HTMLIFrameElement, address: string, props: () => WebViewProps) {
  const started = new WeakSet<Document>();
  const history = new FrameHistory(
    address,
    frame,
    (wanted) => props().shouldLoad(wanted, true),
    (canGoBack) => props().onHistory(canGoBack),
  );

  const startPage = () => {
    const page = pageOf(frame);
    if (!page || started.has(page.document)) return;
    started.add(page.document);
    if (!history.follow(page)) return;
    runIn(page, CHANNEL + props().documentScript);
    page.addEventListener("keydown", backKeyPressed);
    // After the script above, which leaves links to other windows alone.
    page.addEventListener("click", keepInFrame, true);
  };

  const loaded = () => {
    startPage();
    const page = pageOf(frame);
    frame.title = page ? page.document.title : new URL(history.address).host;
    if (page) return props().onLoadEnd(statusOf(page));
    // A page of another origin and the browser's own error page look alike from here. An answer that can be read is
    // one of the client's own origin, whose page could be reached into if it were there.
    fetch(history.address, { method: "HEAD", mode: "no-cors" }).then(
      ({ type }) => props().onLoadEnd(type === "opaque" ? 200 : 0),
      () => props().onLoadEnd(0),
    );
  };

  const received = ({ source, data, origin }: MessageEvent) => {
    if (source === frame.contentWindow && typeof data === "string") props().onMessage(data, origin);
  };

  frame.startPage = startPage;
  frame.addEventListener("load", loaded);
  window.addEventListener("message", received);
  frame.src = address;

  return {
    back: () => history.go(-1),
    reload: () => history.reload(),
    run: (script: string) => {
      const page = pageOf(frame);
      if (page) runIn(page, script);
    },
    stop: () => {
      frame.startPage = undefined;
      frame.removeEventListener("load", loaded);
      window.removeEventListener("message", received);
    },
  };
}

/** The browser's web view: a frame with the same scripts, messages and rules as on the phone. */
export function WebView(props: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const commands = useRef<WebViewCommands>(null);
  const [address] = useState(props.address);
  const newestProps = useEffectEvent(() => props);

  useEffect(() => {
    const element = frame.current;
    if (!element) return;
    const { cookie } = newestProps();
    if (cookie !== null) document.cookie = cookie;
    const shown = showIn(element, address, () => newestProps());
    commands.current = shown;
    return shown.stop;
  }, [address]);

  useImperativeHandle(
    props.ref,
    () => ({
      back: () => commands.current?.back(),
      reload: () => commands.current?.reload(),
      run: (script) => commands.current?.run(script),
    }),
    [],
  );

  // A sandbox would shut out the scripts that the phone's web view runs too.
  // oxlint-disable-next-line react/iframe-missing-sandbox
  return <iframe ref={frame} style={{ flex: 1, width: "100%", height: "100%", border: 0 }} />;
}
