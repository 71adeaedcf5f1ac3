import { forgetPictures } from "@/platform/pictures/pictures";
import { setAppBadge } from "@/platform/push";
import { forgetLoginLink } from "@/shell/links";
import { succeeded } from "./api/answers";
import { mayHaveArrived } from "./api/mayHaveArrived";
import type { TransportResponse } from "./api/records";
import type { apiFetch } from "./api/transport";
import { ME, readStored, writeStored } from "./cache/fileStore";
import { forgetRecords, forgetWritingsOfOthers } from "./cache/wipe";
import { isAccount, isGrant, isRefusal } from "./accountAnswers";
import { isRecord } from "./isRecord";
import { LeftSessions } from "./LeftSessions";
import { loginError } from "./loginError";
import type { AuthState, LoginFailure, Me, SignedOutNotice } from "./records";
import { registerForPush } from "./registerForPush";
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
  /** A login link has been opened, and the server is thinking about it. */
  linkOpening: boolean;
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
  #view: SessionView = { state: { status: "loading" }, offline: false, linkOpening: false };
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
  #userLeft = false;
  /** The server was asked to delete the account, and hasn't answered as if it were still there. */
  #deletionAsked = false;
  readonly #left: LeftSessions;

  constructor(services: Services) {
    this.#services = services;
    this.#left = new LeftSessions(services.fetch);
    this.#restore();
  }

  readonly view = (): SessionView => this.#view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** The phone couldn't tell whether somebody is signed in. The next start may know. */
  readonly tokenUnread = (): boolean => this.#tokenUnread;

  /** The last user has gone by their own choice, and wants nothing to be left of them. */
  readonly userLeft = (): boolean => this.#userLeft;

  /** Tells the server of the sign-outs that it hasn't heard of. */
  readonly endLeftSessions = (): void => this.#left.retry();

  /** Has the server confirm what is stored. A stored account is shown meanwhile. */
  readonly start = async (): Promise<void> => {
    const token = this.#token;
    if (token === null) return;
    clearTimeout(this.#offlineTimer);
    this.#offlineTimer = setTimeout(() => this.#showOffline(), OFFLINE_AFTER_MS);

    const answer = await this.#askForAccount(token);
    if (answer === null || answer === "shown") return;
    clearTimeout(this.#offlineTimer);
    if (!isRefusal(answer)) this.#showOffline();
    else if (this.#isSignedIn()) this.#refused();
    else this.#signOut();
  };

  /** Starts again, and waits no longer than somebody would who looks at it. A later answer still counts. */
  readonly retry = async (): Promise<void> => {
    this.#restore();
    await atMost(OFFLINE_AFTER_MS, this.start());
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

  /** Nobody is signed in any more once `signal` has ended it. */
  readonly login = (login: string, password: string, signal?: AbortSignal): Promise<LoginFailure | null> =>
    this.#signIn("/sessions", { login: login.trim(), password }, signal);

  readonly requestCode = async (email: string): Promise<LoginFailure | null> => {
    const body = { email: email.trim(), client: "app" };
    const answer = await this.#services.fetch("/login-codes", { method: "POST", body });
    return succeeded(answer) ? null : loginError(answer);
  };

  readonly loginWithCode = async (
    email: string,
    code: string,
    signal?: AbortSignal,
  ): Promise<LoginFailure | null> => {
    const failure = await this.#signIn("/login-codes/redeem", { email: email.trim(), code }, signal);
    return failure === "invalidCredentials" ? "invalidCode" : failure;
  };

  /** Signs in with the token of a login link. When that fails, the sign-in screen says so. */
  readonly loginWithLink = async (linkToken: string): Promise<void> => {
    this.#show({ linkOpening: true });
    const failure = await this.#signIn("/login-links/redeem", { token: linkToken });
    this.#show({ linkOpening: false });
    if (failure === null || this.#isSignedIn()) return;
    if (failure !== "linkGone") forgetLoginLink(linkToken);
    const notice = failure === "linkGone" || failure === "offline" ? failure : "loginBroken";
    this.#show({ state: { status: "signedOut", notice } });
  };

  readonly logout = async (notice?: SignedOutNotice): Promise<void> => {
    noSavedLoginsSheet();
    const token = this.#token;
    if (this.#isSignedIn() && token !== null) {
      this.#signingOut = { notice };
      this.#userLeft = notice === undefined;
      await atMost(SIGN_OUT_MS, this.#endOnServer(token));
    }
    if (this.#token === token) this.#signOut(notice);
  };

  /** The server refused the token. */
  readonly expired = (): void => {
    if (this.#isSignedIn()) this.#refused();
  };

  /**
   * Ends the session once `ask` has had the server delete the account. That can be done although no answer comes, or
   * only after another request was refused: a refusal of the token then means that the account is gone.
   */
  readonly deleteAccount = async (ask: () => Promise<unknown>): Promise<void> => {
    const token = this.#token;
    this.#deletionAsked = true;
    try {
      await ask();
    } catch (failure) {
      this.#deletionAsked = mayHaveArrived(failure);
      if (this.#deletionAsked) void this.refreshMe();
      throw failure;
    }
    if (this.#token === token) this.accountDeleted();
  };

  readonly accountDeleted = (): void => {
    noSavedLoginsSheet();
    this.#userLeft = true;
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
    if (!isAccount(me)) return;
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

  async #signIn(
    path: string,
    body: Record<string, string>,
    signal?: AbortSignal,
  ): Promise<LoginFailure | null> {
    const answer = await this.#services.fetch(path, { method: "POST", body, signal });
    const grant = isRecord(answer.body) ? answer.body.data : null;
    if (!succeeded(answer) || !isGrant(grant)) return loginError(answer);
    const unwanted = { token: grant.token, subscription: null };
    // Two ways in at once, as by a link and by a password: the first to succeed counts.
    if (this.#isSignedIn() || signal?.aborted) {
      void this.#left.end(unwanted);
      return null;
    }
    try {
      storeToken(grant.token);
    } catch {
      void this.#left.end(unwanted);
      return "unknown";
    }
    // Once more: the last user's screens may have written something as they closed.
    const last = readStored(ME);
    if (!isRecord(last) || last.id !== grant.user.id) forgetRecords();
    forgetWritingsOfOthers(grant.user.id);
    this.#token = grant.token;
    this.#tokenUnread = false;
    this.#userLeft = false;
    this.#showAccount(grant.token, grant.user);
    return null;
  }

  /** Ends the session of the user who is signing out, and the pushes to this device. */
  #endOnServer(token: string): Promise<void> {
    const subscription = storedSubscription();
    // A registration that is under way can only be taken back while the session lasts.
    const registered = atMost(REGISTRATION_MS, this.#registering).then(() =>
      this.#token === token ? storedSubscription() : subscription,
    );
    return this.#left.end({ token, subscription }, registered);
  }

  #showOffline(): void {
    this.#show(this.#isSignedIn() ? { offline: true } : { state: { status: "offline" } });
  }

  /** To somebody who is signing out, a refused token is no news. */
  #refused(): void {
    if (this.#deletionAsked) this.accountDeleted();
    else this.#signOut(this.#signingOut ? this.#signingOut.notice : "loggedOut");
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
    this.#deletionAsked = false;
    this.#show({ state: { status: "signedOut", notice }, offline: false });
  }

  /** An account that hasn't changed stays the same object, so that the screens that read it aren't drawn again. */
  #showAccount(token: string, me: Me): void {
    clearTimeout(this.#offlineTimer);
    this.#deletionAsked = false;
    const text = JSON.stringify(me);
    const { state } = this.#view;
    const same = text === this.#storedMe && state.status === "signedIn" && state.token === token;
    if (text !== this.#storedMe) writeStored(ME, me);
    this.#storedMe = text;
    this.#show({ state: same ? state : { status: "signedIn", token, me }, offline: false });
  }

  #show(change: Partial<SessionView>): void {
    const next = { ...this.#view, ...change };
    const { state, offline, linkOpening } = this.#view;
    if (next.state === state && next.offline === offline && next.linkOpening === linkOpening) return;
    this.#view = next;
    for (const listener of this.#listeners) listener();
  }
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
