/** A browser makes no copies. */
export function forgetPicked(): void {}
