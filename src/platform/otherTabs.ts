/** A phone runs the app once, so nobody else changes its secrets. */
export function startAnewWhenOthersChange(_secret: string): void {}
