/** What is sent of a field's text. Where a picture was pasted, some keyboards leave a character that stands for it. */
export function writtenText(text: string): string {
  return text.replaceAll("\uFFFC", "").trim();
}
