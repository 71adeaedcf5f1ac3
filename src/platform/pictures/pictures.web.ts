/** A browser keeps pictures by the rules that came with them. */
export function forgetPictures(): void {}
