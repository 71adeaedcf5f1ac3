// The phone has all screens built in; a browser gets them over the network (`fetchScreens.web.ts`).

export function insistOnScreens(): void {}

export async function fetchScreens(): Promise<void> {}
