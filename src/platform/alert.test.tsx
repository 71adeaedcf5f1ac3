/*
 * Checks how `showAlert` treats answers by the time that has passed since the dialog appeared. The
 * system's dialog is replaced by a spy, so the test presses buttons and dismisses through the
 * arguments of the latest call, and the clock stands wherever the test puts it.
 */
import { Alert } from "react-native";
import { showAlert } from "./alert";
import { steadyNow } from "./steadyClock";

jest.mock("./appState", () => ({ isForeground: () => true, onForeground: () => {} }));
jest.mock("./steadyClock", () => ({ steadyNow: jest.fn(() => 0) }));

test("an answer that comes before anybody can have read the question has it asked again", () => {
  const alert = jest.spyOn(Alert, "alert").mockImplementation(() => {});
  const [remove, keep] = [jest.fn(), jest.fn()];
  const ask = () =>
    showAlert("Slet?", undefined, [
      { text: "Annuller", style: "cancel", onPress: keep },
      { text: "Slet", style: "destructive", onPress: remove },
    ]);
  const asked = () => alert.mock.calls.at(-1) ?? [];
  const answers = () => [remove, keep].map((answer) => answer.mock.calls.length);
  ask();
  // Both answers come at time 0: the press has the question shown a second time, the dismissal a
  // third, and neither button's handler runs.
  asked()[2]?.[1]?.onPress?.();
  asked()[3]?.onDismiss?.();
  expect([alert.mock.calls.length, ...answers()]).toEqual([3, 0, 0]);

  jest.mocked(steadyNow).mockReturnValue(1000);
  asked()[2]?.[1]?.onPress?.();
  ask();
  jest.mocked(steadyNow).mockReturnValue(2000);
  // Dismissing counts as the cancel button, so it is `keep` that runs.
  asked()[3]?.onDismiss?.();
  expect([alert.mock.calls.length, ...answers()]).toEqual([4, 1, 1]);
});
