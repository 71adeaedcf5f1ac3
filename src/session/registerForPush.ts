import { encoded } from "@/session/api/seg";
import type { apiFetch } from "./api/transport";
import type { TransportResponse } from "./api/records";
import { isHeard } from "./accountAnswers";
import { isRecord } from "./isRecord";
import { pushCapabilities, pushProblem } from "./push";
import {
  storedCapabilities,
  storedRegistration,
  storedSubscription,
  storeRegistration,
  storeSubscription,
  type PushRegistration,
} from "./sessionSecrets";

/** Names the push relay that issued the device token. */
const KIND = "expo";

interface Options {
  /** The session that this device is registered for. */
  token: string;
  fetch: typeof apiFetch;
  getPushToken: () => Promise<string | null>;
  /** Whether the same session is still signed in. */
  isCurrent: () => boolean;
  /** Sends something once the server has answered what went before. */
  inTurn: (send: () => Promise<void>) => Promise<void>;
  /** Hears of a subscription that the server has made after its user had gone. */
  late: (subscription: string) => void;
}

/** What the server is told about this device. */
interface PushSubscription {
  kind: typeof KIND;
  deviceToken: string;
  platform: "android";
  /** Left out when there are none. */
  capabilities?: string[];
}

/** Has the server send this session's notifications to this device, unless it does so already. */
export async function registerForPush(options: Options): Promise<void> {
  if (storedSubscription() !== null && storedCapabilities() === pushCapabilities().join(",")) return;
  const unanswered = storedRegistration();
  if (unanswered) return options.inTurn(() => register(unanswered, options));

  const deviceToken = await options.getPushToken();
  if (deviceToken === null) return;
  return options.inTurn(() => register(newRegistration(deviceToken, pushCapabilities()), options));
}

async function register(registration: PushRegistration, options: Options): Promise<void> {
  const { token, fetch, isCurrent, late } = options;
  if (!isCurrent()) return;
  const isRepeated = storedRegistration()?.key === registration.key;
  // Before it goes out: should the app end now, only this tells that there may be one.
  storeRegistration(registration);
  const answer = await sendRegistration(fetch, token, registration);

  const id = subscriptionId(answer);
  if (!isCurrent()) {
    // Stored now, it would keep the next user from being registered.
    if (id !== null) late(id);
    return;
  }
  if (id !== null || isHeard(answer)) storeRegistration(null);
  const { status } = answer;
  const { deviceToken, capabilities } = registration;
  if (id !== null) {
    storeSubscription(id, capabilities.join(","));
  } else if ((status === 400 || status === 422) && capabilities.length > 0) {
    // A server that doesn't know capabilities yet.
    await register(newRegistration(deviceToken, []), options);
  } else if (!isRepeated) {
    pushProblem("register", `registration not accepted (HTTP ${status})`, { status });
  }
}

function newRegistration(deviceToken: string, capabilities: string[]): PushRegistration {
  return { key: `push-${deviceToken.slice(-24)}-${Date.now()}`, deviceToken, capabilities };
}

export function sendRegistration(
  fetch: typeof apiFetch,
  token: string,
  { key, deviceToken, capabilities }: PushRegistration,
): Promise<TransportResponse> {
  const body: PushSubscription = {
    kind: KIND,
    deviceToken,
    platform: "android",
    ...(capabilities.length > 0 && { capabilities }),
  };
  return fetch("/me/push-subscriptions", {
    method: "POST",
    token,
    body,
    headers: { "Idempotency-Key": key },
  });
}

export function unregisterFromPush(
  fetch: typeof apiFetch,
  token: string,
  id: string,
): Promise<TransportResponse> {
  return fetch(`/me/push-subscriptions/${encoded(id)}`, { method: "DELETE", token });
}

/** The server's id of the registration that it has taken. */
export function subscriptionId({ body }: TransportResponse): string | null {
  const id = isRecord(body) && isRecord(body.data) ? body.data.id : null;
  return typeof id === "string" || typeof id === "number" ? String(id) : null;
}
