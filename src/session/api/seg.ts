/**
 * A value as one part of an address. Half a character, which a cut text may end in, becomes the replacement
 * character: the encoder would raise.
 */
export function seg(value: string | number): string {
  return encodeURIComponent(String(value).replace(/\p{Surrogate}/gu, "\uFFFD"));
}
