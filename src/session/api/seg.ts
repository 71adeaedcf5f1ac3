/** A text as it stands in an address. Half a character, which a cut text may end in, becomes the replacement character. */
export function encoded(text: string): string {
  // oxlint-disable-next-line no-restricted-globals
  return encodeURIComponent(text.replace(/\p{Surrogate}/gu, "\uFFFD"));
}

/** A value as one part of a path. "." and ".." can't be one, as they lead elsewhere. */
export function seg(value: string | number): string {
  return encoded(String(value).replace(/^\.\.?$/, "\uFFFD"));
}
