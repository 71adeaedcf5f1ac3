import { router } from "expo-router";
import type { NavigatedWindow } from "./pages/browserNavigation";

const handlers: (() => boolean)[] = [];

/**
 * The browser's back button and the Escape key stand for the phone's back key. Left to itself, the browser would put
 * all tabs back to where they were at an earlier address, and the screens opened since would be lost.
 */
export function followBackKey(): void {
  const { navigation }: NavigatedWindow = window;
  navigation?.addEventListener("navigate", (event) => {
    if (event.navigationType !== "traverse" || !event.userInitiated || !event.cancelable) return;
    if (event.destination.index > (navigation.currentEntry?.index ?? 0)) return;
    if (!closeDialog() && !stepBack()) return;
    event.preventDefault();
    // Whoever drives the browser from outside waits for an answer, and gets the address where it is.
    window.history.replaceState(window.history.state, "");
  });

  // On the way down, because the toolkit's text fields keep their keys to themselves.
  document.addEventListener(
    "keydown",
    (event) => {
      if (event.key !== "Escape" || event.defaultPrevented || event.isComposing) return;
      // An open dialog keeps the key for itself.
      if (document.querySelector("dialog[open]")) return;
      // The phone's back key first closes the keyboard.
      const field = focusedField();
      if (field) field.blur();
      else stepBack();
    },
    true,
  );
}

function stepBack(): boolean {
  for (const handler of [...handlers].reverse()) if (handler()) return true;
  if (!router.canGoBack()) return false;
  // Until the browser's own step has been called off, another would count from where that one leads.
  setTimeout(() => router.back());
  return true;
}

function closeDialog(): boolean {
  const dialog = Array.from(document.querySelectorAll<HTMLDialogElement>("dialog[open]")).at(-1);
  if (!dialog) return false;
  // Asked as the browser asks it for the Escape key: the dialog's owner may keep it open.
  if (dialog.dispatchEvent(new Event("cancel", { cancelable: true }))) dialog.close();
  return true;
}

/** The field that somebody is writing in, be it in a page that a frame shows. */
function focusedField(): HTMLElement | null {
  const { activeElement } = document;
  const page = activeElement instanceof HTMLIFrameElement ? activeElement.contentDocument : document;
  return page?.querySelector<HTMLElement>(":read-write:focus") ?? null;
}

/** The newest handler is asked first; one that returns true has used the key. */
export function onBackKey(handler: () => boolean): () => void {
  handlers.push(handler);
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
  };
}
