import type { ReactElement } from "react";

export interface FloatingEntry {
  /** The component that shows the layer. */
  owner: object;
  node: ReactElement;
  /** Asks the owner to take the layer away. `dismissed`: the user closed this very layer, not in passing. */
  onClose: (dismissed: boolean) => void;
}

/** How long after the touch that closed a layer has lifted gestures still do nothing. */
const TOUCH_GUARD_MS = 150;

let entry: FloatingEntry | null = null;
/** A touch that began while a layer was open is still down. */
let closingTouch = false;
let closingTouchLiftedAt = 0;
const listeners = new Set<() => void>();

function setEntry(next: FloatingEntry | null): void {
  entry = next;
  for (const listener of listeners) listener();
}

/** The layer that floats above the app; there is one at most. */
export function floatingEntry(): FloatingEntry | null {
  return entry;
}

export function onFloatingChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function showFloating(next: FloatingEntry): void {
  if (entry && entry.owner !== next.owner) entry.onClose(false);
  setEntry(next);
}

export function hideFloating(owner: object): void {
  if (entry?.owner === owner) setEntry(null);
}

export function closeFloating(dismissed: boolean): void {
  entry?.onClose(dismissed);
}

/** Returns whether the touch is used up by closing a layer. */
export function contentTouched(): boolean {
  closingTouch = entry !== null;
  closeFloating(false);
  return closingTouch;
}

export function contentReleased(now: number): void {
  if (closingTouch) closingTouchLiftedAt = now;
  closingTouch = false;
}

/** Whether a gesture that begins now belongs to a touch that only closes a layer. */
export function gesturesHeld(now: number): boolean {
  return entry !== null || closingTouch || now - closingTouchLiftedAt < TOUCH_GUARD_MS;
}
