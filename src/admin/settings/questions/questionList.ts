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

/**
 * Moves a question up or down past one beside it. Where it has come past that already, as another administrator has done
 * the same, it stays.
 */
export function movedPast(
  questions: readonly string[],
  mark: QuestionMark,
  passed: QuestionMark,
  offset: -1 | 1,
): string[] {
  const [from, to] = [placeOf(questions, mark), placeOf(questions, passed)];
  if (from < 0 || to < 0 || Math.sign(from - to) === offset) return [...questions];
  const others = questions.filter((_, index) => index !== from);
  return [...others.slice(0, to), mark.text, ...others.slice(to)];
}

/**
 * Writes a question in its place, or a new one behind the others. `marks` are all that it may be known by: a text that
 * was sent before may have arrived without an answer. Also gives what it is known by from now on.
 */
export function withQuestion(
  questions: readonly string[],
  marks: readonly QuestionMark[],
  text: string,
  isNew: boolean,
): { questions: string[]; mark: QuestionMark } {
  const found = marks.map((mark) => placeOf(questions, mark)).find((place) => place >= 0);
  if (found === undefined && !isNew) throw new QuestionGone();
  const place = found ?? questions.length;
  return {
    questions: [...questions.slice(0, place), text, ...questions.slice(place + 1)],
    mark: { text, equalBefore: countOf(text, questions.slice(0, place)) },
  };
}

function countOf(text: string, questions: readonly string[]): number {
  return questions.filter((question) => question === text).length;
}
