import { encoded } from "@/session/api/seg";
import type { apiFetch } from "./api/transport";
import type { TransportResponse } from "./api/records";
import { isRecord } from "./isRecord";
import { pushCapabilities, pushProblem } from "./push";
import { storeSubscription, storedCapabilities, storedSubscription } from "./sessionSecrets";

/** Names the push relay that issued the device token. */
const KIND = "expo";

interface Registration {
  /** The session that this device is registered for. */
  token: string;
  fetch: typeof apiFetch;
  getPushToken: () => Promise<string | null>;
  /** Whether the same session is still signed in. */
  isCurrent: () => boolean;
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
export async function registerForPush({
  token,
  fetch,
  getPushToken,
  isCurrent,
}: Registration): Promise<void> {
  const capabilities = pushCapabilities();
  if (storedSubscription() !== null && storedCapabilities() === capabilities.join(",")) return;
  const deviceToken = await getPushToken();
  if (deviceToken === null || !isCurrent()) return;

  const register = (accepted: string[]) => {
    const body: PushSubscription = {
      kind: KIND,
      deviceToken,
      platform: "android",
      ...(accepted.length > 0 && { capabilities: accepted }),
    };
    return fetch("/me/push-subscriptions", {
      method: "POST",
      token,
      body,
      headers: { "Idempotency-Key": `push-${deviceToken.slice(-24)}-${Date.now()}` },
    });
  };

  let accepted = capabilities;
  let answer = await register(accepted);
  if ((answer.status === 400 || answer.status === 422) && accepted.length > 0) {
    // A server that doesn't know capabilities yet.
    accepted = [];
    answer = await register(accepted);
  }

  const id = subscriptionId(answer);
  if (id === null) {
    const { status } = answer;
    pushProblem("register", `registration not accepted (HTTP ${status})`, { status });
  } else if (isCurrent()) {
    storeSubscription(id, accepted.join(","));
  } else {
    // Stored now, it would keep the next user from being registered.
    await unregisterFromPush(fetch, token, id);
  }
}

export function unregisterFromPush(
  fetch: typeof apiFetch,
  token: string,
  id: string,
): Promise<TransportResponse> {
  return fetch(`/me/push-subscriptions/${encoded(id)}`, { method: "DELETE", token });
}

function subscriptionId({ body }: TransportResponse): string | null {
  const id = isRecord(body) && isRecord(body.data) ? body.data.id : null;
  return typeof id === "string" || typeof id === "number" ? String(id) : null;
}
