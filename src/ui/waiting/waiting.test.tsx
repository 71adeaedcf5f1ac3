/*
 * Runs the gate, the loader and the load clock together on fake timers, through a small page that
 * draws a `Loader` until `useLoadGate` lets its content show.
 */
import { act, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { Arrive } from "./Arrive";
import { Loader } from "./Loader";
import { markTap, resetLoadClock } from "./loadClock";
import { useLoadGate } from "./useLoadGate";

function Page({ ready }: { ready: boolean }) {
  const { show, fade } = useLoadGate(ready);
  if (!show) return <Loader label="Henter" />;
  return (
    <Arrive fade={fade}>
      <Text>indhold</Text>
    </Arrive>
  );
}

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/**
 * A loader whose ring is still hidden has no progressbar role, and so counts as "nothing".
 */
const shown = () => {
  if (screen.queryByText("indhold")) return "content";
  return screen.queryByRole("progressbar", { name: "Henter" }) ? "loader" : "nothing";
};

beforeEach(() => {
  // Comes before `markTap`, so that the tap is taken on the faked time.
  jest.useFakeTimers();
  resetLoadClock();
  markTap();
});
afterEach(() => jest.useRealTimers());

test("a quick load shows no loader, and a slow one shows it for half a second at least", () => {
  render(<Page ready />);
  expect(shown()).toBe("content");
  screen.unmount();

  markTap();
  render(<Page ready={false} />);
  pass(80);
  screen.rerender(<Page ready />);
  expect(shown()).toBe("nothing");
  // Even with nothing to hold for, a closed gate opens through a timer, here of 0 ms.
  pass(0);
  expect(shown()).toBe("content");
  screen.unmount();

  markTap();
  render(<Page ready={false} />);
  pass(999);
  expect(shown()).toBe("nothing");
  pass(1);
  expect(shown()).toBe("loader");
  pass(200);
  screen.rerender(<Page ready />);
  // The ring came at 1000 and the content at 1200, so it is held until 1500: 299 ms more isn't
  // enough.
  pass(299);
  expect(shown()).toBe("loader");
  pass(1);
  expect(shown()).toBe("content");
});

test("a list that reads on is no wait that the next screen goes on with", () => {
  render(
    <>
      <Loader late label="Henter flere" />
      <Page ready={false} />
    </>,
  );
  // The one found is the late loader, which isn't noted in the clock; otherwise the page's own
  // would show at once.
  expect(screen.getAllByRole("progressbar")).toHaveLength(1);
  expect(shown()).toBe("nothing");
});

test("content that is no longer ready is never drawn again", () => {
  const drawn: (string | null)[] = [];
  function Recorded({ content }: { content: string | null }) {
    const { show } = useLoadGate(content !== null);
    if (show) drawn.push(content);
    return null;
  }
  render(<Recorded content="indhold" />);
  screen.rerender(<Recorded content={null} />);
  // The gate's state is still open when the content goes, so the hook must answer closed in that
  // same drawing.
  expect(drawn).toEqual(["indhold"]);
});
