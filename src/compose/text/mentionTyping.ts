import {
  mentionRuns,
  mentionToken,
  ownName,
  type Mention,
  type MentionedText,
  type MentionId,
} from "./mentions";

/** The mention that is being typed: where its "@" stands, and what follows it. */
interface MentionQuery {
  start: number;
  query: string;
}

export interface MentionChoice {
  id: MentionId;
  name: string;
}

/** A field's new text after somebody was picked. */
export interface PickedMention extends MentionedText {
  caret: number;
}

const QUERY = /(?:^|[\s(])@([\p{L}\p{N}_.-]*)$/u;
/** In characters; none takes more than two units. */
const QUERY_LENGTH = 30;

export function mentionQuery(text: string, caret: number): MentionQuery | null {
  const query = QUERY.exec(text.slice(Math.max(0, caret - 2 * QUERY_LENGTH - 2), caret))?.[1];
  if (query === undefined || [...query].length > QUERY_LENGTH) return null;
  return { start: caret - query.length - 1, query };
}

/** Puts a chosen person into the text. Nobody who is mentioned already turns into somebody else by it. */
export function pickMention(
  text: string,
  { start }: { start: number },
  caret: number,
  mentions: readonly Mention[],
  { id, name }: MentionChoice,
): PickedMention {
  const clashes = (mention: Mention) =>
    mention.short === true &&
    mention.full !== undefined &&
    !mention.ending &&
    mention.id !== id &&
    mention.name === name;
  const whole = ({ id: theirs, name: label, full = label }: Mention): Mention | null =>
    mentions.some((other) => other.id !== theirs && other.name === full) ? null : { id: theirs, name: full };

  let before = "";
  let after = "";
  let at = 0;
  for (const run of mentionRuns(text, mentions)) {
    const end = at + run.text.length;
    if (run.mention && clashes(run.mention) && (end <= start || at >= caret)) {
      const written = asWritten(run.mention.id, whole(run.mention));
      if (end <= start) before += written;
      else after += written;
    } else {
      before += text.slice(at, Math.min(end, start));
      after += text.slice(Math.max(at, caret), end);
    }
    at = end;
  }

  const others = mentions
    .map((mention) => (clashes(mention) ? whole(mention) : mention))
    .filter((mention) => mention !== null)
    .filter((mention) => mention.id !== id || mention.short || mention.ending);
  const isNamesake = (mention?: Mention) => mention?.name === name && mention.id !== id;
  const isTaken = mentionRuns(`${before}\n${after}`, others).some(({ mention }) => isNamesake(mention));
  const chosen = isTaken ? null : { id, name };
  const picked = `${before}${asWritten(id, chosen)} `;
  return {
    text: picked + after,
    caret: picked.length,
    mentions: chosen ? [...others.filter((mention) => !isNamesake(mention)), chosen] : others,
  };
}

/** A field can't show two people by one name: the second stands there by id, as in stored markdown. */
function asWritten(id: MentionId, mention: Mention | null): string {
  return mention ? `@${mention.name}` : mentionToken(id);
}

/** The outcome of deleting into a mention; `name` is what a person is called there from now on. */
export interface TrimmedMention extends PickedMention {
  name?: string;
}

/**
 * Deleting into "@Ida Berg" leaves "@Ida", still the same person. Null when the edit was something else, or leaves
 * no name to go by.
 */
export function trimMention(
  before: string,
  after: string,
  mentions: readonly Mention[],
): TrimmedMention | null {
  const deleted = deletedAt(before, after);
  if (deleted === null) return null;

  let start = 0;
  for (const run of mentionRuns(before, mentions)) {
    const end = start + run.text.length;
    if (deleted < end) {
      const { mention } = run;
      if (!mention || mention.id === "alle" || deleted === start) return null;
      return shortened(before, start, end, mention, mentions);
    }
    start = end;
  }
  return null;
}

function shortened(
  text: string,
  start: number,
  end: number,
  mention: Mention,
  mentions: readonly Mention[],
): TrimmedMention | null {
  const { id, name, ending, full = ownName(mention) } = mention;
  // An ending goes before the last word does.
  const short = ending ? ownName(mention) : name.split(/\s+/).slice(0, -1).join(" ");
  if (!short || short.length > 80 || /[|\]\n]/.test(short)) return null;

  const withText = (written: string) => ({
    text: text.slice(0, start) + written + text.slice(end),
    caret: start + written.length,
  });
  if (mentions.some((other) => other.id !== id && other.name === short)) {
    return { ...withText(""), mentions: [...mentions] };
  }
  const others = mentions.filter((other) => other.id !== id || other.name !== short);
  return {
    ...withText(`@${short}`),
    mentions: [...others, { id, name: short, ...(short !== full && { short: true, full }) }],
    name: short,
  };
}

/** Where the one character stood that an edit removed; null for every other edit. */
function deletedAt(before: string, after: string): number | null {
  if (after.length !== before.length - 1) return null;
  let at = 0;
  while (at < after.length && before[at] === after[at]) at++;
  return before.slice(at + 1) === after.slice(at) ? at : null;
}

/** Where "everyone" stands among the people suggested; null when it isn't offered. */
export function mentionAllRank(query: string, allowed: boolean, people: number): "first" | "last" | null {
  const typed = query.toLowerCase();
  if (!allowed || typed === "" || !"alle".startsWith(typed)) return null;
  if (typed === "alle") return "first";
  return people > 0 ? "last" : null;
}
