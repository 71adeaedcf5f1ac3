/** The phone hands its links to the router by itself; a browser needs `systemLinks.web.ts` for it. */
export function followSystemLinks(): void {}
