import { onForeground } from "@/platform/appState";
import { keptSend } from "./api/keptSend";
import { DRAFTS, readStored, writeStored } from "./cache/fileStore";
import { currentOwner } from "./cache/ownedFiles";
import { onWipe } from "./cache/wipe";
import { isRecord } from "./isRecord";

/** Somebody mentioned in a draft's text; "alle" is everyone. */
export interface DraftMention {
  id: number | "alle";
  name: string;
  /** `name` is only the first words of `full`. */
  short?: boolean;
  full?: string;
  /** What `name` has behind the person's own. */
  ending?: string;
}

/** What somebody has written for one thing and not sent yet. */
export interface Draft {
  text: string;
  mentions: readonly DraftMention[];
  /** When it was last changed, in milliseconds since 1970. */
  at: number;
  /** All else that belongs to it. Who reads it checks it: an older version of the app may have written it. */
  [more: string]: unknown;
}

/** What the text is for: `post:havefolk`, `event:new`, `group:new`, `message:12`, or a post's id for a comment on it. */
export type DraftKey = string | number;

const WRITE_DELAY_MS = 500;
/** Of comments and messages. What takes longer to write stays until it is used. */
const SHORT_DRAFTS_KEPT = 30;

interface LoadedDrafts {
  userId: number | null;
  drafts: Map<string, Draft>;
}

let loaded: LoadedDrafts | null = null;
let pendingWrite: ReturnType<typeof setTimeout> | undefined;

onWipe(() => {
  // Whoever has to sign in anew finds what they wrote last.
  saveDrafts();
  loaded = null;
});

// Timers stand still in the background, and the system may end the app there.
onForeground((foreground) => {
  if (!foreground) saveDrafts();
});

/** Writes at once what would be written soon: for what mustn't be lost whatever happens next. */
export function saveDrafts(): void {
  if (pendingWrite !== undefined) write();
}

export function getDraft(key: DraftKey): Draft | null {
  return drafts().get(String(key)) ?? null;
}

/** What there are drafts for. */
export function draftKeys(): string[] {
  return Array.from(drafts().keys());
}

/** Keeps what was written, with what belongs to it; an empty text without anything else leaves no draft. */
export function setDraft(
  key: DraftKey,
  text: string,
  mentions: readonly DraftMention[] = [],
  more: Record<string, unknown> = {},
): void {
  if (text.trim() || Object.keys(more).length > 0) {
    drafts().set(String(key), { ...more, text, mentions, at: Date.now() });
    clearTimeout(pendingWrite);
    pendingWrite = setTimeout(write, WRITE_DELAY_MS);
    return;
  }
  // Whatever is written next is something else.
  keptSend(String(key)).set(null);
  // What was sent mustn't stand there at the next start, when nothing tells any more that it was.
  if (drafts().delete(String(key))) write();
}

function drafts(): Map<string, Draft> {
  const userId = currentOwner();
  if (loaded?.userId !== userId) loaded = read(userId);
  return loaded.drafts;
}

function read(userId: number | null): LoadedDrafts {
  const file = readStored(DRAFTS);
  const own = isRecord(file) && file.userId === userId && isRecord(file.drafts) ? file.drafts : {};
  const entries = Object.entries(own).filter((entry): entry is [string, Draft] => isDraft(entry[1]));
  return { userId, drafts: new Map(entries) };
}

export function isDraft(draft: unknown): draft is Draft {
  return (
    isRecord(draft) &&
    typeof draft.text === "string" &&
    typeof draft.at === "number" &&
    Array.isArray(draft.mentions)
  );
}

function write(): void {
  clearTimeout(pendingWrite);
  pendingWrite = undefined;
  // What closes after a sign-out must not take the place of what its user has left.
  if (!loaded || loaded.userId === null) return;
  const { userId } = loaded;
  const newestFirst = Array.from(loaded.drafts).sort(([, a], [, b]) => b.at - a.at);
  const long = newestFirst.filter(([key]) => isLong(key));
  const short = newestFirst.filter(([key]) => !isLong(key)).slice(0, SHORT_DRAFTS_KEPT);
  loaded = { userId, drafts: new Map([...long, ...short]) };
  writeStored(DRAFTS, { userId, drafts: Object.fromEntries(loaded.drafts) });
}

function isLong(key: string): boolean {
  return ["post:", "event:", "group:"].some((kind) => key.startsWith(kind));
}
