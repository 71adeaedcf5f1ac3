import { act, renderHook, screen } from "@testing-library/react-native";
import { announce } from "@/platform/announce";
import { ToastProvider, useToast } from "./toast";

jest.mock("@/platform/announce");
jest.useFakeTimers();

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
  pass(2399);
  expect(screen.getByText("Kopieret")).toBeOnTheScreen();
  pass(1);
  expect(screen.queryByText("Kopieret")).toBeNull();
  expect(jest.mocked(announce).mock.calls).toEqual([["Gemt"], ["Kopieret"]]);

  show("Gemt");
  show("");
  expect(screen.queryByText("Gemt")).toBeNull();
});
