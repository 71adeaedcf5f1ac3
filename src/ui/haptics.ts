/*
 * Puts a switch of the user's in front of the platform's haptics: the three effects have the
 * platform's names and do nothing while it is off. The choice is read from the store at the first
 * need and then held in memory for the rest of the process.
 */
import {
  impactAsync as platformImpact,
  notificationAsync as platformNotification,
  selectionAsync as platformSelection,
  type ImpactFeedbackStyle,
  type NotificationFeedbackType,
} from "@/platform/haptics";
import { readSecret } from "@/platform/secureStore";
import { keepChoice } from "./keepChoice";

export { ImpactFeedbackStyle, NotificationFeedbackType } from "@/platform/haptics";

const STORAGE_KEY = "kavro.haptics";

/** Unknown until first needed. */
let on: boolean | null = null;

/** A choice of this device alone; on unless it was switched off. */
export function hapticsOn(): boolean {
  on ??= readChoice();
  return on;
}

function readChoice(): boolean {
  try {
    // Only "0" means off; null and an empty text leave them on.
    return readSecret(STORAGE_KEY) !== "0";
  } catch {
    return true;
  }
}

export function setHapticsOn(choice: boolean): void {
  // Set before it is stored, so the choice holds even where storing fails.
  on = choice;
  keepChoice(STORAGE_KEY, choice);
}

export async function selectionAsync(): Promise<void> {
  if (hapticsOn()) await platformSelection();
}

export async function impactAsync(style: ImpactFeedbackStyle): Promise<void> {
  if (hapticsOn()) await platformImpact(style);
}

export async function notificationAsync(type: NotificationFeedbackType): Promise<void> {
  if (hapticsOn()) await platformNotification(type);
}
