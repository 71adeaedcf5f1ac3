import type { AuthSessionResult } from "./authSession";
import { openDialog } from "./browserDialog";

/**
 * The browser's stand-in for the phone's sign-in browser: a dialog with the page in a frame. A page can't lead a
 * browser back to the app through an address of the app's own, so a sign-in page that is to work here posts that
 * address to the window around it: `parent.postMessage("kavro://…", "*")`.
 */
export function openAuthSession(address: string, returnAddress: string): Promise<AuthSessionResult> {
  const dialog = document.createElement("dialog");
  dialog.setAttribute("aria-label", new URL(address).host);
  dialog.style.cssText = `box-sizing:border-box;width:100vw;height:100dvh;max-width:480px;max-height:none;padding:0;
    border:0;background:#fff;color:#111827`;

  const bar = document.createElement("div");
  bar.style.cssText = `display:flex;align-items:center;height:52px;padding:0 4px 0 16px;
    font:500 15px system-ui,sans-serif;border-bottom:1px solid #e5e7eb`;
  const host = document.createElement("span");
  host.textContent = new URL(address).host;
  host.style.flex = "1";
  const close = document.createElement("button");
  close.textContent = "✕";
  close.setAttribute("aria-label", "Luk browseren");
  close.style.cssText =
    "width:48px;height:48px;border:0;background:none;color:inherit;font-size:18px;cursor:pointer";
  bar.append(host, close);

  const frame = document.createElement("iframe");
  frame.src = address;
  frame.title = host.textContent;
  frame.style.cssText = "display:block;width:100%;height:calc(100% - 53px);border:0";
  dialog.append(bar, frame);

  return new Promise((resolve) => {
    const end = (result: AuthSessionResult) => {
      window.removeEventListener("message", received);
      dialog.close();
      dialog.remove();
      resolve(result);
    };
    const received = ({ source, data }: MessageEvent) => {
      if (source !== frame.contentWindow || typeof data !== "string") return;
      if (data.startsWith(returnAddress)) end({ type: "success", url: data });
    };
    window.addEventListener("message", received);
    close.addEventListener("click", () => end({ type: "cancel" }));
    dialog.addEventListener("cancel", (event) => {
      event.preventDefault();
      // The phone says the same when the user merely goes back to the app.
      end({ type: "dismiss" });
    });
    document.body.append(dialog);
    openDialog(dialog);
  });
}
