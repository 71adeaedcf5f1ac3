/** A browser's keyboard makes the page smaller, and the list with it. */
export function chatScroll(_bottomInset: number, _inverted: boolean): undefined {}
