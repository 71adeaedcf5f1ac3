/*
 * Drives the sign-in screen as its user would, by labels and buttons, with the session's
 * operations replaced by mocks. The phone's login store, the back key, the spoken announcements
 * and the browser are mocked too. Time is faked, so each step that starts something asynchronous
 * is followed by a `wait` before its result is looked for.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { announce } from "@/platform/spoken/announce";
import { onBackKey } from "@/platform/backKey";
import { openInBrowser } from "@/platform/pages/browser";
import { KAVRO_URL } from "@/session/config";
import type { LoginFailure, SignedOutNotice } from "@/session/records";
import { AuthContext } from "@/session/useAuth";
import { heldLink, holdLink } from "@/shell/links";
import { LoginScreen } from "./LoginScreen";

const mockPickSavedLogin = jest.fn(async () => ({ id: "rune@kavro.example", password: "gemt" }));
// Jest lifts this call above the imports and lets its factory name only outer variables that begin
// with `mock`. The arrow function puts off reading the variable until the screen asks for a login,
// when it has its value.
jest.mock("@/platform/nativeModule", () => ({
  nativeModule: (name: string) =>
    name === "KavroCredentials" ? { pickSavedLogin: () => mockPickSavedLogin() } : null,
}));
jest.mock("@/platform/fields/keyboardHeight", () =>
  jest.requireActual("@/platform/fields/keyboardHeight.web"),
);
jest.mock("@/platform/spoken/announce", () => ({ announce: jest.fn() }));
// The mock returns an unsubscriber that does nothing and records each handler, so a test can press
// the back key by calling the newest one.
jest.mock("@/platform/backKey", () => ({ onBackKey: jest.fn(() => () => {}) }));
jest.mock("@/platform/pages/browser", () => ({ openInBrowser: jest.fn(async () => {}) }));

/**
 * Null stands for success. A refusal is an answer too, not a rejection, and a test asks for one by
 * overriding a single call.
 */
const operation = () => jest.fn(async (..._given: unknown[]): Promise<LoginFailure | null> => null);
const login = operation();
const requestCode = operation();
const loginWithCode = operation();
const others = {
  logout: jest.fn(),
  expired: jest.fn(),
  deleteAccount: jest.fn(),
  accountDeleted: jest.fn(),
  retry: jest.fn(),
  refreshMe: jest.fn(),
  registerPush: jest.fn(),
};

/**
 * With metrics given, SafeAreaProvider draws its children at once instead of waiting for a native
 * measurement that never comes in a test.
 */
const SCREEN = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 24, left: 0, right: 0, bottom: 0 },
};

/**
 * The state stays signed out whatever `login` answers, so the screen remains there to be examined
 * even after a success.
 */
async function show(notice?: SignedOutNotice) {
  const state = { status: "signedOut", notice } as const;
  render(
    <SafeAreaProvider initialMetrics={SCREEN}>
      <AuthContext
        value={{ state, offline: false, linkOpening: false, login, requestCode, loginWithCode, ...others }}
      >
        <LoginScreen />
      </AuthContext>
    </SafeAreaProvider>,
  );
  await wait(0);
}

/**
 * Advances the faked clock and lets settled promises run on, inside `act` so that React has drawn
 * the outcome. Even `wait(0)` does the latter.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole("button", { name }));
  await wait(0);
};
/** The phone writes into a field that nobody sees. */
const fillHiddenPassword = (password: string) =>
  fireEvent.changeText(screen.getByDisplayValue("", { includeHiddenElements: true, exact: true }), password);

// The held link lives in a module and would otherwise pass from one test to the next.
beforeEach(() => {
  jest.useFakeTimers();
  holdLink(null);
});

test("the phone's saved login is offered once, and signs in by itself", async () => {
  await show();
  await wait(150);
  expect(login).toHaveBeenCalledWith("rune@kavro.example", "gemt", expect.any(AbortSignal));
  screen.unmount();
  // A second mount doesn't ask the phone again, so the memory of the offer must outlive the
  // component.
  await show();
  expect(mockPickSavedLogin).toHaveBeenCalledTimes(1);
});

test("a mail brings a link and a code, and the code signs in as it was typed", async () => {
  await show("loggedOut");
  expect(announce).toHaveBeenLastCalledWith("Du er blevet logget ud. Log ind igen.");
  // An address of blanks alone counts as none: the press sends no request.
  type("E-mail", "  ");
  await press("Log ind uden adgangskode");
  expect(requestCode).not.toHaveBeenCalled();

  type("E-mail", "mette@kavro.example");
  await press("Log ind uden adgangskode");
  expect(screen.getByText(/har vi sendt et link til mette@kavro.example/)).toBeVisible();

  await press(/^Log ind med engangskoden/);
  await press("Send igen");
  expect(screen.getByText("Vi har sendt en ny mail.")).toBeVisible();
  type("Eller skriv koden fra mailen", " 123 456 ");
  // The refusal comes as a value. The code's own spaces must reach the operation untouched, as the
  // expectation below shows.
  loginWithCode.mockResolvedValueOnce("invalidCode");
  await press("Log ind");
  expect(loginWithCode).toHaveBeenCalledWith("mette@kavro.example", " 123 456 ", expect.any(AbortSignal));
  expect(announce).toHaveBeenLastCalledWith(expect.stringMatching(/^Koden er forkert/));

  act(() => void jest.mocked(onBackKey).mock.lastCall?.[0]());
  expect(screen.getByLabelText("E-mail")).toHaveDisplayValue("mette@kavro.example");
});

test("an answer that takes long names the address that it is about, and pulls nobody back", async () => {
  // Each request replaces `sent` with its own resolver, so the test chooses when the newest one is
  // answered.
  let sent = (_failure: LoginFailure | null) => {};
  requestCode.mockImplementation(() => new Promise((done) => (sent = done)));
  await show();
  type("E-mail", "mette@kavro.example");
  await press("Log ind uden adgangskode");
  // The field changes while the request is under way: the text must name the address that was
  // asked for, not the one in the field now.
  type("E-mail", "mette@kavro");
  sent(null);
  await wait(0);
  expect(screen.getByText(/har vi sendt et link til mette@kavro.example/)).toBeVisible();

  // Here the user leaves before the second mail is confirmed, and the late answer must not bring
  // the sent step back.
  await press("Send igen");
  await press("Brug en anden e-mail");
  sent(null);
  await wait(0);
  expect(screen.getByLabelText("E-mail")).toBeVisible();
  // Unlike the `Once` kinds, `mockImplementation` holds until it is replaced, so the immediate
  // answer is restored.
  requestCode.mockImplementation(async () => null);

  await press("Log ind med adgangskode");
  type("Adgangskode", "hemmelig");
  // A promise that never settles keeps the sign-in under way. Going back must abort the signal,
  // its third argument, and free the buttons again.
  login.mockImplementationOnce(() => new Promise(() => {}));
  await press("Log ind");
  act(() => void jest.mocked(onBackKey).mock.lastCall?.[0]());
  expect(login.mock.lastCall?.[2]).toHaveProperty("aborted", true);
  expect(screen.getByRole("button", { name: "Log ind uden adgangskode" })).toBeEnabled();
});

test("a sign-in that breaks down leaves the screen ready for another try", async () => {
  await show();
  type("E-mail", "mette@kavro.example");
  await press("Log ind med adgangskode");
  type("Adgangskode", "x");
  // This one rejects instead of returning a failure. The second press gets the usual null, which
  // proves that the screen isn't stuck as busy.
  login.mockRejectedValueOnce(new Error("The phone's store is locked"));
  await press("Log ind");
  expect(screen.getByText("Noget gik galt. Prøv igen.")).toBeVisible();
  await press("Log ind");
  expect(login).toHaveBeenCalledTimes(2);
});

test("an e-mail and a password that are filled in together sign in, a password alone waits for its user", async () => {
  await show();
  type("E-mail", "mette@kavro.example");
  // The second that passes sets the e-mail apart from the password, so the two don't count as
  // filled in together.
  await wait(1000);
  fillHiddenPassword("hemmelig");
  await wait(1000);
  expect(screen.getByLabelText("Adgangskode")).toHaveDisplayValue("hemmelig");
  type("Adgangskode", "");
  type("Adgangskode", "indsat");
  await wait(1000);
  expect(login).not.toHaveBeenCalled();

  // Now no time passes between password and e-mail, and the pair signs in, whichever field comes
  // first.
  type("Adgangskode", "");
  type("Adgangskode", "hemmelig");
  type("E-mail", "rune@kavro.example");
  // Each wait ends its own `act`, so effects of the first are done, and a timer that they start
  // gets its time in the second.
  await wait(150);
  await wait(150);
  expect(login).toHaveBeenCalledWith("rune@kavro.example", "hemmelig", expect.any(AbortSignal));
});

test("an invitation waits for the sign-in or opens for a newcomer; a sign-up page opens at once, and once", async () => {
  holdLink("/invitationer/abc");
  await show();
  fireEvent.press(screen.getByText("Ny på Kavro? Opret din konto via invitationen"));
  expect(openInBrowser).toHaveBeenLastCalledWith(`${KAVRO_URL}/invitationer/abc`);
  expect(heldLink.path).toBeNull();

  // The same link is delivered twice but opened once: the count goes from 1, for the invitation,
  // to 2.
  for (let delivery = 0; delivery < 2; delivery += 1) act(() => holdLink("/begivenheder/4/tilmeld"));
  expect(openInBrowser).toHaveBeenCalledTimes(2);
  expect(openInBrowser).toHaveBeenLastCalledWith(`${KAVRO_URL}/begivenheder/4/tilmeld`);
  expect(heldLink.path).toBeNull();
});
