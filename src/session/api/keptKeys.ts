import { readStored, UNANSWERED_SENDS, writeStored } from "@/session/cache/fileStore";
import { currentOwner } from "@/session/cache/ownedFiles";
import { isRecord } from "@/session/isRecord";
import type { SendKeys } from "./sendOnce";
import { newIdempotencyKey } from "./transport";

interface Unanswered {
  kind: string;
  content: string;
  key: string;
  /** When it was first sent, in milliseconds since 1970. */
  at: number;
}

/** Later, the same words are meant as new ones. */
const KEPT_MS = 24 * 60 * 60_000;
const MOST_KEPT = 10;

/**
 * Keys that outlive the app: what was on its way when it was closed stands there again as a draft, and may have arrived.
 * `kind` tells it from other contents that read alike.
 */
export function keptKeys(kind: string): SendKeys {
  const isOther = (content: string) => (one: Unanswered) => one.kind !== kind || one.content !== content;
  return {
    keyOf(content) {
      const sends = read();
      const known = sends.find((one) => !isOther(content)(one));
      if (known) return known.key;
      const key = newIdempotencyKey();
      write([...sends, { kind, content, key, at: Date.now() }].slice(-MOST_KEPT));
      return key;
    },
    answered: (content) => write(read().filter(isOther(content))),
  };
}

function read(): Unanswered[] {
  const file = readStored(UNANSWERED_SENDS);
  if (!isRecord(file) || file.userId !== currentOwner() || !Array.isArray(file.sends)) return [];
  return file.sends.filter(isUnanswered).filter(({ at }) => Date.now() - at < KEPT_MS);
}

function write(sends: readonly Unanswered[]): void {
  const userId = currentOwner();
  // An answer may come after the sign-out.
  if (userId !== null) writeStored(UNANSWERED_SENDS, { userId, sends });
}

function isUnanswered(value: unknown): value is Unanswered {
  return (
    isRecord(value) &&
    typeof value.kind === "string" &&
    typeof value.content === "string" &&
    typeof value.key === "string" &&
    typeof value.at === "number"
  );
}
