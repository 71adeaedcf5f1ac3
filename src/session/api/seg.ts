/**
 * A value as one part of an address. What can't be one becomes the replacement character: half a character, which a cut
 * text may end in, and "." and "..", which lead elsewhere.
 */
export function seg(value: string | number): string {
  return encodeURIComponent(String(value).replace(/\p{Surrogate}|^\.\.?$/gu, "\uFFFD"));
}
