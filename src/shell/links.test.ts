/*
 * Pins how links become paths, which paths stay in the app, and how links wait for whoever takes
 * them. The last three tests share the module's state in links.ts, which nothing resets between
 * them, so each releases its taker or listener before it ends.
 */
import {
  forgetLoginLink,
  heldLink,
  holdLink,
  isEventSignup,
  isForBrowser,
  isInvitation,
  isMitidReturn,
  isWebMitidStart,
  loginLinkArrived,
  loginLinkToken,
  loginToken,
  mitidReturnLink,
  onHeldLink,
  takeLoginLinks,
  mitidLink,
  webPathOfLink,
} from "./links";

const HOST = "kavro.example";

test.each([
  ["kavro://grupper/haven", "/grupper/haven"],
  ["KAVRO:///grupper/haven?a=%20#b", "/grupper/haven?a=%20#b"],
  ["https://kavro.example:443/opslag/5", "/opslag/5"],
  ["https://Kavro.Example", "/"],
  ["https://kavro.example?a=1", "/?a=1"],
  ["https://kavro.example:8443/opslag/5", null],
  ["https://kavro.example.evil.test/opslag/5", null],
  ["https://kavro.example@evil.test/", null],
  ["http://kavro.example/opslag/5", null],
  ["kavro:grupper", null],
])("the path of %s is %s", (link, path) => expect(webPathOfLink(link, HOST)).toBe(path));

test("links of their own kind", () => {
  expect(loginLinkToken("kavro://adgang/a%2Bb/extra", HOST)).toBe("a+b");
  // The malformed escape makes decoding fail, so the token stays as written, without the query.
  expect(loginLinkToken("https://kavro.example/adgang/a%zz?x", HOST)).toBe("a%zz");
  expect(loginLinkToken("kavro://adgang/", HOST)).toBeNull();
  // "/adgang%2Fa" has no written slash after the first part, so only the second, fully decoded
  // attempt in loginToken finds its token.
  const sameLink = ["//adgang/a", "/om/../adgang/a", "/%61dgang/a#b", "/adgang%2Fa", "/%2561dgang/a"];
  expect(new Set(sameLink.map(loginToken))).toEqual(new Set(["a"]));
  expect(["kavro://verificer", "KAVRO:///verificer?code=x"].every(isMitidReturn)).toBe(true);
  expect(["kavro://verificering", "https://kavro.example/verificer"].some(isMitidReturn)).toBe(false);
});

test("pages that have rules of their own", () => {
  expect(["/verificer", "/verificer/?return=/profil/4"].every(isWebMitidStart)).toBe(true);
  expect(["/verificer?web=1", "/verificer?code=a&state=b", "/verificer/andet"].some(isWebMitidStart)).toBe(
    false,
  );
  expect(["/begivenheder/12/tilmeld/", "/begivenheder/12/tilmeld?x=1"].every(isEventSignup)).toBe(true);
  expect(isEventSignup("/begivenheder/12/tilmelding")).toBe(false);
  expect(["/invitationer/abc", "/%69nvitationer/a%2Fb"].every(isInvitation)).toBe(true);
  // A trailing slash with nothing after it names no invitation; this holds because readPath drops
  // that slash.
  expect(["/invitationer", "/invitationer/", "/invitationer/?x"].some(isInvitation)).toBe(false);
});

// A path that readPath gives up on, with null, counts as the browser's too. The last case nests
// its escape 50,000 deep, and the title is cut to 60 characters for its sake.
test.each([
  "/u/activate-account/abc",
  "/login/new-password?token=a",
  "/media/uploads/9/fest.html",
  "/API/v1/me",
  "//media",
  "/%6Dedia/uploads/9/fest.html",
  "/%256%44edia/uploads/9/fest.html",
  "/om%5C..%5Cmedia/uploads/9/fest.html",
  "/om/..%2Fmedia/uploads/9/fest.html",
  // A server that divides the path before it decodes it still finds the file.
  "/media/uploads/9/..%2F..%2F..%2Fom",
  "/%6Dedia/uploads/9/%252e%252e%252f..%252f..%252fom",
  "/%256Dedia/uploads/9/fest%25af.html",
  "/%zz/fest.html",
  "/%u006Dedia/fest.html",
  `/%${"25".repeat(50_000)}6Dedia/fest.html`,
])("the path %.60s is for the browser", (path) => expect(isForBrowser(path)).toBe(true));

// Whole segments of the path count, never the query: "/mediaterapi" isn't "/media", and "/login"
// without a further part stays in the app.
test.each([
  "/",
  "/login",
  "/login?next=/media/fest.html",
  "/u/abc",
  "/loginside/a",
  "/mediaterapi",
  "/om/../grupper/s%C3%B8en",
  "/grupper/100%25-%C3%B8l?q=%zz",
  "/grupper/100%25dansk",
  "/invitationer/a%2Fb==",
])("the path %s is for the app", (path) => expect(isForBrowser(path)).toBe(false));

test("a login token reaches the newest taker once, until it is forgotten", () => {
  const [first, second] = [jest.fn(), jest.fn()];
  loginLinkArrived("early");
  loginLinkArrived("late");
  const releaseFirst = takeLoginLinks(first);
  expect(first.mock.calls).toEqual([["late"]]);

  // The waiting token went to the first taker, so the second gets nothing on arrival, and the late
  // release of the first must not remove the second.
  const releaseSecond = takeLoginLinks(second);
  releaseFirst();
  loginLinkArrived("late");
  expect(second).not.toHaveBeenCalled();
  forgetLoginLink("late");
  loginLinkArrived("late");
  expect(second.mock.calls).toEqual([["late"]]);
  releaseSecond();
});

// Unlike login tokens, these go straight to the slot, so the same return is delivered twice.
test("a MitID return waits for its taker, the newest alone, and counts as often as it comes", () => {
  mitidReturnLink("kavro://verificer?a");
  mitidReturnLink("kavro://verificer?b");
  const taker = jest.fn();
  const release = mitidLink.take(taker);
  mitidReturnLink("kavro://verificer?b");
  expect(taker.mock.calls).toEqual([["kavro://verificer?b"], ["kavro://verificer?b"]]);
  release();
});

test("listeners hear that a held link came and went", () => {
  const seen: (string | null)[] = [];
  // The listener gets no argument and reads heldLink.path, so holdLink has to set the path before
  // it tells anyone.
  const stop = onHeldLink(() => seen.push(heldLink.path));
  holdLink("/opslag/5");
  holdLink(null);
  stop();
  holdLink("/opslag/6");
  expect(seen).toEqual(["/opslag/5", null]);
});
