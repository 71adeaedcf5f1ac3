/*
 * Draws real labels under a faked clock and a faked app state, and checks both their texts and
 * which of them are drawn again. `drawn` is shared by the tests' components and gets a line for
 * each drawing.
 */
import { act, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { listTime, timeAgo } from "./timeLabels";
import { useTimeLabel } from "./useClock";

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outside variables only if
 * their names begin with "mock".
 */
const mockApp = { listeners: new Set<(foreground: boolean) => void>(), foreground: true };
jest.mock("@/platform/appState", () => ({
  isForeground: () => mockApp.foreground,
  onForeground: (listener: (foreground: boolean) => void) => {
    mockApp.listeners.add(listener);
    return () => mockApp.listeners.delete(listener);
  },
}));

const drawn: string[] = [];

function Time({ at, label }: { at: string; label: typeof timeAgo }) {
  const text = useTimeLabel(at, label);
  drawn.push(text);
  return <Text>{text}</Text>;
}

const moveApp = (foreground: boolean) =>
  act(() => {
    mockApp.foreground = foreground;
    mockApp.listeners.forEach((listener) => listener(foreground));
  });
const pass = (minutes: number) => act(() => jest.advanceTimersByTime(minutes * 60_000));
/**
 * Empties the list as it reads it, so each check sees only what was drawn since the last.
 */
const drawnSince = () => drawn.splice(0);

test("times stay true, and only those that change are drawn anew", () => {
  jest.useFakeTimers({ now: new Date("2026-03-02T22:00:00") });
  const { unmount } = render(
    <>
      <Time at="2026-03-02T21:57:00" label={timeAgo} />
      <Time at="2026-03-02T20:30:00" label={timeAgo} />
      <Time at="2026-03-02T13:16:00" label={listTime} />
    </>,
  );
  expect(drawnSince()).toEqual(["3m", "1t", "13.16"]);
  // At 22:01:30 the first label is four and a half minutes old; the others read as before.
  pass(1.5);
  expect(drawnSince()).toEqual(["4m"]);
  // Half past ten makes the second label two hours old. The first has changed many times
  // meanwhile, so only "2t" is looked for.
  pass(29);
  expect(new Set(drawnSince())).toContain("2t");

  moveApp(false);
  expect(jest.getTimerCount()).toBe(0);
  // Moves the clock without firing timers, like a night in the background.
  jest.setSystemTime(new Date("2026-03-03T08:00:00"));
  expect(drawnSince()).toEqual([]);
  moveApp(true);
  expect(drawnSince()).toEqual(["10t", "11t", "I går"]);

  unmount();
  expect(jest.getTimerCount()).toBe(0);
  expect(mockApp.listeners.size).toBe(0);
});

test("a day ends at midnight", () => {
  jest.useFakeTimers({ now: new Date("2026-03-02T23:58:00") });
  render(<Time at="2026-03-02T13:16:00" label={listTime} />);
  pass(3);
  expect(screen.getByText("I går")).toBeTruthy();
});
