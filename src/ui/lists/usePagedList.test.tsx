/*
 * Draws a `FlatList` through `usePages` and `usePagedList` and checks when it reads the next page
 * and what it says when empty, failed or ended. The mocked `ask` plays the server, and `mockEnd`
 * is the place where the list's end is measured. Time is faked, so a test sets its answers, draws,
 * and calls `settle` to let requests and the loader run out.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { FlatList, Text } from "react-native";
import { ApiError } from "@/session/api/ApiError";
import { queryClient } from "@/session/cache/queryClient";
import { usePages } from "@/session/cache/usePages";
import { usePagedList } from "./usePagedList";

const ask = jest.fn();
/** How far down the list ends. */
let mockEnd: number;
// Jest lifts this above the imports and lets the factory use only outer variables whose names
// begin with `mock`. `mockEnd` is read at each call, so a test can move the end midway.
jest.mock("@/platform/placeOnScreen", () => ({
  placeOnScreen: (_: unknown, tell: (place: object) => void) => tell({ y: mockEnd, width: 390 }),
}));

function Names({ search = "" }) {
  const names = usePages<string>({ key: ["names", search], ask });
  const { listProps } = usePagedList(names, { empty: <Text>Ingen</Text>, end: <Text>Ikke flere</Text> });
  return <FlatList {...listProps} renderItem={({ item }) => <Text>{item}</Text>} />;
}

const answer = (names: string[], nextCursor: string | null) => ({
  data: names,
  meta: {},
  page: { hasMore: nextCursor !== null, nextCursor },
});
const page = (search?: string) => (
  <QueryClientProvider client={queryClient}>
    <Names search={search} />
  </QueryClientProvider>
);
const settle = () => act(() => jest.advanceTimersByTimeAsync(2000));

beforeEach(() => {
  jest.useFakeTimers();
  mockEnd = 5000;
});
afterEach(() => {
  // The client is shared by all tests here, and several use the key `["names", ""]`: pages left in
  // it could answer the next test.
  queryClient.clear();
  jest.useRealTimers();
});

test("a further page that fails says so once, and the list reads on after another try", async () => {
  ask.mockResolvedValueOnce(answer(["Ida"], "2"));
  render(page());
  await settle();
  ask.mockRejectedValue(new ApiError(403, null));
  const list = () => screen.UNSAFE_getByType(FlatList);
  fireEvent(list(), "endReached");
  await settle();
  expect(screen.getByText("Ida")).toBeOnTheScreen();
  const retry = screen.getByRole("button", { name: "Prøv igen" });
  // Counted here rather than written as a number, so that requests repeated before the failure
  // showed don't matter.
  const asked = ask.mock.calls.length;
  // The line that says so makes the list longer, and it reaches its end again.
  fireEvent(list(), "endReached");
  await settle();
  expect(ask).toHaveBeenCalledTimes(asked);

  ask.mockResolvedValue(answer(["Rune"], null));
  fireEvent.press(retry);
  await settle();
  expect(screen.getByText("Rune")).toBeOnTheScreen();
  expect(screen.getByText("Ikke flere")).toBeOnTheScreen();
});

test("a list whose rows leave room on the screen reads on by itself until they don't", async () => {
  mockEnd = 200;
  const names = ["Ida", "Rune", "Bo", "Eva"];
  ask.mockImplementation(async ({ cursor = "0" }) => {
    // Cursors 0, 1 and 2 bring Ida, Rune and Bo. The third answer moves the end far down, so Eva
    // isn't asked for although a cursor is left.
    if (cursor === "2") mockEnd = 5000;
    return answer(names.slice(Number(cursor), Number(cursor) + 1), String(Number(cursor) + 1));
  });
  render(page());
  await settle();
  await settle();
  expect(screen.getByText("Bo")).toBeOnTheScreen();
  expect(ask).toHaveBeenCalledTimes(3);
});

test("a list whose first page has come, but isn't drawn yet, doesn't read on", async () => {
  ask.mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return answer(["Ida"], "2");
  });
  render(page());
  // The answer comes at 1000 ms. At 1010 the rows are still held back, so `items` is empty and
  // `onEndReached` is unset.
  await act(() => jest.advanceTimersByTimeAsync(1010));
  expect(screen.queryByText("Ida")).toBeNull();
  fireEvent(screen.UNSAFE_getByType(FlatList), "endReached");
  await settle();
  expect(screen.getByText("Ida")).toBeOnTheScreen();
  expect(ask).toHaveBeenCalledTimes(1);
});

test("a list of which nothing could be read has no end", async () => {
  ask.mockRejectedValue(new ApiError(403, null));
  render(page());
  await settle();
  expect(screen.getByRole("button", { name: "Prøv igen" })).toBeOnTheScreen();
  expect(screen.queryByText("Ikke flere")).toBeNull();
});

test("a search that found nothing doesn't speak for the next one", async () => {
  ask.mockResolvedValue(answer([], null));
  const { rerender } = render(page("Xerxes"));
  await settle();
  expect(screen.getByText("Ingen")).toBeOnTheScreen();
  // This never resolves, so the new search stays unanswered while the empty rows of the last one
  // could pass for its own.
  ask.mockReturnValue(new Promise(() => {}));
  rerender(page("Ida"));
  await settle();
  expect(screen.queryByText("Ingen")).toBeNull();
});
