import { act, renderHook } from "@testing-library/react-native";
import { useSettled } from "./useSettled";
import { Writing } from "./Writing";

jest.mock("@/platform/alert");
jest.useFakeTimers();

/** Whether the field is shown, and what it holds by then, when the server takes so long to tell that it has the text. */
test.each([
  [1000, ""],
  [5000, "Hej"],
])("what is found after %i ms", async (ms, expected) => {
  const writing = new Writing({ empty: {}, tests: {} }, null, { text: "Hej" });
  await writing.send(async ({ memory }) => {
    memory.set({ content: "", key: "k", at: 0 });
    throw new Error("lost");
  });
  const look = () => new Promise<boolean>((resolve) => setTimeout(() => resolve(true), ms));
  const { result } = renderHook(() => useSettled(writing, look));
  expect(result.current).toBe(false);
  await act(async () => jest.advanceTimersByTimeAsync(3000));
  expect(result.current).toBe(true);
  // Its writer has it before them, and may type on: nothing takes it away any more.
  await act(async () => jest.advanceTimersByTimeAsync(10_000));
  expect(writing.state.get().field.content.text).toBe(expected);
});
