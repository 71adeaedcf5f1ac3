import { forgetPictures } from "@/platform/pictures";
import { setAppBadge } from "@/platform/push";
import { forgetLoginLink } from "@/shell/links";
import { succeeded } from "./api/answers";
import type { TransportResponse } from "./api/records";
import type { apiFetch } from "./api/transport";
import { ME, readStored, writeStored } from "./cache/fileStore";
import { forgetEverything } from "./cache/wipe";
import { isRecord } from "./isRecord";
import { loginError } from "./loginError";
import type { AuthState, LoginFailure, Me, SessionGrant, SignedOutNotice } from "./records";
import { registerForPush, unregisterFromPush } from "./registerForPush";
import { noSavedLoginsSheet } from "./savedLoginsSheet";
import { forgetSessionSecrets, storedSubscription, storedToken, storeToken } from "./sessionSecrets";

const OFFLINE_AFTER_MS = 8000;
const FAILURES_TO_OFFLINE = 2;
/** How long a sign-out waits for the server. */
const SIGN_OUT_MS = 3000;
/** How long the end of the session then waits for a push registration. */
const REGISTRATION_MS = 10_000;

export interface SessionView {
  state: AuthState;
  /** Signed in, but the server doesn't answer. */
  offline: boolean;
}

interface Services {
  fetch: typeof apiFetch;
  getPushToken: () => Promise<string | null>;
}

/**
 * Who is signed in. Requests overlap, and users come and go while they are under way: an answer counts only while
 * the token that it was asked with is still in use, and only if no later question has been answered before.
 */
export class Session {
  readonly #services: Services;
  #view: SessionView = { state: { status: "loading" }, offline: false };
  readonly #listeners = new Set<() => void>();

  /** The token in use: of whoever is signed in, or the stored one while the start asks about it. */
  #token: string | null = null;
  #tokenUnread = false;
  #lastQuestion = 0;
  #lastAnswered = 0;
  #failures = 0;
  #offlineTimer: ReturnType<typeof setTimeout> | undefined;
  /** The account as it was last written to its file. */
  #storedMe = "";
  #registering: Promise<void> = Promise.resolve();
  /** The sign-out that the user asked for, while the server hears of it. */
  #signingOut: { notice?: SignedOutNotice } | null = null;

  constructor(services: Services) {
    this.#services = services;
    this.#restore();
  }

  readonly view = (): SessionView => this.#view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** The phone couldn't tell whether somebody is signed in. The next start may know. */
  readonly tokenUnread = (): boolean => this.#tokenUnread;

  /** Has the server confirm what is stored. A stored account is shown meanwhile. */
  readonly start = async (): Promise<void> => {
    const token = this.#token;
    if (token === null) return;
    clearTimeout(this.#offlineTimer);
    if (this.#isSignedIn()) {
      this.#offlineTimer = setTimeout(() => this.#show({ offline: true }), OFFLINE_AFTER_MS);
    }

    const answer = await this.#askForAccount(token);
    if (answer === null || answer === "shown") return;
    clearTimeout(this.#offlineTimer);
    if (isRefusal(answer.status)) {
      if (this.#isSignedIn()) this.#refused();
      else this.#signOut();
    } else if (this.#isSignedIn()) {
      this.#show({ offline: true });
    } else {
      this.#show({ state: { status: "offline" } });
    }
  };

  readonly retry = async (): Promise<void> => {
    this.#show({ state: { status: "loading" }, offline: false });
    this.#restore();
    await this.start();
  };

  readonly refreshMe = async (): Promise<void> => {
    const { state } = this.#view;
    if (state.status !== "signedIn") return;
    const answer = await this.#askForAccount(state.token);
    if (answer === null) return;
    if (answer === "shown") {
      this.#failures = 0;
    } else if (answer.status === 401) {
      this.#refused();
    } else if (answer.status === 0) {
      this.#failures += 1;
      if (this.#failures >= FAILURES_TO_OFFLINE) this.#show({ offline: true });
    }
  };

  readonly login = (login: string, password: string): Promise<LoginFailure | null> =>
    this.#signIn("/sessions", { login: login.trim(), password });

  readonly requestCode = async (email: string): Promise<LoginFailure | null> => {
    const body = { email: email.trim(), client: "app" };
    const answer = await this.#services.fetch("/login-codes", { method: "POST", body });
    return succeeded(answer) ? null : loginError(answer);
  };

  readonly loginWithCode = async (email: string, code: string): Promise<LoginFailure | null> => {
    const failure = await this.#signIn("/login-codes/redeem", { email: email.trim(), code });
    return failure === "invalidCredentials" ? "invalidCode" : failure;
  };

  /** Signs in with the token of a login link. When that fails, the sign-in screen says so. */
  readonly loginWithLink = async (linkToken: string): Promise<void> => {
    const failure = await this.#signIn("/login-links/redeem", { token: linkToken });
    if (failure === null || this.#isSignedIn()) return;
    if (failure !== "linkGone") forgetLoginLink(linkToken);
    const notice = failure === "linkGone" ? "linkGone" : "loginBroken";
    this.#show({ state: { status: "signedOut", notice } });
  };

  readonly logout = async (notice?: SignedOutNotice): Promise<void> => {
    noSavedLoginsSheet();
    const token = this.#token;
    if (this.#isSignedIn() && token !== null) {
      this.#signingOut = { notice };
      await atMost(SIGN_OUT_MS, this.#endOnServer(token));
    }
    if (this.#token === token) this.#signOut(notice);
  };

  /** The server refused the token. */
  readonly expired = (): void => {
    if (this.#isSignedIn()) this.#refused();
  };

  readonly accountDeleted = (): void => {
    noSavedLoginsSheet();
    this.#signOut("accountDeleted");
  };

  /** Registers this device for push, one attempt after the other. Nobody waits for it. */
  readonly registerPush = (): void => {
    const { state } = this.#view;
    if (state.status !== "signedIn") return;
    const { token } = state;
    const isCurrent = () => this.#token === token;
    this.#registering = this.#registering
      .then(() => (isCurrent() ? registerForPush({ ...this.#services, token, isCurrent }) : undefined))
      // A sign-out waits for this: no fault of push may stop it.
      .catch(() => {});
  };

  #isSignedIn(): boolean {
    return this.#view.state.status === "signedIn";
  }

  /** Shows what the phone remembers, without a question to anybody. */
  #restore(): void {
    const token = storedToken();
    this.#tokenUnread = token === undefined;
    this.#token = token ?? null;
    if (this.#token === null) {
      this.#show({ state: { status: "signedOut" } });
      return;
    }
    const me = readStored(ME);
    if (!isStoredAccount(me)) return;
    this.#storedMe = JSON.stringify(me);
    this.#show({ state: { status: "signedIn", token: this.#token, me } });
  }

  /** Shows the account that the server answers with. Any other answer is for the caller; null came too late. */
  async #askForAccount(token: string): Promise<TransportResponse | "shown" | null> {
    this.#lastQuestion += 1;
    const question = this.#lastQuestion;
    const answer = await this.#services.fetch("/me", { token });
    if (this.#token !== token || question < this.#lastAnswered) return null;
    const me = isRecord(answer.body) ? answer.body.data : null;
    if (answer.status !== 200 || !isAccount(me)) return answer;
    this.#lastAnswered = question;
    this.#showAccount(token, me);
    return "shown";
  }

  async #signIn(path: string, body: Record<string, string>): Promise<LoginFailure | null> {
    const answer = await this.#services.fetch(path, { method: "POST", body });
    const grant = isRecord(answer.body) ? answer.body.data : null;
    if (!succeeded(answer) || !isGrant(grant)) return loginError(answer);
    // Two ways in at once, as by a link and by a password: the first to succeed counts.
    if (this.#isSignedIn()) {
      void this.#endSession(grant.token);
      return null;
    }
    // Once more: the last user's screens may have written something as they closed.
    forgetEverything();
    try {
      storeToken(grant.token);
    } catch {
      void this.#endSession(grant.token);
      return "unknown";
    }
    this.#token = grant.token;
    this.#tokenUnread = false;
    this.#showAccount(grant.token, grant.user);
    return null;
  }

  /** Ends the session of the user who is signing out, and the pushes to this device. */
  async #endOnServer(token: string): Promise<void> {
    const known = storedSubscription();
    // A registration that is under way can only be taken back while the session lasts.
    await atMost(REGISTRATION_MS, this.#registering);
    const subscription = this.#token === token ? storedSubscription() : known;
    if (subscription !== null) await unregisterFromPush(this.#services.fetch, token, subscription);
    await this.#endSession(token);
  }

  async #endSession(token: string): Promise<void> {
    await this.#services.fetch("/sessions/current", { method: "DELETE", token });
  }

  /** To somebody who is signing out, a refused token is no news. */
  #refused(): void {
    this.#signOut(this.#signingOut ? this.#signingOut.notice : "loggedOut");
  }

  #signOut(notice?: SignedOutNotice): void {
    forgetSessionSecrets();
    forgetPictures();
    setAppBadge(0).catch(() => {});
    clearTimeout(this.#offlineTimer);
    this.#token = null;
    this.#storedMe = "";
    this.#registering = Promise.resolve();
    this.#signingOut = null;
    this.#show({ state: { status: "signedOut", notice }, offline: false });
  }

  /** An account that hasn't changed stays the same object, so that the screens that read it aren't drawn again. */
  #showAccount(token: string, me: Me): void {
    clearTimeout(this.#offlineTimer);
    const text = JSON.stringify(me);
    const { state } = this.#view;
    const same = text === this.#storedMe && state.status === "signedIn" && state.token === token;
    if (text !== this.#storedMe) writeStored(ME, me);
    this.#storedMe = text;
    this.#show({ state: same ? state : { status: "signedIn", token, me }, offline: false });
  }

  #show(change: Partial<SessionView>): void {
    const next = { ...this.#view, ...change };
    if (next.state === this.#view.state && next.offline === this.#view.offline) return;
    this.#view = next;
    for (const listener of this.#listeners) listener();
  }
}

/** Anything else, a busy server above all, says nothing about the session. */
function isRefusal(status: number): boolean {
  return status >= 400 && status < 500 && status !== 408 && status !== 429;
}

function isAccount(value: unknown): value is Me {
  return isRecord(value) && typeof value.id === "number";
}

/** The stored account may be of an older version, and the app draws with it before the server has said a word. */
function isStoredAccount(value: unknown): value is Me {
  return isAccount(value) && [value.avatar, value.badges, value.can].every(isRecord);
}

function isGrant(value: unknown): value is SessionGrant {
  return isRecord(value) && typeof value.token === "string" && value.token !== "" && isAccount(value.user);
}

/** Waits for some work, but no longer than this. The work itself goes on. */
function atMost(ms: number, work: Promise<void>): Promise<void> {
  return new Promise((done) => {
    const timer = setTimeout(done, ms);
    const end = () => {
      clearTimeout(timer);
      done();
    };
    work.then(end, end);
  });
}
