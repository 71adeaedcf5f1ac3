import { hushAlerts } from "@/platform/alert";
import { isRecord } from "@/session/isRecord";
import { onWipe } from "./wipe";

/** How long saved records are worth showing. */
const MAX_AGE_MS = 72 * 60 * 60 * 1000;

/** To be raised when a record that is saved changes its shape: files of another version aren't shown. */
const VERSION = 3;

/** Stands in every file of saved server records. */
export interface Owned {
  version: number;
  at: number;
  userId: number;
}

/** Whose records the app holds: set as their snapshot is put back, none after a sign-out. */
let owner: number | null = null;

onWipe(() => {
  // Somebody who signs in begins with a wipe, too: nothing of theirs is kept from them.
  if (owner !== null) hushAlerts();
  setOwner(null);
});

export function currentOwner(): number | null {
  return owner;
}

export function setOwner(userId: number | null): void {
  owner = userId;
}

export function ownedBy(userId: number): Owned {
  return { version: VERSION, at: Date.now(), userId };
}

/** Whether a file's records may still be shown to this user. */
export function isShowable(file: unknown, userId: number): file is Record<string, unknown> & Owned {
  return (
    isRecord(file) &&
    file.version === VERSION &&
    file.userId === userId &&
    typeof file.at === "number" &&
    Date.now() - file.at <= MAX_AGE_MS
  );
}
