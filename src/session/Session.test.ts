/*
 * Drives a Session without React, against a fetch that waits for the test to answer. open() fills
 * the stores and builds the Session; each request lands in the shared requests list, where asked()
 * finds it by method and path, and shown() folds the view into a short text. Fake timers move the
 * clock past the 8 second limits. A second Session over the same stores plays a later start of the
 * app, so what has to survive a restart is tested without one.
 */
import { reportedMessages } from "@/platform/crashReports.web";
import { tray } from "@/platform/push.web";
import { readSecret, writeSecret } from "@/platform/secureStore";
import * as secureStore from "@/platform/secureStore";
import { loginLinkArrived, takeLoginLinks } from "@/shell/links";
import { ApiError } from "./api/ApiError";
import type { TransportResponse } from "./api/records";
import { readStored, writeStored } from "./cache/fileStore";
import { queryClient } from "./cache/queryClient";
import { forgetEverything } from "./cache/wipe";
import { Session } from "./Session";

/**
 * The empty objects matter: a stored account without them counts as one of an older shape and
 * isn't shown.
 */
const account = (id: number, name = "Rune") => ({ id, name, avatar: {}, badges: {}, can: {} });
const RUNE = account(7);
/**
 * The token carries the user's id, so a request's token shows whose session it belongs to.
 */
const grant = (id: number) => ({ token: `token-${id}`, user: account(id) });

/** Requests wait here until the test answers them, in any order. */
interface Request {
  /**
   * Method and path in one text, such as "GET /me"; asked() compares it whole.
   */
  line: string;
  token?: string | null;
  body?: unknown;
  headers?: Record<string, string>;
  /**
   * Wraps the data as the server does, or gives a 4xx without data an error body. Status 0 means
   * that no answer came.
   */
  answer(status: number, data?: unknown): Promise<void>;
  /**
   * Takes the body as it is, for answers that come from something other than the server, such as a
   * hotel's login page.
   */
  answerWith(answer: TransportResponse): Promise<void>;
}
let requests: Request[] = [];
/**
 * The default -1 picks the newest match, so a repeated request is answered under the same line.
 * Other values of nth count from 0 and include requests that have been answered already.
 */
const asked = (line: string, nth = -1): Request => {
  const found = requests.filter((request) => request.line === line).at(nth);
  // A test that waits for a request that wasn't sent fails here, with the list of those that were.
  if (!found) throw new Error(`No ${line} among ${requests.map((request) => request.line).join(", ")}`);
  return found;
};

const getPushToken = jest.fn(async (): Promise<string | null> => null);

/**
 * Writes what it is given and clears nothing. Called without arguments it therefore starts the app
 * again on whatever the previous Session left in the stores.
 */
function open({ token, me }: { token?: string; me?: unknown } = {}): Session {
  if (token) writeSecret("kavro.session", token);
  if (me) writeStored("me", me);
  return new Session({
    getPushToken,
    fetch: (path, { method = "GET", token: sent, body, headers } = {}) =>
      new Promise<TransportResponse>((resolve) => {
        // A promise's executor runs at once, so the request is listed as soon as fetch is called.
        // It stays open until the test answers, which lets requests overlap and be answered in
        // reverse.
        requests.push({
          line: `${method} ${path}`,
          token: sent,
          body,
          headers,
          answer(status, data) {
            // The error code marks a refusal as the server's own. A 403 whose body is a web page
            // lacks it, and the tests below expect that one to sign nobody out.
            const refusal = status >= 400 && status < 500 ? { error: { code: "refused" } } : null;
            return this.answerWith({ status, body: data === undefined ? refusal : { data, meta: {} } });
          },
          answerWith: async (answer) => {
            resolve(answer);
            // Lets the Session finish with the answer, so that a test can check the outcome on its
            // next line.
            await settled();
          },
        });
      }),
  });
}

/**
 * Advancing by 0 ms runs the pending promise callbacks without bringing the 8 second limits any
 * closer.
 */
const settled = () => jest.advanceTimersByTimeAsync(0);
const shown = (session: Session) => {
  const { state, offline } = session.view();
  // The notice is added when there is one, so a plain "signedOut" also asserts that the user is
  // told no reason.
  const detail = state.status === "signedIn" ? state.me.name : state.status === "signedOut" && state.notice;
  return [state.status, ...(detail ? [detail] : []), ...(offline ? ["offline"] : [])].join(" ");
};

beforeEach(() => {
  jest.useFakeTimers();
  requests = [];
  reportedMessages.length = 0;
  // The stores outlive a Session. Without clearing both the files and the secrets, open() would go
  // on with the previous test's user.
  forgetEverything();
  for (const key of [
    "kavro.session",
    "kavro.push-subscription",
    "kavro.push-capabilities",
    "kavro.push-registration",
    "kavro.left-sessions",
  ]) {
    secureStore.deleteSecret(key);
  }
});

// Several tests make the secure store throw or forget; left in place, that would reach the tests
// after them.
afterEach(() => jest.restoreAllMocks());

// Each answer is tried with and without a stored account. A failure such as 0, 503 or 429 keeps a
// known user signed in but offline, and so does a 200 without data. The server's own 401, 403 or
// 404 ends the session in both cases, but the notice is given just where somebody was known.
test.each([
  { status: 200, data: account(7, "Runa"), known: "signedIn Runa", unknown: "signedIn Runa" },
  { status: 0, known: "signedIn Rune offline", unknown: "offline" },
  { status: 503, known: "signedIn Rune offline", unknown: "offline" },
  { status: 429, known: "signedIn Rune offline", unknown: "offline" },
  { status: 200, known: "signedIn Rune offline", unknown: "offline" },
  { status: 401, known: "signedOut loggedOut", unknown: "signedOut" },
  { status: 403, known: "signedOut loggedOut", unknown: "signedOut" },
  { status: 404, known: "signedOut loggedOut", unknown: "signedOut" },
])("a start answered with $status and $data: $known, or without a stored account $unknown", async (row) => {
  const known = open({ token: "t", me: RUNE });
  expect(shown(known)).toBe("signedIn Rune");
  void known.start();
  await asked("GET /me").answer(row.status, row.data);
  expect(shown(known)).toBe(row.known);

  // The first half has left its own account or sign-out in the stores; the second has to begin
  // with a token alone.
  forgetEverything();
  const unknown = open({ token: "t" });
  expect(shown(unknown)).toBe("loading");
  void unknown.start();
  await asked("GET /me").answer(row.status, row.data);
  expect(shown(unknown)).toBe(row.unknown);
});

test("without a token nobody is signed in, and an account file of an older shape isn't drawn with", async () => {
  const nobody = open({ me: RUNE });
  await nobody.start();
  expect(shown(nobody)).toBe("signedOut");
  expect(requests).toEqual([]);
  // This account has no avatar, badges or can, so the session begins as loading instead of showing
  // it.
  expect(shown(open({ token: "t", me: { id: 7, name: "Rune" } }))).toBe("loading");
});

test("somebody on the way to the server who refuses everything signs nobody out", async () => {
  const session = open({ token: "t", me: RUNE });
  void session.start();
  // The table above signs out on a 403 with the server's error body. The status is the same here,
  // so the body has to make the difference.
  await asked("GET /me").answerWith({ status: 403, body: "<h1>Log på hotellets net</h1>" });
  expect(shown(session)).toBe("signedIn Rune offline");
});

test("without a stored account a start gives up after 8 seconds, and so does each retry", async () => {
  const session = open({ token: "t" });
  void session.start();
  await jest.advanceTimersByTimeAsync(8000);
  expect(shown(session)).toBe("offline");

  const retried = jest.fn();
  // A retry keeps saying offline instead of going back to loading, and its promise ends at the
  // limit although its request is still open.
  void session.retry().then(retried);
  expect(shown(session)).toBe("offline");
  await jest.advanceTimersByTimeAsync(8000);
  expect(retried).toHaveBeenCalled();
  // The limit changes what is shown but doesn't give up the request: an answer that comes later
  // still signs the user in.
  await asked("GET /me").answer(200, RUNE);
  expect(shown(session)).toBe("signedIn Rune");
});

test("a server that takes 8 seconds counts as offline until it answers", async () => {
  const session = open({ token: "t", me: RUNE });
  void session.start();
  // One millisecond short of the limit, so that the next step shows it to lie at exactly 8000.
  await jest.advanceTimersByTimeAsync(7999);
  expect(shown(session)).toBe("signedIn Rune");
  await jest.advanceTimersByTimeAsync(1);
  expect(shown(session)).toBe("signedIn Rune offline");
  const { state } = session.view();
  await asked("GET /me").answer(200, RUNE);
  expect(shown(session)).toBe("signedIn Rune");
  // The same account is the same object: its readers aren't drawn again.
  expect(session.view().state).toBe(state);
});

test("refreshing: the second failure in a row means offline, other failures mean nothing, a 401 the end", async () => {
  const session = open({ token: "t", me: RUNE });
  const refresh = async (status: number, data?: unknown) => {
    void session.refreshMe();
    await asked("GET /me").answer(status, data);
    return shown(session);
  };
  expect(await refresh(0)).toBe("signedIn Rune");
  expect(await refresh(200, RUNE)).toBe("signedIn Rune");
  expect(await refresh(0)).toBe("signedIn Rune");
  // The 200 has started the count again, so the 0 before this line is the first failure. The 500
  // changes nothing, nor does it break the row: the next 0 is the one that means offline.
  expect(await refresh(500)).toBe("signedIn Rune");
  expect(await refresh(0)).toBe("signedIn Rune offline");
  expect(await refresh(200, account(7, "Runa"))).toBe("signedIn Runa");
  // The changed account is stored as well, so the next start can show it before the server
  // answers.
  expect(readStored("me")).toEqual(account(7, "Runa"));
  expect(await refresh(401)).toBe("signedOut loggedOut");
  session.forgetUser();
  expect(readSecret("kavro.session")).toBeNull();
});

test("of overlapping answers the newest question's counts, and none after a sign-out or for the next user", async () => {
  const session = open({ token: "t", me: RUNE });
  void session.start();
  void session.refreshMe();
  await asked("GET /me", 1).answer(200, account(7, "Ny"));
  // The older question is answered last, and by a refusal. If the order of the answers counted, it
  // would sign the user out.
  await asked("GET /me", 0).answer(403);
  expect(shown(session)).toBe("signedIn Ny");

  void session.refreshMe();
  void session.refreshMe();
  // The session ends while two readings are open. The 200 that follows belongs to the first of
  // them and must not bring the user back.
  session.expired();
  await asked("GET /me", 2).answer(200, account(7, "Gammel"));
  expect(shown(session)).toBe("signedOut loggedOut");

  void session.login(" mette@kavro.example ", " hemmelig ");
  // The login is trimmed, the password isn't: its spaces may be part of it.
  expect(asked("POST /sessions").body).toEqual({ login: "mette@kavro.example", password: " hemmelig " });
  await asked("POST /sessions").answer(201, grant(8));
  // Index 3 is the last reading that the previous user's session asked for. Its 401 concerns the
  // old token and must not end the new session.
  await asked("GET /me", 3).answer(401);
  expect(session.view().state).toEqual({ status: "signedIn", token: "token-8", me: account(8) });
  expect(readSecret("kavro.session")).toBe("token-8");
});

test("what the last user's screens write as they close is gone before the next one is signed in", async () => {
  const session = open();
  // Nothing in this test calls forgetUser(), so the sign-in itself has to clear what was written
  // after the last user left.
  queryClient.setQueryData(["feed"], "den gamle brugers");
  void session.loginWithCode(" mette@kavro.example", " 123 456 ");
  // The address is trimmed, but the code goes out as it was typed.
  expect(asked("POST /login-codes/redeem").body).toEqual({ email: "mette@kavro.example", code: " 123 456 " });
  await asked("POST /login-codes/redeem").answer(201, grant(8));
  expect(queryClient.getQueryData(["feed"])).toBeUndefined();
  expect(shown(session)).toBe("signedIn Rune");
});

test("a phone that can't store the token doesn't sign in", async () => {
  jest.spyOn(secureStore, "writeSecret").mockImplementation(() => {
    throw new Error("locked");
  });
  const session = open();
  // The server grants the session, but without a stored token it would be lost at the next start.
  // So the outcome is "unknown", and the state stays signedOut.
  const outcome = session.login("mette@kavro.example", "hemmelig");
  await asked("POST /sessions").answer(201, grant(8));
  expect(await outcome).toBe("unknown");
  expect(shown(session)).toBe("signedOut");
});

describe("a sign-out", () => {
  const UNREGISTER = "DELETE /me/push-subscriptions/5";
  const END = "DELETE /sessions/current";

  test("counts from the press; the server hears of it afterwards, the pushes first", async () => {
    // The slash shows that the id is encoded for the path: "a/1" goes out as "a%2F1".
    writeSecret("kavro.push-subscription", "a/1");
    const session = open({ token: "t", me: RUNE });
    void session.start();
    session.logout();
    expect(shown(session)).toBe("signedOut");
    session.forgetUser();
    await settled();
    await asked("DELETE /me/push-subscriptions/a%2F1").answer(204);
    // This reading was open when the user signed out. Its refusal must not add "loggedOut" to a
    // sign-out that the user chose.
    await asked("GET /me").answer(401);
    expect(shown(session)).toBe("signedOut");
    // The end follows once the unregistering has been answered. It still carries the old token,
    // which LeftSessions keeps in its own list.
    expect(asked(END).token).toBe("t");
  });

  // `texts` is what remains of the drafts: an ordinary sign-out takes them along, while one
  // because of a broken sign-in leaves them for the user.
  test.each([
    { closed: "at once", notice: undefined, texts: null },
    { closed: "at once, because the sign-in was broken", notice: "loginBroken" as const, texts: "mine" },
  ])("isn't undone by an app that is closed $closed", async ({ notice, texts }) => {
    writeStored("drafts", { userId: 7, drafts: "mine" });
    // forgetUser() isn't called on this Session, as when the app closes before AuthProvider's
    // effect has run. The next start has to find the user signed out and do the wiping.
    open({ token: "t", me: RUNE }).logout(notice);
    const next = open();
    expect(shown(next)).toBe("signedOut");
    next.forgetUser();
    expect(readStored("me")).toBeNull();
    // Where `texts` is null the && gives null, so no file is expected; otherwise the whole file
    // has to be there unchanged.
    expect(readStored("drafts")).toEqual(texts && { userId: 7, drafts: texts });
    expect(readSecret("kavro.session")).toBeNull();
  });

  test.each([
    ["has lost the token", () => null],
    [
      "can't be read",
      () => {
        throw new Error("busy");
      },
    ],
  ])("leaves nothing here, also where the phone's secure store %s", (_store, read) => {
    const session = open({ token: "t", me: RUNE });
    // Mocked after open(), so the Session was built with a readable token. The wiping must not
    // depend on reading it again.
    jest.spyOn(secureStore, "readSecret").mockImplementation(read);
    session.logout();
    session.forgetUser();
    expect(readStored("me")).toBeNull();
  });

  test("is told again until the server itself has heard it, also by the next start", async () => {
    writeSecret("kavro.push-subscription", "5");
    const cutOff = open({ token: "t", me: RUNE });
    cutOff.logout();
    cutOff.forgetUser();
    await settled();
    // A page isn't the server's word, so #tell counts a failure and stops before the session's
    // end. The session stays listed for the next start.
    await asked(UNREGISTER).answerWith({ status: 403, body: "<h1>Log på hotellets net</h1>" });

    const next = open();
    const tell = async () => {
      // Two calls have to act as one: while a token is in #ending, LeftSessions passes over a
      // further retry for it.
      next.tellServerAgain();
      next.tellServerAgain();
      await settled();
    };
    await tell();
    await asked(UNREGISTER).answer(404);
    // The unregistering counted as heard with the server's own 404, but this 404 is a page. So the
    // session stays listed, and the next round sends both requests again.
    await asked(END).answerWith({ status: 404, body: "<h1>Ikke fundet</h1>" });
    await tell();
    await asked(UNREGISTER).answer(404);
    await asked(END).answer(204);
    expect(requests.map(({ line }) => line)).toEqual([UNREGISTER, UNREGISTER, END, UNREGISTER, END]);
    expect(asked(END).token).toBe("t");
    // Once the end has been heard the session is off the list, and a retry has nothing to send.
    await tell();
    expect(requests).toHaveLength(5);
  });

  test("ends the session in the end, also where the server can't take back the pushes", async () => {
    writeSecret("kavro.push-subscription", "5");
    const session = open({ token: "t", me: RUNE });
    session.logout();
    session.forgetUser();
    // Answers the unregistering with `status`, round after round, until the newest request is
    // `line` or `most` rounds have passed. The first round answers the request that the sign-out
    // has already started, as a session that is being ended isn't begun anew.
    const tellUntil = async (line: string, status: number, most: number) => {
      for (let told = 0; told < most && requests.at(-1)?.line !== line; told += 1) {
        session.tellServerAgain();
        await settled();
        await asked(UNREGISTER).answer(status);
      }
      return requests.at(-1)?.line;
    };
    // A phone without a network learns nothing about the server.
    expect(await tellUntil(END, 0, 100)).toBe(UNREGISTER);
    // Each 500 adds one to the stored failures, and at the twentieth #tell goes on to the end
    // without the pushes. The hundred rounds before it added nothing, since a status of 0 returns
    // before the count.
    expect(await tellUntil(END, 500, 100)).toBe(END);
  });

  test("leaves the same user their pushes who is back before the server has heard it", async () => {
    writeSecret("kavro.push-subscription", "5");
    getPushToken.mockResolvedValue("device");
    const session = open({ token: "t", me: RUNE });
    session.logout();
    session.forgetUser();
    await settled();

    void session.login("rune@kavro.example", "hemmelig");
    await asked("POST /sessions").answer(201, grant(7));
    // The old session's unregistering is still open, so this registration has to wait behind it in
    // the same chain.
    session.registerPush();
    await settled();
    // Otherwise the two could overtake each other.
    expect(requests.at(-1)?.line).toBe("POST /sessions");
    await asked(UNREGISTER).answer(0);
    await asked("POST /me/push-subscriptions").answer(0);
    // The new registration has been sent, but its id isn't known, and it may turn out to be the
    // old subscription. So #endPushes answers NOT_YET for the old session, and just the
    // registration goes out again.
    session.tellServerAgain();
    await settled();
    // The server gives the same id, 5, as before. The stored subscription now equals that of the
    // left session, so the next retry skips the unregistering and sends the end alone.
    await asked("POST /me/push-subscriptions").answer(201, { id: 5 });
    session.tellServerAgain();
    await settled();
    await asked(END).answer(204);
    expect(asked(END).token).toBe("t");
    // The one request is from before the new sign-in. Another after it would have taken the pushes
    // from the session in use.
    expect(requests.filter(({ line }) => line === UNREGISTER)).toHaveLength(1);
  });
});

test("messages that still come to the phone of somebody who has signed out don't stay there", async () => {
  const session = open({ token: "t", me: RUNE });
  const arrive = async () => {
    tray.push({ id: "n", data: { url: "/beskeder/12" } });
    session.hideNotifications();
    await settled();
    // Counts what is left and empties the tray, so that the second call doesn't count the first
    // one's message.
    return tray.splice(0).length;
  };
  // The same call has to leave the message while the user is signed in, and remove it after the
  // sign-out.
  expect(await arrive()).toBe(1);
  session.logout();
  session.forgetUser();
  expect(await arrive()).toBe(0);
});

test("the next user's sign-in first ends what the server hasn't heard of, and then has pushes of its own", async () => {
  writeSecret("kavro.push-subscription", "5");
  getPushToken.mockResolvedValue("device");
  const session = open({ token: "t", me: RUNE });
  session.logout();
  session.forgetUser();
  await settled();
  await asked("DELETE /me/push-subscriptions/5").answer(0);

  void session.login("mette@kavro.example", "hemmelig");
  await asked("POST /sessions").answer(201, grant(8));
  session.registerPush();
  await settled();
  // The first try had no answer, so this is a second one, sent after the new sign-in but ahead of
  // the new user's registration.
  await asked("DELETE /me/push-subscriptions/5").answer(204);
  await asked("DELETE /sessions/current").answer(204);
  await asked("POST /me/push-subscriptions").answer(201, { id: 6 });
  // In the order sent: the unregistering and the end with the old token, then the registration
  // with the new one. Sent earlier, the registration could be undone by the old session's
  // requests.
  expect(requests.slice(-3).map(({ token }) => token)).toEqual(["t", "t", "token-8"]);
  expect(readSecret("kavro.push-subscription")).toBe("6");
});

test("who has turned away from a slow sign-in isn't signed in by it", async () => {
  const session = open();
  const turnedAway = new AbortController();
  void session.login("mette@kavro.example", "hemmelig", turnedAway.signal);
  // The request has already left, so the server may still grant a session.
  turnedAway.abort();
  await asked("POST /sessions").answer(201, grant(8));
  expect(shown(session)).toBe("signedOut");
  // Nobody will use the granted session, so it is ended with its own token instead of staying open
  // on the server.
  expect(asked("DELETE /sessions/current").token).toBe("token-8");
});

test("a login link signs in, or the sign-in screen says why not; only a used one can't be tried again", async () => {
  const session = open();
  // Takes the links as AuthProvider does while nobody is signed in.
  takeLoginLinks((token) => void session.loginWithLink(token));
  loginLinkArrived("abc");
  expect(session.view().linkOpening).toBe(true);
  await asked("POST /login-links/redeem").answer(0);
  expect(session.view().linkOpening).toBe(false);
  expect(shown(session)).toBe("signedOut offline");

  // The first try had no answer, so the same link has to be accepted again and sends a second
  // request.
  loginLinkArrived("abc");
  expect(requests).toHaveLength(2);
  // This sign-in overtakes the link. The link's grant arrives second: it must not replace token-8,
  // and its own token-9 has to be ended.
  void session.login("mette@kavro.example", "hemmelig");
  await asked("POST /sessions").answer(201, grant(8));
  await asked("POST /login-links/redeem").answer(201, grant(9));
  expect(session.view().state).toMatchObject({ token: "token-8" });
  expect(asked("DELETE /sessions/current").token).toBe("token-9");
});

describe("push registration", () => {
  const PATH = "POST /me/push-subscriptions";

  test("a device is registered once, also when two ask for it", async () => {
    getPushToken.mockResolvedValue("device");
    const session = open({ token: "t", me: RUNE });
    session.registerPush();
    // The first call is still waiting for its answer, so this one must not add a request.
    session.registerPush();
    await settled();
    expect(asked(PATH).body).toEqual({ kind: "expo", deviceToken: "device", platform: "android" });
    await asked(PATH).answer(201, { id: 5 });
    expect(readSecret("kavro.push-subscription")).toBe("5");
    expect(requests).toHaveLength(1);
  });

  test("one that ends after the sign-out is taken back, and the next user's isn't kept from starting", async () => {
    getPushToken.mockResolvedValue("device");
    const session = open({ token: "t", me: RUNE });
    session.registerPush();
    await settled();
    // The session ends while its registration is open. The id that arrives afterwards mustn't be
    // stored for this phone, but it is needed at once to take the subscription back.
    session.expired();
    await asked(PATH).answer(201, { id: 5 });
    expect(asked("DELETE /me/push-subscriptions/5").token).toBe("t");
    expect(readSecret("kavro.push-subscription")).toBeNull();
    session.forgetUser();
    // Refusals by the server count as heard, so the old session is done with and the next user's
    // registration needn't wait for it.
    await asked("DELETE /me/push-subscriptions/5").answer(401);
    await asked("DELETE /sessions/current").answer(401);

    void session.login("mette@kavro.example", "hemmelig");
    await asked("POST /sessions").answer(201, grant(8));
    session.registerPush();
    await settled();
    expect(asked(PATH).token).toBe("token-8");
  });

  // Either way a registration was sent and its id never came. With `close` the first request stays
  // unanswered for good, and a new Session has to go on from what was stored.
  test.each([
    { lost: "the answer", close: false },
    { lost: "the app", close: true },
  ])("when $lost is lost, the same registration is sent again to learn its id", async ({ close }) => {
    getPushToken.mockResolvedValue("device");
    const first = open({ token: "t", me: RUNE });
    first.registerPush();
    await settled();
    // A repeat has to carry the same headers, also after a restart, so they can't be made afresh
    // for each request.
    const { headers } = asked(PATH);
    if (!close) await asked(PATH).answer(0);
    const session = close ? open() : first;

    session.tellServerAgain();
    await settled();
    expect(requests).toHaveLength(2);
    expect(asked(PATH).headers).toEqual(headers);
    await asked(PATH).answer(0);
    session.logout();
    session.forgetUser();
    await settled();
    // The sign-out passes the unfinished registration on to LeftSessions. #tell sends it once more
    // with the old token, because it needs the id from the answer before it can unregister.
    expect(asked(PATH)).toMatchObject({ token: "t", headers });
    // Without `close` one Session has lost two answers, which gives one report. With it the new
    // Session has lost a single one, which gives none.
    expect(reportedMessages.filter(({ text }) => text.includes("HTTP 0"))).toHaveLength(close ? 0 : 1);
    await asked(PATH).answer(201, { id: 5 });
    await asked("DELETE /me/push-subscriptions/5").answer(204);
    expect(requests.at(-1)).toMatchObject({ line: "DELETE /sessions/current", token: "t" });
  });

  test("one that is answered after the sign-out is taken back before the session ends", async () => {
    getPushToken.mockResolvedValue("device");
    const session = open({ token: "t", me: RUNE });
    session.registerPush();
    await settled();
    session.logout();
    session.forgetUser();
    await settled();
    // The id becomes known just now, so the unregistering couldn't be sent any earlier.
    await asked(PATH).answer(201, { id: 5 });
    // This answer is lost and the app closes. The next Session has to find id 5 in the stored
    // list, and again unregister before it ends the session.
    await asked("DELETE /me/push-subscriptions/5").answer(0);
    const next = open();
    next.tellServerAgain();
    await settled();
    await asked("DELETE /me/push-subscriptions/5").answer(204);
    expect(requests.at(-1)).toMatchObject({ line: "DELETE /sessions/current", token: "t" });
  });
});

describe("a refused token after the user has asked for the account's deletion", () => {
  const PROOF = { currentPassword: "hemmelig" };
  const answerMe = async (session: Session, status: number) => {
    void session.refreshMe();
    await asked("GET /me").answer(status, status === 200 ? RUNE : undefined);
  };
  /** Asks for the deletion, whose requests are answered so, one after another. */
  const ask = async (session: Session, ...statuses: number[]) => {
    // Turns the outcome into a value, null for success and otherwise the error, so that a
    // rejection isn't left unhandled while the test still gives answers.
    const failure = session.deleteAccount(PROOF).then(
      () => null,
      (reason: unknown) => reason,
    );
    // A request without an answer is sent a second time, so [0, 0] answers the first and its
    // repeat.
    for (const status of statuses) await asked("DELETE /me").answer(status);
    // The account is asked for before anything is told.
    if (statuses.at(-1) === 0) await asked("GET /me").answer(0);
    return failure;
  };

  // After a deletion without an answer a 401 may mean that the account is gone. A 200 right after
  // it doesn't settle the matter, as the deletion may still arrive; a 200 after 90 seconds does.
  // With a 422 the server has refused, so a later 401 is an ordinary sign-out.
  test.each([
    { deletion: "has no answer", answers: [0, 0], wait: 0, end: "signedOut accountDeleted" },
    {
      deletion: "didn't arrive, as a later reading shows",
      answers: [0, 0],
      wait: 90_000,
      end: "signedOut loggedOut",
    },
    { deletion: "was refused", answers: [422], wait: 0, end: "signedOut loggedOut" },
  ])("that $deletion: $end", async ({ answers, wait, end }) => {
    const session = open({ token: "t", me: RUNE });
    expect(await ask(session, ...answers)).toBeInstanceOf(ApiError);
    await jest.advanceTimersByTimeAsync(wait);
    await answerMe(session, 200);
    await answerMe(session, 401);
    expect(shown(session)).toBe(end);
  });

  test("is no deletion when it answers the only request for it: what was written stays", async () => {
    writeStored("drafts", { userId: 7 });
    const session = open({ token: "t", me: RUNE });
    // No earlier request could have deleted the account, so this 401 says that the token was
    // refused, not that the deletion worked. The drafts therefore stay.
    expect(await ask(session, 401)).toBeInstanceOf(ApiError);
    expect(shown(session)).toBe("signedOut loggedOut");
    session.forgetUser();
    expect(readStored("drafts")).toEqual({ userId: 7 });
  });

  // Each inner list is one press, and its numbers answer that press's requests. A 401 after a
  // request without an answer shows that this request did arrive, whether both belong to one press
  // or to two.
  test.each([
    { before: "its first request", presses: [[0, 401]] },
    {
      before: "an earlier press",
      presses: [[0, 0], [401]],
    },
  ])("proves it when $before had no answer", async ({ presses }) => {
    const session = open({ token: "t", me: RUNE });
    const outcomes = [];
    for (const answers of presses) outcomes.push(await ask(session, ...answers));
    expect(outcomes.at(-1)).toBeNull();
    expect(shown(session)).toBe("signedOut accountDeleted");
  });

  test("proves it before anybody hears of a failure", async () => {
    const session = open({ token: "t", me: RUNE });
    const deletion = session.deleteAccount(PROOF).catch((failure: unknown) => failure);
    // After two lost answers the session reads the account before it reports a failure. The 401 to
    // that reading turns the failure into a success, so the promise resolves to undefined and the
    // catch isn't reached.
    for (const line of ["DELETE /me", "DELETE /me"]) await asked(line).answer(0);
    await asked("GET /me").answer(401);
    expect(await deletion).toBeUndefined();
    expect(shown(session)).toBe("signedOut accountDeleted");
  });

  test.each([
    { status: 204, end: "signedOut accountDeleted" },
    { status: 401, end: "signedOut loggedOut" },
  ])("that is still on its way waits for its answer, $status: $end", async ({ status, end }) => {
    const session = open({ token: "t", me: RUNE });
    // Without statuses nothing is answered here, so the deletion stays open.
    void ask(session);
    // Neither this 401 nor expired() may end the session yet: the deletion's own answer decides
    // which notice the user sees.
    await answerMe(session, 401);
    session.expired();
    expect(shown(session)).toBe("signedIn Rune");
    await asked("DELETE /me").answer(status);
    expect(shown(session)).toBe(end);
  });

  test("that was on its way when the app was closed means that the account is gone", async () => {
    writeStored("drafts", { userId: 7 });
    const session = open({ token: "t", me: RUNE });
    void ask(session);
    // The deletion is still open, so a readable account doesn't show that it failed.
    await answerMe(session, 200);
    // The request's answer dies with the first Session. That a deletion was asked for has to be in
    // the stores for the 401 to be understood.
    const next = open();
    await answerMe(next, 401);
    expect(shown(next)).toBe("signedOut accountDeleted");
    next.forgetUser();
    expect(readStored("drafts")).toBeNull();
  });

  test("says nothing about the next user, also when the answer is lost after the end of the session", async () => {
    const session = open({ token: "t", me: RUNE });
    void ask(session);
    session.logout();
    session.forgetUser();
    void session.login("mette@kavro.example", "hemmelig");
    await asked("POST /sessions").answer(201, grant(8));
    // The answer is lost when the next user is already signed in. It must neither repeat the
    // deletion nor make that user's refused token look like a deleted account.
    await asked("DELETE /me").answer(0);
    session.expired();
    expect(shown(session)).toBe("signedOut loggedOut");
    expect(requests.filter(({ line }) => line === "DELETE /me")).toHaveLength(1);
  });
});
