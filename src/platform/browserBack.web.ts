interface NavigateEvent extends Event {
  readonly navigationType: "push" | "replace" | "reload" | "traverse";
  /** True for the browser's own buttons, false for the router's steps through the history. */
  readonly userInitiated: boolean;
}

type Listener = (event: NavigateEvent) => void;

/** TypeScript doesn't know it yet, and older browsers lack it: their back button can't be caught. */
interface Navigation {
  addEventListener(type: "navigate", listener: Listener): void;
  removeEventListener(type: "navigate", listener: Listener): void;
}

/**
 * Calls `onBack` in place of letting the browser's own back button leave the screen: the navigator would learn of
 * it only afterwards. Returns the way to stop.
 */
export function catchBrowserBack(onBack: () => void): () => void {
  const { navigation }: Window & { navigation?: Navigation } = window;
  const catchBack: Listener = (event) => {
    if (event.navigationType !== "traverse" || !event.userInitiated || !event.cancelable) return;
    event.preventDefault();
    // Whoever drives the browser from outside waits for an answer, and gets the address where it is.
    window.history.replaceState(window.history.state, "");
    onBack();
  };
  navigation?.addEventListener("navigate", catchBack);
  return () => navigation?.removeEventListener("navigate", catchBack);
}
