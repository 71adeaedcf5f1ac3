/** A list's `keyboardDismissMode`: whoever drags it has done typing. */
export const DRAG_ENDS_TYPING = "on-drag";
