import type { IdentityProof } from "@/account/records";
import { forgetLoginLink } from "@/shell/links";
import { succeeded } from "./api/answers";
import { answeredWith } from "./api/ApiError";
import { mayHaveArrived } from "./api/mayHaveArrived";
import { NoLongerWanted } from "./api/NoLongerWanted";
import type { TransportResponse } from "./api/records";
import type { apiFetch } from "./api/transport";
import { twice } from "./api/twice";
import { ME, readStored, writeStored } from "./cache/fileStore";
import { forgetRecords, forgetWritingsOfOthers } from "./cache/wipe";
import { isAccount, isGrant, isRefusal } from "./accountAnswers";
import { accountWasThere, askForDeletion, deletionWasAsked, rememberDeletion } from "./askedDeletion";
import { forgetUser, hideNotifications } from "./forgetUser";
import { isRecord } from "./isRecord";
import { LeftSessions } from "./LeftSessions";
import { loginError } from "./loginError";
import type { AuthState, LoginFailure, Me, SignedOutNotice } from "./records";
import { registerForPush } from "./registerForPush";
import { noSavedLoginsSheet } from "./savedLoginsSheet";
import {
  forgetSessionSecrets,
  storedLeftSessions,
  storedRegistration,
  storedSubscription,
  storedToken,
  storeToken,
} from "./sessionSecrets";

const OFFLINE_AFTER_MS = 8000;
const FAILURES_TO_OFFLINE = 2;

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
  /** That of the user who has signed out, until nothing of them is here any more. */
  #leaving: string | null = null;
  #lastQuestion = 0;
  #lastAnswered = 0;
  #failures = 0;
  #offlineTimer: ReturnType<typeof setTimeout> | undefined;
  /** The account as it was last written to its file. */
  #storedMe = "";
  /** The token whose session is being registered for pushes. */
  #registering: string | null = null;
  /** The token whose account the server is being asked to delete. */
  #deleting: string | null = null;
  /** The last user has gone by their own choice, and wants nothing to be left of them. */
  #userLeft = false;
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

  /** Tells the server again what it hasn't answered: who has signed out, and where notifications are to go. */
  readonly tellServerAgain = (): void => {
    if (storedRegistration()) this.registerPush();
    this.#left.retry();
  };

  /** To be called once the signed-in screens are gone, and with them everything that they save as they close. */
  readonly forgetUser = (): void => {
    if (!this.#nobodyIsSignedIn()) return;
    forgetUser(this.#userLeft);
    this.#leaving = null;
  };

  /** Until the server has heard of a sign-out, it still sends some. */
  readonly hideNotifications = (): void => {
    if (this.#nobodyIsSignedIn()) hideNotifications();
  };

  /** Has the server confirm what is stored. A stored account is shown meanwhile. */
  readonly start = async (): Promise<void> => {
    const token = this.#token;
    if (token === null) return;
    clearTimeout(this.#offlineTimer);
    this.#offlineTimer = setTimeout(() => this.#showOffline(), OFFLINE_AFTER_MS);

    const answer = await this.#askForAccount(token);
    if (answer === null || answer === "shown") return;
    clearTimeout(this.#offlineTimer);
    if (isRefusal(answer)) this.#refused(this.#isSignedIn() ? "loggedOut" : undefined);
    else this.#showOffline();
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
      this.#refused("loggedOut");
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

  /** The user is gone at once, whether the server hears of it or not. */
  readonly logout = (notice?: SignedOutNotice): void => {
    noSavedLoginsSheet();
    if (this.#token !== null) {
      this.#userLeft = notice === undefined;
      this.#endOnServer(this.#token);
    }
    this.#signOut(notice);
  };

  /** The server refused the token. */
  readonly expired = (): void => {
    if (this.#isSignedIn()) this.#refused("loggedOut");
  };

  /** Has the server delete the account, and ends the session with it, or when the deletion turns out later. */
  readonly deleteAccount = async (proof: IdentityProof): Promise<void> => {
    const token = this.#token;
    this.#deleting = token;
    const ask = async () => {
      const answer = await this.#services.fetch("/me", { method: "DELETE", token, body: proof });
      if (this.#token !== token) throw new NoLongerWanted();
      return answer;
    };
    try {
      await twice(() => askForDeletion(ask));
    } catch (failure) {
      this.#deleting = null;
      if (answeredWith(failure, 401)) this.expired();
      else if (mayHaveArrived(failure)) {
        await this.refreshMe();
        // The account is gone after all.
        if (this.#token !== token) return;
      }
      throw failure;
    }
    this.#deleting = null;
    this.accountDeleted();
  };

  readonly accountDeleted = (): void => {
    noSavedLoginsSheet();
    rememberDeletion();
    this.#userLeft = true;
    this.#signOut("accountDeleted");
  };

  /** Registers this device for push, unless that is under way. Nobody waits for it. */
  readonly registerPush = (): void => {
    const { state } = this.#view;
    if (state.status !== "signedIn" || this.#registering === state.token) return;
    const { token } = state;
    this.#registering = token;
    const done = () => {
      if (this.#registering === token) this.#registering = null;
    };
    const { inTurn, end } = this.#left;
    registerForPush({
      ...this.#services,
      token,
      isCurrent: () => this.#token === token,
      inTurn,
      late: (subscription) => end({ token, subscription }),
    }).then(done, done);
  };

  /** A start may be unable to read the token, and the next one know better: only who has left is surely gone. */
  #nobodyIsSignedIn(): boolean {
    return !this.#isSignedIn() && (this.#leaving !== null || storedToken() === null);
  }

  #isSignedIn(): boolean {
    return this.#view.state.status === "signedIn";
  }

  /** Shows what the phone remembers, without a question to anybody. */
  #restore(): void {
    const token = storedToken() ?? null;
    // The app may have been closed while its user was signing out.
    const left = storedLeftSessions().find((one) => one.token === token);
    this.#userLeft = left?.byChoice === true;
    this.#leaving = left ? token : null;
    this.#token = left ? null : token;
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
    const askedAt = Date.now();
    const answer = await this.#services.fetch("/me", { token });
    if (this.#token !== token || question < this.#lastAnswered) return null;
    const me = isRecord(answer.body) ? answer.body.data : null;
    if (answer.status !== 200 || !isAccount(me)) return answer;
    this.#lastAnswered = question;
    accountWasThere(askedAt);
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
      this.#left.end(unwanted);
      return null;
    }
    // One that the start couldn't read: nobody would end it any more.
    const forgotten = storedToken();
    if (forgotten) this.#endOnServer(forgotten);
    forgetSessionSecrets();
    try {
      storeToken(grant.token);
    } catch {
      this.#left.end(unwanted);
      return "unknown";
    }
    // Once more: the last user's screens may have written something as they closed.
    const last = readStored(ME);
    if (!isRecord(last) || last.id !== grant.user.id) forgetRecords();
    forgetWritingsOfOthers(grant.user.id);
    this.#token = grant.token;
    this.#userLeft = false;
    // There is a network now. Nobody wants the last user's notifications among their own.
    this.#left.retry();
    this.#showAccount(grant.token, grant.user);
    return null;
  }

  /** Ends the session that the phone has stored, and the pushes to this device. */
  #endOnServer(token: string): void {
    this.#left.end({
      token,
      subscription: storedSubscription(),
      registration: storedRegistration(),
      byChoice: this.#userLeft,
    });
  }

  #showOffline(): void {
    this.#show(this.#isSignedIn() ? { offline: true } : { state: { status: "offline" } });
  }

  /** The server doesn't take the token any more. */
  #refused(notice?: SignedOutNotice): void {
    // Whether the account has gone with it, the answer to its deletion will tell.
    if (this.#deleting === this.#token) return;
    if (deletionWasAsked()) this.accountDeleted();
    else this.#signOut(notice);
  }

  #signOut(notice?: SignedOutNotice): void {
    clearTimeout(this.#offlineTimer);
    this.#leaving = this.#token ?? this.#leaving;
    this.#token = null;
    this.#storedMe = "";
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
