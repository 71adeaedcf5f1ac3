/** A person by user id, or everyone. */
export type MentionId = number | "alle";

/** Somebody mentioned in the text of a plain field, where the mention reads "@" and `name`. */
export interface Mention {
  id: MentionId;
  name: string;
  /** `name` is only the first words of the person's name. */
  short?: boolean;
  /** The whole name behind a short one. */
  full?: string;
  /** The letters with which `name` ends and the person's doesn't, such as the "s" of "Ida Bergs bil". */
  ending?: string;
}

/** From a user id as text, or "alle", to the whole name. */
export type MentionNames = ReadonlyMap<string, string>;

export interface MentionedText {
  text: string;
  mentions: Mention[];
}

/** What stored markdown holds in place of a name: `@[12]`, `@[12|Ida]` or `@[alle]`. */
export const MENTION_TOKEN = /@\[(\d{1,16}|alle)(?:\|([^|\]\n]{1,80}))?\]/g;

const WORD_START = /^[\p{L}\p{N}_]+/u;
const GLUED_END = /[\p{L}\p{N}_@]$/u;

interface Run {
  text: string;
  mention?: Mention;
}

/** Cuts a field's text into mentions and what stands between them. */
export function mentionRuns(text: string, mentions: readonly Mention[]): Run[] {
  // "@Ida Berg" is Ida Berg's, also when an Ida is mentioned.
  const longestFirst = [...mentions].sort((a, b) => b.name.length - a.name.length);
  const runs: Run[] = [];
  let plainFrom = 0;
  let at = text.indexOf("@");
  while (at !== -1) {
    const mention = longestFirst.find(({ name }) => isMentionAt(text, at, name));
    if (mention) {
      const end = at + 1 + mention.name.length;
      if (at > plainFrom) runs.push({ text: text.slice(plainFrom, at) });
      runs.push({ text: text.slice(at, end), mention });
      plainFrom = end;
    }
    at = text.indexOf("@", mention ? plainFrom : at + 1);
  }
  if (plainFrom < text.length) runs.push({ text: text.slice(plainFrom) });
  return runs;
}

function isMentionAt(text: string, at: number, name: string): boolean {
  const end = at + 1 + name.length;
  // Two units hold any character.
  return text.startsWith(name, at + 1) && !WORD_START.test(text.slice(end, end + 2));
}

export function mentionToken(id: MentionId | string, label?: string): string {
  return label === undefined ? `@[${id}]` : `@[${id}|${label}]`;
}

/** A field's text as it is stored. */
export function toMarkdown(text: string, mentions: readonly Mention[]): string {
  let markdown = "";
  for (const run of mentionRuns(text, mentions)) {
    if (!run.mention) {
      markdown += run.text;
      continue;
    }
    const { id, short, ending = "" } = run.mention;
    // Glued to a word, the token would be read as text.
    if (GLUED_END.test(markdown.slice(-2))) markdown += " ";
    markdown += mentionToken(id, short ? ownName(run.mention) : undefined) + ending;
  }
  return markdown;
}

/** What the person is called, without the ending behind it. */
export function ownName({ name, ending = "" }: Mention): string {
  return name.slice(0, name.length - ending.length);
}

/**
 * Stored markdown as a field shows it. A mention that the field couldn't tell from another, or couldn't write back,
 * stays the token that it is: nothing is lost when the text is saved again.
 */
export function fromMarkdown(markdown: string, names: MentionNames): MentionedText {
  const shownBy = new Map<string, Set<string>>();
  for (const [, id = "", label] of markdown.matchAll(MENTION_TOKEN)) {
    const full = names.get(id);
    if (full === undefined) continue;
    const name = shortLabel(label, full) ?? full;
    shownBy.set(name, (shownBy.get(name) ?? new Set()).add(id));
  }

  const mentions: Mention[] = [];
  const text = markdown.replace(
    MENTION_TOKEN,
    (token: string, id: string, label: string | undefined, at: number) => {
      const full = names.get(id);
      const before = markdown.slice(0, at).slice(-1);
      const [ending] = WORD_START.exec(markdown.slice(at + token.length)) ?? [];
      if (full === undefined || (id === "alle" && label !== undefined)) return token;
      if (/[A-Za-z0-9_@]/.test(before)) return token;

      const short = shortLabel(label, full);
      const isOwn = short !== undefined && shownBy.get(short)?.size === 1;
      const shown = isOwn ? short : full;
      const mention: Mention = {
        id: id === "alle" ? id : Number(id),
        name: shown + (ending ?? ""),
        ...(isOwn && { short: true, full }),
        ...(ending && { ending }),
      };
      const namesake = mentions.find(({ name }) => name === mention.name);
      if (namesake && namesake.id !== mention.id) return token;
      if (!namesake) mentions.push(mention);
      return `@${shown}`;
    },
  );
  return { text, mentions };
}

/** A token's label, when it is the first words of the person's name, or all of them. */
export function shortLabel(label: string | undefined, full: string): string | undefined {
  const short = label?.trim();
  if (!short) return undefined;
  const words = full.trim().split(/\s+/);
  return short.split(/\s+/).every((word, i) => word === words[i]) ? short : undefined;
}

/** The mentions whose text still stands; the user may have broken others. */
export function keptMentions(text: string, mentions: readonly Mention[]): Mention[] {
  return mentions.filter(({ name }) => text.includes(`@${name}`));
}

const ENTITIES: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', "#39": "'" };

/** The names of the people whom a saved body mentions, from its HTML. */
export function mentionLabels(html: string | null | undefined): Map<string, string> {
  const names = new Map<string, string>();
  if (!html) return names;
  for (const [, attributes = "", content = ""] of html.matchAll(/<a(\s[^>]*)>([^<]*)<\/a>/g)) {
    if (!/\sclass="(?:[^"]*\s)?mention(?:\s[^"]*)?"/.test(attributes)) continue;
    const id = /\sdata-user-id="(\d{1,16})"/.exec(attributes)?.[1];
    const label = content.replace(/^@/, "").trim();
    // A person may be mentioned by first name in one place and by the whole name in another.
    if (id === undefined || label.length <= (names.get(id) ?? "").length) continue;
    names.set(
      id,
      label.replace(/&(amp|lt|gt|quot|#39);/g, (written, name: string) => ENTITIES[name] ?? written),
    );
  }
  if (html.includes("data-mention-all")) names.set("alle", "alle");
  return names;
}
