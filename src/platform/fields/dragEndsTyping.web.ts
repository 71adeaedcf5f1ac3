/** In a browser any scroll counts as a drag, also the one by which a list gets shorter under a search. */
export const DRAG_ENDS_TYPING = "none";
