import { Alert } from "react-native";
import { showAlert } from "./alert";
import { steadyNow } from "./steadyClock";

jest.mock("./steadyClock", () => ({ steadyNow: jest.fn(() => 0) }));

test("an answer that comes before anybody can have read the question has it asked again", () => {
  const alert = jest.spyOn(Alert, "alert").mockImplementation(() => {});
  const [remove, keep] = [jest.fn(), jest.fn()];
  showAlert("Slet?", undefined, [
    { text: "Annuller", style: "cancel", onPress: keep },
    { text: "Slet", style: "destructive", onPress: remove },
  ]);
  const asked = () => alert.mock.calls.at(-1) ?? [];
  asked()[2]?.[1]?.onPress?.();
  asked()[3]?.onDismiss?.();
  expect(alert).toHaveBeenCalledTimes(3);
  expect([remove, keep].map((answer) => answer.mock.calls.length)).toEqual([0, 0]);

  jest.mocked(steadyNow).mockReturnValue(1000);
  asked()[2]?.[1]?.onPress?.();
  asked()[3]?.onDismiss?.();
  expect(alert).toHaveBeenCalledTimes(3);
  expect([remove, keep].map((answer) => answer.mock.calls.length)).toEqual([1, 1]);
});
