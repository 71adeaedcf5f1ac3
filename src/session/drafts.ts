import { onForeground } from "@/platform/appState";
import { DRAFTS, readStored, writeStored } from "./cache/fileStore";
import { onWipe } from "./cache/wipe";
import { isRecord } from "./isRecord";

/** Somebody mentioned in a draft's text; "alle" is everyone. */
export interface DraftMention {
  id: number | "alle";
  name: string;
}

/** What a composer held when it was left. */
export interface Draft {
  text: string;
  mentions: DraftMention[];
  title?: string;
  /** Names for the people whom a formatted text mentions by id alone. */
  labels?: DraftMention[];
  /** When it was last changed, in milliseconds since 1970. */
  at: number;
}

/** What the text is for: `post:havefolk`, `event:new`, `message:12`, or a post's id for a comment on it. */
export type DraftKey = string | number;

const WRITE_DELAY_MS = 500;
/** Of comments and messages. Posts and events take longer to write: their drafts stay until they are used. */
const SHORT_DRAFTS_KEPT = 30;

let loaded: Map<string, Draft> | null = null;
let pendingWrite: ReturnType<typeof setTimeout> | undefined;

onWipe(forgetDrafts);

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
  title?: string,
  labels?: DraftMention[],
): void {
  const draft = { text, mentions, ...(title && { title }), ...(labels && { labels }), at: Date.now() };
  if (text.trim() || title?.trim()) drafts().set(String(key), draft);
  else drafts().delete(String(key));
  clearTimeout(pendingWrite);
  pendingWrite = setTimeout(write, WRITE_DELAY_MS);
}

export function forgetDrafts(): void {
  clearTimeout(pendingWrite);
  pendingWrite = undefined;
  // Empty rather than not loaded, so that the file isn't read again before it is gone.
  loaded = new Map();
}

function drafts(): Map<string, Draft> {
  if (!loaded) {
    const stored = readStored(DRAFTS);
    loaded = new Map(isRecord(stored) ? Object.entries(stored).filter(isDraftEntry) : []);
  }
  return loaded;
}

function isDraftEntry(entry: [string, unknown]): entry is [string, Draft] {
  const draft = entry[1];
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
  const newestFirst = Array.from(drafts()).sort(([, a], [, b]) => b.at - a.at);
  const long = newestFirst.filter(([key]) => isLong(key));
  const short = newestFirst.filter(([key]) => !isLong(key)).slice(0, SHORT_DRAFTS_KEPT);
  loaded = new Map([...long, ...short]);
  writeStored(DRAFTS, Object.fromEntries(loaded));
}

function isLong(key: string): boolean {
  return key.startsWith("post:") || key.startsWith("event:");
}
