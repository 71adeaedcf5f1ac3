import { readStored, UNANSWERED_SENDS, writeStored } from "@/session/cache/fileStore";
import { currentOwner } from "@/session/cache/ownedFiles";
import { isRecord } from "@/session/isRecord";
import type { SendMemory, Unanswered } from "./sendOnce";

/** By then its writer has looked whether it is there. */
const KEPT_MS = 30 * 24 * 60 * 60_000;

/**
 * What was sent and not answered, remembered also after the app was closed. `draft` is the key of its draft, which it goes
 * with; or a key of its own, where it stays until it is answered.
 */
export function keptSend(draft: string): SendMemory {
  return {
    get: () => read()[draft] ?? null,
    set(sent) {
      const { [draft]: before, ...others } = read();
      if (!sent && !before) return;
      write(sent ? { ...others, [draft]: sent } : others);
    },
  };
}

function read(): Record<string, Unanswered> {
  const file = readStored(UNANSWERED_SENDS);
  if (!isRecord(file) || file.userId !== currentOwner() || !isRecord(file.byDraft)) return {};
  return Object.fromEntries(
    Object.entries(file.byDraft).filter((entry): entry is [string, Unanswered] => isUnanswered(entry[1])),
  );
}

function write(byDraft: Record<string, Unanswered>): void {
  const userId = currentOwner();
  // An answer may come after the sign-out.
  if (userId !== null) writeStored(UNANSWERED_SENDS, { userId, byDraft });
}

/** Whether what a file holds is something that was sent, and is worth looking for. */
export function isUnanswered(value: unknown): value is Unanswered {
  return (
    isRecord(value) &&
    typeof value.content === "string" &&
    typeof value.key === "string" &&
    typeof value.at === "number" &&
    Date.now() - value.at < KEPT_MS
  );
}
