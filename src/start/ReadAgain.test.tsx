/*
 * Mounts ReadAgain beside a page with two queries and one picture, and checks which of them load
 * again after time away and after a lost connection. Time is faked, the app's moves to and from
 * the background are played by calling the captured listener, and the recorded calls of read tell
 * which queries were fetched.
 */
import { QueryClientProvider, useQuery } from "@tanstack/react-query";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { useFailedUrl } from "@/ui/useFailedUrl";
import { FEED_KEY } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { AuthContext, type Auth } from "@/session/useAuth";
import { ReadAgain } from "./ReadAgain";

/**
 * Holds the listener that ReadAgain registers. Jest lifts the mock factory above the imports and
 * lets it refer to outer variables whose names begin with mock, so the prefix has to stay.
 */
let mockAppMoves = (_foreground: boolean) => {};
jest.mock("@/platform/appState", () => ({
  isForeground: () => true,
  onForeground: (listener: (foreground: boolean) => void) => {
    mockAppMoves = listener;
    return () => {};
  },
}));

const MINUTE = 60_000;
const read = jest.fn((name: unknown) => name);

function Page() {
  // With an infinite staleTime neither query goes stale by age, so a second read can come from an
  // invalidation alone.
  useQuery({ queryKey: ["events"], queryFn: () => read("events"), staleTime: Infinity });
  useQuery({ queryKey: FEED_KEY, queryFn: () => read("feed"), staleTime: Infinity });
  const [shown, markFailed] = useFailedUrl();
  return <Text onPress={() => markFailed("/a.png")}>{shown("/a.png") ?? "intet billede"}</Text>;
}

const app = (offline: boolean) => (
  <AuthContext value={{ offline } as unknown as Auth}>
    <QueryClientProvider client={queryClient}>
      <Page />
      <ReadAgain />
    </QueryClientProvider>
  </AuthContext>
);
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Empties the record while reading it, so that the next look counts from here.
 */
const readSince = () => read.mock.calls.splice(0).map(([name]) => name);

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  // The client is shared by the whole module; data left in it would spare the next test its first
  // reads.
  queryClient.clear();
  jest.useRealTimers();
});

test("what is shown is read anew after a long time away, and pictures that failed load again", async () => {
  render(app(false));
  await pass(0);
  readSince();
  fireEvent.press(screen.getByText("/a.png"));
  expect(screen.getByText("intet billede")).toBeOnTheScreen();

  // Four minutes is under the limit of five, so nothing is read. After 180 the events are, while
  // the feed stays as it was.
  for (const [minutes, names] of [
    [4, []],
    [180, ["events"]],
  ] as const) {
    act(() => mockAppMoves(false));
    await pass(minutes * MINUTE);
    act(() => mockAppMoves(true));
    await pass(0);
    expect(readSince()).toEqual(names);
  }
  expect(screen.getByText("/a.png")).toBeOnTheScreen();
});

test("everything is read anew once the server can be reached again, also what still waits for it", async () => {
  // The first read, that of the events, never settles, so that query has no data when the
  // connection returns. It must be cancelled before the invalidation can ask again.
  read.mockReturnValueOnce(new Promise(() => {}));
  const { rerender } = render(app(true));
  await pass(0);
  readSince();
  rerender(app(false));
  await pass(0);
  expect(readSince()).toEqual(["events", "feed"]);
});
