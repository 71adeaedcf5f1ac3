import type { apiFetch } from "./api/transport";
import { unregisterFromPush } from "./registerForPush";
import {
  storedLeftSessions,
  storedSubscription,
  storedToken,
  storeLeftSessions,
  type LeftSession,
} from "./sessionSecrets";

/** So many wait at most: the phone's secure store isn't made for more. */
const MOST = 5;

/**
 * The sessions that their users have left. Who signs out without a network is gone all the same, but the server would
 * go on sending their notifications to this phone: so it is told again until it has answered.
 */
export class LeftSessions {
  /** Those that are being ended now. */
  readonly #tokens = new Set<string>();

  constructor(private readonly fetch: typeof apiFetch) {}

  /** Ends a session, or sees to it that it will be. A registration for pushes may still be under way. */
  async end(left: LeftSession, registered = Promise.resolve(left.subscription)): Promise<void> {
    this.#tokens.add(left.token);
    this.#keep(left);
    const newest = { ...left, subscription: await registered };
    this.#keep(newest);
    await this.#tell(newest);
  }

  readonly retry = (): void => {
    for (const left of storedLeftSessions()) {
      if (!this.#tokens.has(left.token)) void this.#tell(left);
    }
  };

  #keep(left: LeftSession): void {
    storeLeftSessions([left, ...this.#others(left.token)].slice(0, MOST));
  }

  #others(token: string): LeftSession[] {
    return storedLeftSessions().filter((left) => left.token !== token);
  }

  async #tell({ token, subscription }: LeftSession): Promise<void> {
    this.#tokens.add(token);
    // The same user may be back, and with them the same subscription.
    const isBack = storedToken() !== token && storedSubscription() === subscription;
    const heard =
      (subscription === null ||
        isBack ||
        isHeard(await unregisterFromPush(this.fetch, token, subscription))) &&
      isHeard(await this.fetch("/sessions/current", { method: "DELETE", token }));
    if (heard) storeLeftSessions(this.#others(token));
    this.#tokens.delete(token);
  }
}

/** A busy server has heard nothing yet. */
function isHeard({ status }: { status: number }): boolean {
  return status !== 0 && status < 500 && status !== 408 && status !== 429;
}
