import { startAnewWhenOthersChange } from "@/platform/otherTabs";
import { deleteSecret, readSecret, writeSecret } from "@/platform/secureStore";
import { isRecord } from "./isRecord";

/** What the phone's secure store holds for the session. */
const TOKEN = "kavro.session";
const PUSH_SUBSCRIPTION = "kavro.push-subscription";
/** Stays after a sign-out: it belongs to the device, not to its user. */
const PUSH_CAPABILITIES = "kavro.push-capabilities";
const PUSH_REGISTRATION = "kavro.push-registration";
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

/** A registration of this device for pushes, as it was sent. */
export interface PushRegistration {
  /** Sent again with the same key, it is still the same registration, and the server tells its id. */
  key: string;
  deviceToken: string;
  capabilities: string[];
}

/** The registration that the server hasn't answered. It may have it all the same. */
export function storedRegistration(): PushRegistration | null {
  const stored = readJson(PUSH_REGISTRATION);
  return isRegistration(stored) ? stored : null;
}

export function storeRegistration(registration: PushRegistration | null): void {
  writeJson(PUSH_REGISTRATION, registration);
}

function isRegistration(value: unknown): value is PushRegistration {
  return (
    isRecord(value) &&
    typeof value.key === "string" &&
    typeof value.deviceToken === "string" &&
    Array.isArray(value.capabilities)
  );
}

/** A session whose user has gone, with all by which the server may send its notifications to this phone. */
export interface LeftSession {
  token: string;
  /** The server's id of its push subscription. */
  subscription: string | null;
  /** One without an answer. */
  registration?: PushRegistration | null;
  /** Its user signed out, and wants nothing to be left of them here. */
  byChoice?: boolean;
  /** How often the server has failed to take back the pushes. */
  failures?: number;
}

export function storedLeftSessions(): LeftSession[] {
  const stored = readJson(LEFT_SESSIONS);
  return Array.isArray(stored) ? stored.filter(isLeftSession) : [];
}

function isLeftSession(value: unknown): value is LeftSession {
  if (!isRecord(value) || typeof value.token !== "string") return false;
  return value.subscription === null || typeof value.subscription === "string";
}

export function storeLeftSessions(left: readonly LeftSession[]): void {
  writeJson(LEFT_SESSIONS, left.length > 0 ? left : null);
}

/** Null for what isn't there or can't be read. */
function readJson(key: string): unknown {
  try {
    return JSON.parse(read(key) ?? "null");
  } catch {
    return null;
  }
}

function writeJson(key: string, value: object | null): void {
  try {
    if (value) writeSecret(key, JSON.stringify(value));
    else deleteSecret(key);
  } catch {
    // The server is then told once, and not again by a later start.
  }
}

export function forgetSessionSecrets(): void {
  for (const key of [TOKEN, PUSH_SUBSCRIPTION, PUSH_REGISTRATION]) {
    try {
      deleteSecret(key);
    } catch {
      // One that can't be deleted must not keep the others, nor the user, here.
    }
  }
}
