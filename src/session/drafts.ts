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
}

/** What a composer held when it was left. */
export interface Draft {
  text: string;
  mentions: DraftMention[];
  title?: string;
  /** Names for the people whom a formatted text mentions by id alone. */
  labels?: DraftMention[];
  /** Of a comment: the id of the one that it answers. */
  answers?: number;
  /** When it was last changed, in milliseconds since 1970. */
  at: number;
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
  if (pendingWrite !== undefined) write();
  loaded = null;
});

// Timers stand still in the background, and the system may end the app there.
onForeground((foreground) => {
  if (!foreground && pendingWrite !== undefined) write();
});

export function getDraft(key: DraftKey): Draft | null {
  return drafts().get(String(key)) ?? null;
}

/** Keeps what a composer holds, or drops its draft when that is nothing. */
export function setDraft(
  key: DraftKey,
  text: string,
  mentions: DraftMention[],
  more: Pick<Draft, "title" | "labels" | "answers"> = {},
): void {
  const draft = { ...more, text, mentions, at: Date.now() };
  if (text.trim() || more.title?.trim()) drafts().set(String(key), draft);
  else {
    drafts().delete(String(key));
    // Whatever is written next is something else.
    keptSend(String(key)).set(null);
  }
  clearTimeout(pendingWrite);
  pendingWrite = setTimeout(write, WRITE_DELAY_MS);
}

function drafts(): Map<string, Draft> {
  const userId = currentOwner();
  if (loaded?.userId !== userId) loaded = read(userId);
  return loaded.drafts;
}

function read(userId: number | null): LoadedDrafts {
  const file = readStored(DRAFTS);
  const own = isRecord(file) && file.userId === userId && isRecord(file.drafts) ? file.drafts : {};
  return { userId, drafts: new Map(Object.entries(own).filter(isDraftEntry)) };
}

function isDraftEntry(entry: [string, unknown]): entry is [string, Draft] {
  const draft = entry[1];
  return (
    isRecord(draft) &&
    typeof draft.text === "string" &&
    typeof draft.at === "number" &&
    (draft.title === undefined || typeof draft.title === "string") &&
    (draft.answers === undefined || typeof draft.answers === "number") &&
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
