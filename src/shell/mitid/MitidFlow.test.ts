/*
 * Runs the verification flow against a fake phone whose file, clock, server and browser are plain
 * values that a test can change. A test starts the flow, lets it settle until the browser is open,
 * then ends the browser session or delivers a return link, and reads what was shown, reported and
 * stored. The last tests call the flow's pure helpers directly, for reading a return address,
 * refusing a return and wording a failure.
 */
import type { AuthSessionResult } from "@/platform/pages/authSession";
import { ApiError } from "@/session/api/ApiError";
import { mitidReturnLink, mitidLink } from "@/shell/links";
import { MitidFlow, type MitidOutcome, type MitidServices, type StoredMitidFlow } from "./MitidFlow";
import { mitidFailure } from "./mitidFailure";
import { mitidRefusal } from "./mitidRefusal";
import { mitidReturn } from "./mitidReturn";

/**
 * Its state matches the one that the fake server hands out, so this return belongs to the flow
 * under test.
 */
const RETURN = "kavro://verificer?code=c&state=s";
/**
 * With a code the body is a structured error; without one it is plain text that holds no code, so
 * the flow has to build its reason from the status, as in start_http502.
 */
const refused = (status: number, code?: string) =>
  Promise.reject(new ApiError(status, code ? { error: { code, message: "Personal text" } } : "<html>"));

/** A phone with a server and a broker; the file outlives the flow, as it outlives the app. */
function phone(overrides: Partial<MitidServices> = {}) {
  const world = {
    now: 1_000_000,
    file: null as StoredMitidFlow | null,
    shown: [] as MitidOutcome[],
    reports: [] as unknown[],
    busy: [] as boolean[],
    complete: jest.fn((_code: string, _state: string): Promise<unknown> => Promise.resolve()),
    // Does nothing until openBrowser replaces it with the resolver of its promise. A test must
    // therefore settle after start before it calls this, or the browser never closes.
    leaveBrowser: (_result: AuthSessionResult) => {},
  };
  // Every flow made here shares the world's file but has a memory of its own, which is how a test
  // restarts the app.
  const newFlow = () =>
    new MitidFlow({
      userId: 4,
      start: async () => ({ authorizeUrl: "https://broker.example/", state: "s" }),
      complete: world.complete,
      readFile: () => world.file,
      writeFile: (flow) => void (world.file = flow),
      openBrowser: () => new Promise((resolve) => void (world.leaveBrowser = resolve)),
      demo: false,
      now: () => world.now,
      onBusy: (busy) => world.busy.push(busy),
      onCompleted: () => {},
      show: (outcome) => world.shown.push(outcome),
      report: (reason, details) => world.reports.push([reason, details]),
      ...overrides,
    });
  const flow = newFlow();
  // The flow and its functions are added to the world object itself. A spread copy would keep the
  // first values of file and now, and miss what the flow writes later.
  return Object.assign(world, { flow, close: flow.open(), newFlow });
}

/**
 * setImmediate fires after the promise callbacks that are already queued, so the flow has gone as
 * far as it can without outside help.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

// Takes the links from the flow that had them, and leaves them to the next one.
afterEach(() => mitidLink.take(() => {})());

test("a verification from start to finish", async () => {
  const world = phone();
  const running = world.flow.start();
  await settle();
  // Ignored because the first start is still running. Otherwise it would clear the stored flow and
  // add to the busy list checked below.
  void world.flow.start();
  expect(world.file).toEqual({ state: "s", userId: 4, startedAt: 1_000_000 });
  world.leaveBrowser({ type: "success", url: RETURN });
  await running;
  expect(world.complete.mock.calls).toEqual([["c", "s"]]);
  expect(world.shown).toEqual(["verified"]);
  expect(world.file).toBeNull();
  expect(world.busy).toEqual([true, false]);
});

test.each(["browser first", "link first"])("a return that arrives twice counts once: %s", async (order) => {
  // Holds back the server's answer, so that the second return arrives while the first is still
  // being completed.
  let answer: (() => void) | undefined;
  const world = phone();
  world.complete.mockImplementation(() => new Promise<void>((resolve) => void (answer = resolve)));
  const running = world.flow.start();
  await settle();
  if (order === "link first") mitidReturnLink(RETURN);
  // After a link, the dismissed browser doesn't end the flow without a result: it finds the
  // outcome that the link attached to the record and waits for that.
  world.leaveBrowser(order === "link first" ? { type: "dismiss" } : { type: "success", url: RETURN });
  await settle();
  mitidReturnLink(RETURN);
  answer?.();
  await running;
  // Even after the end the record keeps its outcome in memory, so this third return is recognised
  // and not completed again.
  mitidReturnLink(RETURN);
  await settle();
  expect(world.complete).toHaveBeenCalledTimes(1);
  expect(world.shown).toEqual(["verified"]);
});

test("a user who leaves the browser can still return by a link, also to an app started anew", async () => {
  const world = phone();
  const running = world.flow.start();
  await settle();
  world.leaveBrowser({ type: "dismiss" });
  await running;
  expect(world.shown).toEqual([]);

  // The link arrives while no flow is open and waits for the next one, which has to recognise it
  // from the file alone.
  world.close();
  mitidReturnLink(RETURN);
  world.newFlow().open();
  await settle();
  expect(world.shown).toEqual(["verified"]);
  expect(world.file).toBeNull();
});

test("a return is refused when it comes late: with a word to whoever waits, else without", async () => {
  const world = phone();
  const running = world.flow.start();
  await settle();
  // Exactly the limit of 900,000 ms, which already counts as too late.
  world.now += 15 * 60 * 1000;
  mitidReturnLink(RETURN);
  await settle();
  expect(world.shown).toEqual([]);
  world.leaveBrowser({ type: "success", url: RETURN });
  await running;
  expect(world.shown).toEqual([{ failed: "flowExpired" }]);
  expect(world.complete).not.toHaveBeenCalled();
});

// Each row gives the browser's result, the outcome shown and the reports sent. Both access_denied
// rows carry the same error; only the description "User cancelled" turns one into a cancellation.
// A foreign state is shown as flowExpired but reported as stateMismatch.
test.each<[string, AuthSessionResult, MitidOutcome, unknown[]]>([
  ["the user cancels", { type: "cancel" }, "cancelled", []],
  ["the browser is taken", { type: "locked" }, { failed: "windowFailed" }, []],
  [
    "the user cancels at the broker",
    { type: "success", url: "kavro://verificer?error=access_denied&error_description=User+cancelled" },
    "cancelled",
    [],
  ],
  [
    "the broker refuses",
    { type: "success", url: "kavro://verificer?error=access_denied&error_description=Personal" },
    { failed: "unexpected" },
    [["access_denied", {}]],
  ],
  [
    "another flow returns",
    { type: "success", url: "kavro://verificer?code=c&state=other" },
    { failed: "flowExpired" },
    [["stateMismatch", {}]],
  ],
])("%s", async (_, result, outcome, reports) => {
  const world = phone();
  const running = world.flow.start();
  await settle();
  world.leaveBrowser(result);
  await running;
  expect(world.shown).toEqual([outcome]);
  expect(world.reports).toEqual(reports);
  expect(world.file).toBeNull();
});

// Rows that fail in complete use demo mode, where the flow makes its own return without a browser,
// so start can be awaited directly. The details may also hold an undefined code, which toEqual
// treats as absent.
test.each<[string, Partial<MitidServices>, MitidOutcome, unknown[]]>([
  ["has no app flow", { start: () => refused(404) }, "unavailable", []],
  ["can't be reached", { start: () => refused(0) }, { failed: "offline" }, []],
  ["fails", { start: () => refused(502) }, { failed: "unexpected" }, [["start_http502", { status: 502 }]]],
  [
    "knows the identity already",
    { demo: true, complete: () => refused(409, "cprAlreadyBound") },
    { failed: "cprAlreadyBound" },
    [],
  ],
  [
    "doesn't believe the answer",
    { demo: true, complete: () => refused(400, "badRequest") },
    { failed: "notConfirmed" },
    [["badRequest", { status: 400, code: "badRequest" }]],
  ],
  [
    "answers with nonsense",
    { demo: true, complete: () => Promise.reject(new TypeError("Personal")) },
    { failed: "unexpected" },
    [["complete_threw", {}]],
  ],
])("the server %s", async (_, services, outcome, reports) => {
  const world = phone(services);
  await world.flow.start();
  expect(world.shown).toEqual([outcome]);
  expect(world.reports).toEqual(reports);
});

test("nothing of a flow outlives the sign-out", async () => {
  const world = phone();
  const running = world.flow.start();
  await settle();
  world.close();
  // Stands for the sign-out removing the file. The closed flow has dropped its record too, so the
  // late return finds nothing to complete, and a closed flow neither writes nor shows.
  world.file = null;
  world.leaveBrowser({ type: "success", url: RETURN });
  await running;
  expect(world.file).toBeNull();
  expect(world.shown).toEqual([]);
});

// In the third address from the end of this table's last two, a nameless pair, a piece without "="
// and broken encoding are each skipped, "+" becomes a space, and the code after "#" doesn't count.
// An empty code is the same as none.
test.each([
  [RETURN, { code: "c", state: "s" }],
  ["kavro://verificer", { reason: "noCode" }],
  ["kavro://verificer?error=access_denied&state=s", { reason: "access_denied", state: "s" }],
  ["kavro://verificer?=x&x&a=%zz&state=a+b#?code=c&state=s", { reason: "noCode", state: "a b" }],
  ["kavro://verificer?code=&state=s", { reason: "noCode", state: "s" }],
])("%s reads as %j", (link, result) => expect(mitidReturn(link)).toEqual(result));

// Started at 1000, the flow accepts an age of 899,999 ms and refuses 900,000. At 999 the age is
// -1, as when the clock was set back, and that is refused too.
test("a return belongs to the flow that its user started within a quarter of an hour", () => {
  const flow = { state: "s", userId: 4, startedAt: 1000 };
  expect(mitidRefusal(flow, "s", 4, 900_999)).toBeNull();
  expect(mitidRefusal(flow, "s", 4, 901_000)).toBe("flowExpired");
  expect(mitidRefusal(flow, "s", 4, 999)).toBe("flowExpired");
  expect(mitidRefusal(flow, "s", 5, 2000)).toBe("flowExpired");
  expect(mitidRefusal(null, "s", 4, 2000)).toBe("flowExpired");
  expect(mitidRefusal(flow, undefined, 4, 2000)).toBe("stateMismatch");
});

// Every object inherits toString, so a plain lookup would find a function there; only the table's
// own keys may count.
test("reasons that aren't known are unexpected, whatever they are called", () => {
  expect(mitidFailure("user_aborted")).toBeNull();
  expect(mitidFailure("toString")).toEqual({ message: "unexpected", report: true });
});
