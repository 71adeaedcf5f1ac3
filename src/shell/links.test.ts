import {
  forgetLoginLink,
  heldLink,
  holdLink,
  isAccountPage,
  isEventSignup,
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
  expect(loginLinkToken("https://kavro.example/adgang/a%zz?x", HOST)).toBe("a%zz");
  expect(loginLinkToken("kavro://adgang/", HOST)).toBeNull();
  expect(["//adgang/a", "/om/../adgang/a", "/%61dgang/a#b"].map(loginToken)).toEqual(["a", "a", "a"]);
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
  expect(["/u/activate-account/abc", "/login/new-password?token=a"].every(isAccountPage)).toBe(true);
  expect(["/login", "/login?next=/om", "/u/abc", "/loginside/a"].some(isAccountPage)).toBe(false);
  expect(isInvitation("/invitationer/abc")).toBe(true);
  expect(["/invitationer", "/invitationer/", "/invitationer/?x"].some(isInvitation)).toBe(false);
});

test("a login token reaches the newest taker once, until it is forgotten", () => {
  const [first, second] = [jest.fn(), jest.fn()];
  loginLinkArrived("early");
  loginLinkArrived("late");
  const releaseFirst = takeLoginLinks(first);
  expect(first.mock.calls).toEqual([["late"]]);

  const releaseSecond = takeLoginLinks(second);
  releaseFirst();
  loginLinkArrived("late");
  expect(second).not.toHaveBeenCalled();
  forgetLoginLink("late");
  loginLinkArrived("late");
  expect(second.mock.calls).toEqual([["late"]]);
  releaseSecond();
});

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
  const stop = onHeldLink(() => seen.push(heldLink.path));
  holdLink("/opslag/5");
  holdLink(null);
  stop();
  holdLink("/opslag/6");
  expect(seen).toEqual(["/opslag/5", null]);
});
