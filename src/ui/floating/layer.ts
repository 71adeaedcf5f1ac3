import type { ReactElement } from "react";
import type { HostInstance } from "react-native";
import { createStore } from "@/ui/store";

interface FloatingLayer {
  /** The component that shows the layer. */
  owner: object;
  node: ReactElement;
  /**
   * Asks the owner to take the layer away. `dismissed` is true when the user closed the layer itself, and false when
   * it gives way to something else.
   */
  onClose: (dismissed: boolean) => void;
}

/** Something open among what the page itself shows, such as suggestions. */
interface OpenPart {
  holds: (touched: HostInstance) => boolean;
  onClose: () => void;
}

/** For this long after the touch that closed a layer, gestures do nothing. */
const TOUCH_GUARD_MS = 150;

/** What floats above the app; there is one layer at most. */
export const floatingLayer = createStore<FloatingLayer | null>(null);

/** A touch that began while a layer was open is still down. */
let closingTouch = false;
let closingTouchLiftedAt = 0;

export function showFloating(layer: FloatingLayer): void {
  const open = floatingLayer.get();
  if (open && open.owner !== layer.owner) open.onClose(false);
  floatingLayer.set(layer);
}

export function hideFloating(owner: object): void {
  if (floatingLayer.get()?.owner === owner) floatingLayer.set(null);
}

export function closeFloating(dismissed: boolean): void {
  floatingLayer.get()?.onClose(dismissed);
}

const openParts = new Set<OpenPart>();

/** A touch elsewhere closes the part, and acts as always. Returns the way to end that. */
export function closeAtTouchElsewhere(part: OpenPart): () => void {
  openParts.add(part);
  return () => openParts.delete(part);
}

/** Another page shows, and nothing of what was open on the last one goes along. */
export function pageChanged(): void {
  for (const part of openParts) part.onClose();
  closeFloating(false);
}

/** Returns whether the touch closes a layer, and so does nothing else. */
export function contentTouched(touched: HostInstance): boolean {
  for (const part of openParts) if (!part.holds(touched)) part.onClose();
  closingTouch = floatingLayer.get() !== null;
  closeFloating(false);
  return closingTouch;
}

export function contentReleased(now: number): void {
  if (closingTouch) closingTouchLiftedAt = now;
  closingTouch = false;
}

/** Whether a gesture that begins now belongs to the touch that closes a layer, and so does nothing. */
export function gesturesHeld(now: number): boolean {
  return floatingLayer.get() !== null || closingTouch || now - closingTouchLiftedAt < TOUCH_GUARD_MS;
}
