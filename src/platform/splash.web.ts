/** A browser has no splash screen: what was asked for is kept here for tests to read. */
export const splashCalls: ("keep" | "hide")[] = [];

export async function keepSplash(): Promise<void> {
  splashCalls.push("keep");
}

export function hideSplash(): void {
  splashCalls.push("hide");
}
