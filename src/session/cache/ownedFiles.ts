import { APP_VERSION } from "@/session/config";
import { isRecord } from "@/session/isRecord";
import { onWipe } from "./wipe";

/** How long saved records are worth showing. */
const MAX_AGE_MS = 72 * 60 * 60 * 1000;

/** Screens trust the shape of what is put back, so it has to come from the very same build of the app. */
const BUILD = `${APP_VERSION.version} ${APP_VERSION.update ?? ""}`;

/** Stands in every file of saved server records. */
interface Owned {
  at: number;
  userId: number;
  build: string;
}

/** Whose records the app holds: set as their snapshot is put back, none after a sign-out. */
let owner: number | null = null;

onWipe(() => setOwner(null));

export function currentOwner(): number | null {
  return owner;
}

export function setOwner(userId: number | null): void {
  owner = userId;
}

export function ownedBy(userId: number): Owned {
  return { at: Date.now(), userId, build: BUILD };
}

/** Whether a file's records may still be shown to this user. */
export function isShowable(file: unknown, userId: number): file is Record<string, unknown> & Owned {
  return (
    isRecord(file) &&
    file.userId === userId &&
    file.build === BUILD &&
    typeof file.at === "number" &&
    Date.now() - file.at <= MAX_AGE_MS
  );
}
