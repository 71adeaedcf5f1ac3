import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { ToastProvider } from "@/ui/toast";
import { useSubmit } from "./useSubmit";

function Page({ write }: { write: () => Promise<unknown> }) {
  const { error, submit } = useSubmit();
  return <Text onPress={() => void submit("save", write, "Ikke gemt")}>{error ?? "Gem"}</Text>;
}

test("a failure stands on the page, or is a toast once the page has gone", async () => {
  let fail: () => void = () => {};
  const write = () => new Promise((_, reject) => (fail = () => reject(new Error())));
  const { rerender } = render(<Page write={write} />, { wrapper: ToastProvider });
  fireEvent.press(screen.getByText("Gem"));
  await act(async () => fail());
  expect(screen.getAllByText("Ikke gemt")).toHaveLength(1);

  fireEvent.press(screen.getByText("Ikke gemt"));
  rerender(<Text>En anden side</Text>);
  expect(screen.queryByText("Ikke gemt")).toBeNull();
  await act(async () => fail());
  expect(screen.getByText("Ikke gemt")).toBeOnTheScreen();
});
