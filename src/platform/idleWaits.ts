/** Only a browser lets work wait for an idle moment (`idleWaits.web.ts`). */
export function limitIdleWaits(): void {}
