import { act, fireEvent, render, renderHook, screen } from "@testing-library/react-native";
import { FlatList, Text } from "react-native";
import { LONG_LIST } from "./longList";
import { PageFooter } from "./PageFooter";
import { TabList, TabListHost, type TabListDescription } from "./TabList";
import { useDebounced } from "./useDebounced";
import { useRefresh } from "./useRefresh";
import { useRowsOpacity } from "./useRowsOpacity";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("a debounced value waits until its input stands still", () => {
  const { result, rerender } = renderHook((value: string) => useDebounced(value, 250), { initialProps: "" });
  for (const typed of ["f", "fe", "fes"]) {
    rerender(typed);
    act(() => jest.advanceTimersByTime(100));
  }
  act(() => jest.advanceTimersByTime(149));
  expect(result.current).toBe("");
  act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe("fes");
});

test("rows of another filter fade once the new ones keep the user waiting", () => {
  const { result, rerender } = renderHook(useRowsOpacity, { initialProps: { previous: false } });
  rerender({ previous: true });
  expect(result.current.opacity).toBe(1);
  act(() => jest.advanceTimersByTime(400));
  expect(result.current.opacity).toBeLessThan(1);
  rerender({ previous: false });
  expect(result.current.opacity).toBe(1);
});

test("refreshing lasts until every load has ended, also when one fails", async () => {
  let finish = () => {};
  const slow = () => new Promise<void>((resolve) => (finish = resolve));
  const failing = () => Promise.reject(new Error("offline"));
  const { result } = renderHook(() => useRefresh(failing, slow));
  const refreshing = () => result.current.props.refreshing;
  act(() => void result.current.props.onRefresh());
  expect(refreshing()).toBe(true);
  await act(async () => finish());
  expect(refreshing()).toBe(false);
});

test("a tab draws its own list, or leaves it to the page around it", () => {
  const tab = (name: string) => (
    <TabList key={name} data={[name]} renderItem={({ item }) => <Text>{`række ${item}`}</Text>} />
  );
  render(tab("opslag"));
  expect(screen.getByText("række opslag")).toBeOnTheScreen();

  const received: (TabListDescription | null)[] = [];
  const host = (name: string) => (
    <TabListHost value={(list) => void received.push(list)}>{tab(name)}</TabListHost>
  );
  render(host("opslag"));
  expect(screen.toJSON()).toBeNull();
  received.length = 0;
  screen.rerender(host("medlemmer"));
  expect(received.at(0)).toBeNull();
  const last = received.at(-1);
  render(<FlatList data={last?.data} renderItem={last?.renderItem} />);
  expect(screen.getByText("række medlemmer")).toBeOnTheScreen();
});

test("a list's footer loads, offers to try again, or holds what the list puts there", () => {
  const onRetry = jest.fn();
  const footer = (loading: boolean, failed: boolean) => (
    <PageFooter loading={loading} failed={failed} onRetry={onRetry}>
      <Text>Ikke flere</Text>
    </PageFooter>
  );
  render(footer(true, true));
  expect(screen.queryByText("Noget gik galt.")).toBeNull();
  screen.rerender(footer(false, true));
  fireEvent.press(screen.getByRole("button", { name: "Prøv igen" }));
  expect(onRetry).toHaveBeenCalledTimes(1);
  expect(screen.getByRole("button", { name: "Prøv igen", busy: true })).toBeOnTheScreen();
  screen.rerender(footer(false, false));
  expect(screen.getByText("Ikke flere")).toBeOnTheScreen();
});

test("a row that can't be drawn is left out, and shows once its record is whole", () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  const Row = ({ person }: { person: { name: string } | null }) => {
    if (!person) throw new Error("A row without a record");
    return <Text>{person.name}</Text>;
  };
  const list = (second: { name: string } | null) => (
    <FlatList
      {...LONG_LIST}
      data={[{ name: "Ida" }, second, { name: "Rune" }]}
      renderItem={({ item }) => <Row person={item} />}
    />
  );
  render(list(null));
  expect(screen.getByText("Ida")).toBeOnTheScreen();
  expect(screen.getByText("Rune")).toBeOnTheScreen();
  screen.rerender(list({ name: "Maja" }));
  expect(screen.getByText("Maja")).toBeOnTheScreen();
});

test("a phone's list keeps what is in sight when its rows have become more, or fewer", () => {
  const rows = (first: number, count: number) => Array.from({ length: count }, (_, index) => first + index);
  const list = (ids: number[]) => (
    <FlatList
      testID="list"
      data={ids}
      keyExtractor={String}
      getItemLayout={(_, index) => ({ length: 500, offset: 500 * index, index })}
      windowSize={3}
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
      renderItem={({ item }) => <Text>{`række ${item}`}</Text>}
    />
  );
  const scrollTo = (place: number) => {
    const layoutMeasurement = { width: 400, height: 800 };
    const contentSize = { width: 400, height: 500 * 40 };
    fireEvent.scroll(screen.getByTestId("list"), {
      nativeEvent: { contentOffset: { x: 0, y: 500 * place }, contentSize, layoutMeasurement },
    });
    act(() => jest.advanceTimersByTime(1000));
  };
  render(list(rows(100, 40)));
  fireEvent(screen.getByTestId("list"), "layout", { nativeEvent: { layout: { width: 400, height: 800 } } });
  fireEvent(screen.getByTestId("list"), "contentSizeChange", 400, 500 * 40);
  rows(0, 16).forEach(scrollTo);
  const read = screen.getByText("række 115");

  screen.rerender(list(rows(80, 60)));
  expect(screen.getByText("række 115")).toBe(read);
  scrollTo(35);
  screen.rerender(list(rows(90, 30)));
  expect(screen.getByText("række 115")).toBe(read);
});
