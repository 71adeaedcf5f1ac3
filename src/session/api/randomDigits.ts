/** As many random digits in base 36 as asked for: the usual one-liner over one random number sometimes gives fewer. */
export function randomDigits(count: number): string {
  return Array.from({ length: count }, () => Math.floor(Math.random() * 36).toString(36)).join("");
}
