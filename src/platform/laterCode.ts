/** The phone has all code built in; a browser gets some of it later (`laterCode.web.ts`). */
export function insistOnLaterCode(): void {}
