const handlers: (() => boolean)[] = [];

/** In a browser the Escape key stands for the phone's back key. An open dialog keeps it for itself. */
function escapePressed(event: KeyboardEvent): void {
  if (event.key !== "Escape" || event.defaultPrevented) return;
  if (document.querySelector("dialog[open]")) return;
  for (const handler of [...handlers].reverse()) {
    if (handler()) {
      event.preventDefault();
      return;
    }
  }
}

export function onBackKey(handler: () => boolean): () => void {
  if (handlers.length === 0) globalThis.document?.addEventListener("keydown", escapePressed);
  handlers.push(handler);
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
    if (handlers.length === 0) globalThis.document?.removeEventListener("keydown", escapePressed);
  };
}
