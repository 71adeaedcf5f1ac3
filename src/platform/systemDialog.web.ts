/*
 * Builds a dialog element by hand, fills it with a heading, an optional message and a row of
 * buttons, and puts it on the page. A button only notes itself as the answer and closes the
 * dialog; the listener for `close` then clears up and reports. So a button, the Escape key and the
 * returned function all end at the same place.
 */
import type { AlertButton, DialogEnd, Question } from "./AlertQueue";
import { currentColourScheme } from "./colourScheme";
import { openDialog as openAbove } from "./pages/browserDialog";
import { hasCome } from "./presses/underFinger";
import { steadyNow } from "./steadyClock";

const COLOURS = {
  light: { card: "#ffffff", text: "#111827", muted: "#4b5563", accent: "#4f46e5", danger: "#b91c1c" },
  dark: { card: "#1f2937", text: "#f9fafb", muted: "#d1d5db", accent: "#a5b4fc", danger: "#fca5a5" },
};

/** The browser's stand-in for a system alert: a modal dialog with the same texts and buttons in their order. */
export function openDialog({ title, message, buttons }: Question, { answered }: DialogEnd): () => void {
  // The colours are read once, so a dialog that is open keeps them when the scheme changes.
  const colours = COLOURS[currentColourScheme()];
  const dialog = document.createElement("dialog");
  dialog.setAttribute("role", "alertdialog");
  dialog.setAttribute("aria-label", title);
  dialog.style.cssText = `box-sizing:border-box;width:min(340px,calc(100vw - 48px));border:0;border-radius:20px;
    padding:22px 22px 12px;background:${colours.card};color:${colours.text};
    font:400 16px/1.45 Inter-Regular,system-ui,sans-serif;overflow-wrap:anywhere;box-shadow:0 12px 40px rgba(0,0,0,.35)`;

  const heading = document.createElement("h2");
  heading.textContent = title;
  heading.style.cssText = "margin:0 0 8px;font:18px/1.3 Inter-SemiBold,system-ui,sans-serif";
  dialog.append(heading);
  if (message) {
    dialog.setAttribute("aria-description", message);
    const body = document.createElement("p");
    body.textContent = message;
    body.style.cssText = `margin:0;max-height:50vh;overflow-y:auto;color:${colours.muted};white-space:pre-line`;
    dialog.append(body);
  }

  const row = document.createElement("div");
  row.style.cssText = "display:flex;flex-wrap:wrap;justify-content:flex-end;gap:4px;margin-top:14px";
  dialog.append(row);

  // Stays undefined when the dialog closes without a button, and `answered` is then told of no
  // button.
  let answer: AlertButton | undefined;
  for (const button of buttons) {
    const element = buttonFor(button, colours);
    // Noted before the button is on the page, so no click can come earlier than its time.
    hasCome(element, steadyNow());
    element.addEventListener("click", () => {
      answer = button;
      dialog.close();
    });
    row.append(element);
  }
  dialog.addEventListener("close", () => {
    dialog.remove();
    answered(answer);
  });
  // A dialog has to be in the document before it can be shown as a modal one.
  document.body.append(dialog);
  openAbove(dialog);
  return () => dialog.close();
}

function buttonFor({ text, style }: AlertButton, colours: (typeof COLOURS)["light"]): HTMLButtonElement {
  const element = document.createElement("button");
  element.type = "button";
  element.textContent = text;
  element.style.cssText = `min-height:44px;padding:0 12px;border:0;border-radius:10px;background:none;
    color:${style === "destructive" ? colours.danger : colours.accent};
    font:16px Inter-${style === "cancel" ? "Regular" : "SemiBold"},system-ui,sans-serif;cursor:pointer`;
  return element;
}
