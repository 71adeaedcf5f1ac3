/** A phone moves its screen reader by itself; a browser's keyboard needs `focusInReach.web.ts` for it. */
export function keepFocusInReach(): void {}
