import { AlertQueue, type AlertButton } from "./AlertQueue";
import { isForeground, onForeground } from "./appState";
import { steadyNow } from "./steadyClock";
import { openDialog } from "./systemDialog";

export type { AlertButton } from "./AlertQueue";

const queue = new AlertQueue(openDialog, isForeground, steadyNow);
onForeground((foreground) => foreground && queue.raise());

/**
 * The system's own dialog, once those before it have been answered. The back key, or a press beside the dialog, answers
 * as the cancel button does, or as the only one.
 */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: "OK" }]): void {
  queue.ask({ title, message, buttons });
}

/** To be called when a surface has opened above the whole app. */
export function raiseAlert(): void {
  queue.raise();
}

/** What the last user's requests have to say is nobody's business any more. */
export function hushAlerts(): void {
  queue.hush();
}
