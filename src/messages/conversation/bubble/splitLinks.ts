const LINK = /https?:\/\/[^\s<>"]+[^\s<>".,;:!?)\]']/gi;

interface Stretch {
  /** Where it begins in the text. */
  at: number;
  part: string;
  isLink: boolean;
}

/** Cuts a plain text at its web addresses. What ends a sentence or a bracket isn't part of them. */
export function splitLinks(text: string): Stretch[] {
  const stretches: Stretch[] = [];
  let at = 0;
  const add = (end: number, isLink: boolean) => {
    if (end > at) stretches.push({ at, part: text.slice(at, end), isLink });
    at = end;
  };
  for (const { index, 0: link } of text.matchAll(LINK)) {
    add(index, false);
    add(index + link.length, true);
  }
  add(text.length, false);
  return stretches;
}
