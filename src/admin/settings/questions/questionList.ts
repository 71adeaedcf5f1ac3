/**
 * Which question is meant. Its place tells that only for as long as the list stays the same, and a change of it may be
 * on its way. Equal questions are told apart by how many stand before.
 */
export interface QuestionMark {
  text: string;
  equalBefore: number;
}

/** Somebody wanted to change a question that isn't there any more. */
export class QuestionGone extends Error {}

export function marksOf(questions: readonly string[]): QuestionMark[] {
  return questions.map((text, index) => ({ text, equalBefore: countOf(text, questions.slice(0, index)) }));
}

/** -1 when it is gone. */
export function placeOf(questions: readonly string[], mark: QuestionMark): number {
  return marksOf(questions).findIndex(
    ({ text, equalBefore }) => text === mark.text && equalBefore === mark.equalBefore,
  );
}

export function withoutQuestion(questions: readonly string[], mark: QuestionMark): string[] {
  const place = placeOf(questions, mark);
  return questions.filter((_, index) => index !== place);
}

/** `began` is the list as it was before: a text that is sent again may have arrived the first time. */
export function withNewQuestion(
  questions: readonly string[],
  text: string,
  began: readonly string[],
): string[] {
  const arrived = placeOf(questions, { text, equalBefore: countOf(text, began) }) >= 0;
  return arrived ? [...questions] : [...questions, text];
}

export function withChangedQuestion(
  questions: readonly string[],
  mark: QuestionMark,
  text: string,
): string[] {
  const place = placeOf(questions, mark);
  // Here too, the text may have arrived before.
  if (place < 0 && !questions.includes(text)) throw new QuestionGone();
  return questions.map((question, index) => (index === place ? text : question));
}

function countOf(text: string, questions: readonly string[]): number {
  return questions.filter((question) => question === text).length;
}
