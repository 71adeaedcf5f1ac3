import { currentOwner } from "@/session/cache/ownedFiles";
import { onWipe } from "@/session/cache/wipe";
import type { DraftKey } from "@/session/drafts";
import { Writing, type WritingKind } from "./Writing";

/**
 * All that is written of one kind, by the key of its draft: whoever asks for the same key gets the same writing, until
 * the session ends.
 */
export function writingsOf<More extends object>(kind: WritingKind<More>) {
  const open = new Map<DraftKey, Writing<More>>();
  let owner = currentOwner();
  const forget = () => {
    for (const writing of open.values()) writing.leave();
    open.clear();
  };
  onWipe(forget);
  return (key: DraftKey): Writing<More> => {
    // What the last user's screens draw while they go mustn't be there for the next one.
    if (owner !== currentOwner()) forget();
    owner = currentOwner();
    const known = open.get(key);
    if (known) return known;
    const writing = new Writing(kind, key);
    open.set(key, writing);
    return writing;
  };
}
