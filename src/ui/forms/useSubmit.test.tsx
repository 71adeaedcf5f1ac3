/*
 * Drives `useSubmit` through a small page whose one text is both its button and its error line.
 * Each test queues an outcome for `write`, presses the text, and swaps the page for another to see
 * whether the failure stays on the line or becomes a dialog. `ended` records what the promise of
 * `submit` resolves to, and when.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { showAlert } from "@/platform/alert";
import { ApiError } from "@/session/api/ApiError";
import { useSubmit } from "./useSubmit";

jest.mock("@/platform/alert");
jest.useFakeTimers();

const write = jest.fn<Promise<unknown>, []>();
const ended = jest.fn<void, [boolean]>();

function Page() {
  const { error, submit } = useSubmit();
  const save = () => void submit("save", write, "Ikke gemt", "Min note").then(ended);
  return <Text onPress={save}>{error ?? "Gem"}</Text>;
}

const failed = (status: number) => Promise.reject(new ApiError(status, null));
const elsewhere = <Text>En anden side</Text>;

test("a failure stands on the page; whoever has left it gets a dialog, with what they wrote and another try", async () => {
  write.mockReturnValueOnce(failed(0));
  const { rerender } = render(<Page />);
  await act(async () => fireEvent.press(screen.getByText("Gem")));
  expect(screen.getByText("Ikke gemt")).toBeOnTheScreen();

  // The promise runs its executor at once, so `lose` is the real reject function before the press,
  // and the write stays open until the test ends it.
  let lose: (error: unknown) => void = () => {};
  write.mockReturnValueOnce(new Promise((_, reject) => (lose = reject)));
  fireEvent.press(screen.getByText("Ikke gemt"));
  rerender(elsewhere);
  expect(showAlert).not.toHaveBeenCalled();
  await act(async () => lose(new ApiError(0, null)));
  expect(showAlert).toHaveBeenCalledTimes(1);
  const [title, text, buttons] = jest.mocked(showAlert).mock.lastCall ?? [];
  expect([title, text]).toEqual(["Ikke gemt", "Min note"]);

  // What follows the press waits for the other try.
  expect(ended.mock.calls).toEqual([[false]]);
  // Queued before the button is pressed, as the other try calls `write` straight away.
  write.mockReturnValueOnce(failed(409));
  await act(async () => buttons?.find(({ text: label }) => label === "Prøv igen")?.onPress?.());
  expect(write).toHaveBeenCalledTimes(3);
  // That can't help against a refusal.
  expect(showAlert).toHaveBeenLastCalledWith("Ikke gemt", "Min note", undefined);
  // The second call comes only now: the promise of the press that met the dialog took over the
  // result of the other try.
  expect(ended).toHaveBeenCalledTimes(2);
});

test.each([
  { stood: 200, what: "comes back as a dialog", dialogs: 1 },
  { stood: 5000, what: "has been read", dialogs: 0 },
])("a refusal that stood for $stood ms before its page went $what", async ({ stood, dialogs }) => {
  // Calls from the test before would be counted too.
  jest.mocked(showAlert).mockClear();
  write.mockReturnValueOnce(failed(403));
  const { rerender } = render(<Page />);
  await act(async () => fireEvent.press(screen.getByText("Gem")));
  // The line counts as read after 2400 ms: 200 falls short of it and brings the dialog, 5000
  // doesn't.
  jest.advanceTimersByTime(stood);
  rerender(elsewhere);
  expect(showAlert).toHaveBeenCalledTimes(dialogs);
});
