import type { TransportResponse } from "./api/records";
import type { apiFetch } from "./api/transport";
import { WriteChain } from "./cache/WriteChain";
import { isHeard } from "./accountAnswers";
import { sendRegistration, subscriptionId, unregisterFromPush } from "./registerForPush";
import {
  storedLeftSessions,
  storedRegistration,
  storedSubscription,
  storedToken,
  storeLeftSessions,
  type LeftSession,
} from "./sessionSecrets";

/** So many wait at most: the phone's secure store isn't made for more. */
const MOST = 5;
/** So often the server may fail to take back a session's pushes: then the session ends without that. */
const MOST_FAILURES = 20;

const DONE: TransportResponse = { status: 204, body: null };
const NOT_YET: TransportResponse = { status: 0, body: null };

/**
 * The sessions that their users have left. Who signs out is gone at once, whether the server hears of it or not; but it
 * would go on sending their notifications to this phone. So a session stays listed, also for later starts, until the
 * server itself has said that it is over.
 */
export class LeftSessions {
  /** Those that are being ended now. */
  readonly #ending = new Set<string>();
  readonly #turns = new WriteChain();

  constructor(private readonly fetch: typeof apiFetch) {}

  /** Lists a session, or what has become known of a listed one, and ends it as soon as the server hears of it. */
  readonly end = (left: LeftSession): void => {
    this.#keep(left);
    this.#endInTurn(left);
  };

  readonly retry = (): void => storedLeftSessions().forEach((left) => this.#endInTurn(left));

  /**
   * Two sessions of one user may have the same push subscription. So all that the server is told of pushes goes out one
   * after another: otherwise the end of the first could take them from the second.
   */
  readonly inTurn = (send: () => Promise<void>): Promise<void> => this.#turns.add(send).answer;

  #endInTurn(left: LeftSession): void {
    const { token } = left;
    if (this.#ending.has(token)) return;
    this.#ending.add(token);
    void this.inTurn(async () => {
      await this.#tell(storedLeftSessions().find((listed) => listed.token === token) ?? left);
      this.#ending.delete(token);
    });
  }

  async #tell(left: LeftSession): Promise<void> {
    const { token, registration, failures = 0 } = left;
    const answer = await (registration
      ? sendRegistration(this.fetch, token, registration)
      : this.#endPushes(left));
    if (registration && isHeard(answer)) {
      const known = {
        ...left,
        subscription: subscriptionId(answer) ?? left.subscription,
        registration: null,
      };
      this.#keep(known);
      return this.#tell(known);
    }
    if (!isHeard(answer)) {
      // Without a network the session can't end either; a server that answers may be at fault in this one thing.
      if (answer.status === 0) return;
      this.#keep({ ...left, failures: failures + 1 });
      if (failures + 1 < MOST_FAILURES) return;
    }
    const end = await this.fetch("/sessions/current", { method: "DELETE", token });
    if (isHeard(end)) storeLeftSessions(this.#others(token));
  }

  async #endPushes({ token, subscription }: LeftSession): Promise<TransportResponse> {
    if (subscription === null) return DONE;
    if (storedToken() !== token) {
      // The same user may be back, and with them the same subscription.
      if (storedSubscription() === subscription) return DONE;
      if (storedRegistration()) return NOT_YET;
    }
    return unregisterFromPush(this.fetch, token, subscription);
  }

  #keep(left: LeftSession): void {
    storeLeftSessions([left, ...this.#others(left.token)].slice(0, MOST));
  }

  #others(token: string): LeftSession[] {
    return storedLeftSessions().filter((left) => left.token !== token);
  }
}
