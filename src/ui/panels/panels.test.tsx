/*
 * Checks which panel `LoadFailed` chooses from an error and the session's offline state, and how
 * long the offline panel's button stays busy. The session comes in through `AuthContext`, with
 * just the two members that `session` puts in it. Fake timers let the last test hold a retry open
 * for five seconds without waiting for them.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { ApiError } from "@/session/api/ApiError";
import { AuthContext, type Auth } from "@/session/useAuth";
import { LoadFailed, NOT_FOUND } from "./LoadFailed";
import { OfflineState } from "./OfflineState";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const refreshMe = jest.fn();
const session = (offline: boolean) => ({ offline, refreshMe }) as unknown as Auth;

// Columns: test name, error, offline, expected title, whether a retry is offered. An entry in
// `answers` wins even while offline. The offline panel needs both an offline session and no
// answer, which is status 0 or null: a 500 while offline still shows the failure, a 0 while
// offline shows the panel.
test.each([
  ["the answer to a status", NOT_FOUND, false, "Findes ikke", false],
  ["the answer also while offline", NOT_FOUND, true, "Findes ikke", false],
  ["the failure for any other status", new ApiError(500, null), false, "Kunne ikke indlæses", true],
  ["the failure also while offline", new ApiError(500, null), true, "Kunne ikke indlæses", true],
  ["the failure for no answer while online", new ApiError(0, null), false, "Kunne ikke indlæses", true],
  ["the offline panel for no answer", new ApiError(0, null), true, "Ikke gemt på telefonen", true],
  ["the failure for nothing while online", null, false, "Kunne ikke indlæses", true],
  ["the offline panel for nothing while offline", null, true, "Ikke gemt på telefonen", true],
])("shows %s", (_, error, offline, title, canRetry) => {
  const onRetry = jest.fn();
  render(
    <AuthContext value={session(offline)}>
      <LoadFailed
        error={error}
        onRetry={onRetry}
        failed={{ title: "Kunne ikke indlæses" }}
        answers={{ 404: { title: "Findes ikke" } }}
      />
    </AuthContext>,
  );
  expect(screen.getByRole("header", { name: title })).toBeOnTheScreen();
  const retry = screen.queryByRole("button", { name: "Prøv igen" });
  expect(retry !== null).toBe(canRetry);
  if (retry) fireEvent.press(retry);
  expect(onRetry).toHaveBeenCalledTimes(canRetry ? 1 : 0);
  // Only the offline panel asks whether the server can be reached again.
  expect(refreshMe).toHaveBeenCalledTimes(title === "Ikke gemt på telefonen" ? 1 : 0);
});

test("the offline panel's button is busy until the screen has tried", async () => {
  let end = () => {};
  const onRetry = () => new Promise<void>((resolve) => (end = resolve));
  // No session is provided here; `OfflineState` then leaves out `refreshMe` and still calls
  // `onRetry`.
  render(<OfflineState onRetry={onRetry} />);
  const button = screen.getByRole("button", { name: "Prøv igen" });
  fireEvent.press(button);
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(button).toBeBusy();
  // Resolves the promise that `OfflineState` handed on to `useRetry`, which is what ends the busy
  // state.
  await act(async () => end());
  expect(button).not.toBeBusy();
});
