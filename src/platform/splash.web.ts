/** A browser has no splash screen. */
export async function keepSplash(): Promise<void> {}

export function hideSplash(): void {}
