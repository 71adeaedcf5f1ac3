interface TextPart {
  text: string;
  /** Which of the text's links it is, from 0; null for plain text. */
  link: number | null;
}

/** A text whose links stand in square brackets, cut at these. */
export function linkParts(text: string): TextPart[] {
  return text
    .split(/\[([^\]]*)\]/)
    .map((part, at) => ({ text: part, link: at % 2 === 1 ? (at - 1) / 2 : null }))
    .filter((part) => part.link !== null || part.text !== "");
}
