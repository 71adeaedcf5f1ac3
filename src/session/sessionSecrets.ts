import { startAnewWhenOthersChange } from "@/platform/otherTabs";
import { deleteSecret, readSecret, writeSecret } from "@/platform/secureStore";
import { isRecord } from "./isRecord";

/** What the phone's secure store holds for the session. */
const TOKEN = "kavro.session";
const PUSH_SUBSCRIPTION = "kavro.push-subscription";
/** Stays after a sign-out: it belongs to the device, not to its user. */
const PUSH_CAPABILITIES = "kavro.push-capabilities";
const LEFT_SESSIONS = "kavro.left-sessions";

startAnewWhenOthersChange(TOKEN);

/** Undefined when the store can't be read. */
function read(key: string): string | null | undefined {
  try {
    return readSecret(key);
  } catch {
    return undefined;
  }
}

/** Null when there is none, undefined when the phone can't tell. */
export function storedToken(): string | null | undefined {
  return read(TOKEN);
}

/** Throws when the phone refuses: a session that the next start can't find is no session. */
export function storeToken(token: string): void {
  writeSecret(TOKEN, token);
}

/** The server's id of this device's push subscription. */
export function storedSubscription(): string | null {
  return read(PUSH_SUBSCRIPTION) ?? null;
}

/** The names that the server was last told, joined by ",". */
export function storedCapabilities(): string {
  return read(PUSH_CAPABILITIES) ?? "";
}

export function storeSubscription(id: string, capabilities: string): void {
  try {
    writeSecret(PUSH_SUBSCRIPTION, id);
    writeSecret(PUSH_CAPABILITIES, capabilities);
  } catch {
    // The next start registers again.
  }
}

/** A session whose user has gone. */
export interface LeftSession {
  token: string;
  /** The server's id of its push subscription. */
  subscription: string | null;
}

export function storedLeftSessions(): LeftSession[] {
  let stored: unknown;
  try {
    stored = JSON.parse(read(LEFT_SESSIONS) ?? "[]");
  } catch {
    return [];
  }
  return Array.isArray(stored) ? stored.filter(isLeftSession) : [];
}

function isLeftSession(value: unknown): value is LeftSession {
  if (!isRecord(value) || typeof value.token !== "string") return false;
  return value.subscription === null || typeof value.subscription === "string";
}

export function storeLeftSessions(left: readonly LeftSession[]): void {
  try {
    if (left.length > 0) writeSecret(LEFT_SESSIONS, JSON.stringify(left));
    else deleteSecret(LEFT_SESSIONS);
  } catch {
    // The server then hears of it once, if it hears anything.
  }
}

export function forgetSessionSecrets(): void {
  for (const key of [TOKEN, PUSH_SUBSCRIPTION]) {
    try {
      deleteSecret(key);
    } catch {
      // One that can't be deleted must not keep the other, nor the user, here.
    }
  }
}
