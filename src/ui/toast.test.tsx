/*
 * Shows toasts through the real provider, with faked timers and a mocked `announce` whose calls
 * can be read.
 */
import { act, fireEvent, render, renderHook, screen, within } from "@testing-library/react-native";
import { Text } from "react-native";
import { announce } from "@/platform/spoken/announce";
import { AppModal } from "./sheets/AppModal";
import { ToastProvider, useToast } from "./toast";

jest.mock("@/platform/spoken/announce");
jest.useFakeTimers();

/**
 * `act` lets the state that a timer sets be drawn before the next check.
 */
function pass(ms: number) {
  act(() => jest.advanceTimersByTime(ms));
}

test("a toast stays 2400 ms, and a new one replaces it and starts the time again", () => {
  const { result } = renderHook(() => useToast(), { wrapper: ToastProvider });
  const show = (text: string) => act(() => result.current(text));
  show("Gemt");
  pass(500);
  show("Kopieret");
  expect(screen.queryByText("Gemt")).toBeNull();
  // By now 2899 ms have passed since "Gemt", so its timer, had it not been cleared, would have
  // taken "Kopieret" away.
  pass(2399);
  expect(screen.getByText("Kopieret")).toBeOnTheScreen();
  pass(1);
  expect(screen.queryByText("Kopieret")).toBeNull();
  expect(jest.mocked(announce).mock.calls).toEqual([["Gemt"], ["Kopieret"]]);

  show("Gemt");
  // An empty text hides the toast at once.
  show("");
  expect(screen.queryByText("Gemt")).toBeNull();
});

test("what is above the whole app doesn't hide a toast", () => {
  function Save() {
    const toast = useToast();
    return <Text onPress={() => toast("Kunne ikke gemmes")}>Gem</Text>;
  }
  render(
    <AppModal testID="sheet">
      <Save />
    </AppModal>,
    { wrapper: ToastProvider },
  );
  fireEvent.press(screen.getByText("Gem"));
  // The provider draws the same text outside the sheet, so the search is kept within it.
  expect(within(screen.getByTestId("sheet")).getByText("Kunne ikke gemmes")).toBeVisible();
});
