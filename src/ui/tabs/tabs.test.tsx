/*
 * Renders kept pages, a tab row and a segmented control, and drives them by presses, layout events
 * and new props. Nothing is laid out for real here, so widths come only from the events that a
 * test fires. `useOnReturn` does nothing, so a picked tab loses its mark only when its owner's
 * `active` catches up.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState, type ReactNode } from "react";
import { Pressable, Text } from "react-native";
import { KeptPages, visit } from "./KeptPages";
import { Segmented } from "./Segmented";
import { TabRow } from "./TabRow";

jest.mock("@/ui/lists/useOnReturn", () => ({ useOnReturn: () => {} }));

test("kept pages stand still while hidden and come back as they were, without being drawn anew", () => {
  // Gets a name at each render of a counter, so that a needless one shows up in the order.
  const drawn: string[] = [];
  function Counter({ name, note }: { name: string; note: string }) {
    const [count, setCount] = useState(0);
    drawn.push(name);
    return (
      <Pressable accessibilityRole="button" onPress={() => setCount(count + 1)}>
        <Text>{`${name} ${note} ${count}`}</Text>
      </Pressable>
    );
  }
  const visited = new Set<string>();
  const pages = (active: string, draw: (key: string) => ReactNode) => (
    <KeptPages active={active} visited={visit(visited, active)} render={draw} />
  );
  const noted = (note: string) => (key: string) => <Counter name={key} note={note} />;
  // `noted` makes a new function at each call; this one is kept, so that the first switches change
  // nothing but the active page.
  const first = noted("før");

  render(pages("a", first));
  fireEvent.press(screen.getByRole("button"));
  screen.rerender(pages("b", first));
  expect(screen.queryByText("a før 1")).toBeNull();
  expect(drawn).toEqual(["a", "a", "b"]);
  screen.rerender(pages("a", first));
  expect(screen.getByText("a før 1")).toBeOnTheScreen();
  expect(drawn).toEqual(["a", "a", "b"]);

  screen.rerender(pages("a", noted("efter")));
  // A new `render` reaches only the shown page at once; "b" takes the new note when it is shown.
  expect(drawn).toEqual(["a", "a", "b", "a"]);
  screen.rerender(pages("b", noted("efter")));
  expect(screen.getByText("b efter 0")).toBeOnTheScreen();
});

test("a picked tab is marked before its owner has switched, and a tap on it does nothing more", () => {
  const onPick = jest.fn();
  const row = (active: string) => (
    <TabRow
      fill
      active={active}
      onPick={onPick}
      tabs={[
        { key: "om", label: "Om" },
        { key: "chat", label: "Chat", badge: 120 },
      ]}
    />
  );
  // The label tells the full 120, though the badge itself shows "99+".
  const selected = () => screen.getByRole("tab", { selected: true }).props.accessibilityLabel;
  render(row("om"));
  fireEvent.press(screen.getByRole("tab", { name: "Om" }));
  expect(onPick).not.toHaveBeenCalled();

  fireEvent.press(screen.getByRole("tab", { name: "Chat, 120" }));
  // `active` is still "om", but the row already counts "chat" as shown and returns before
  // `onPick`.
  fireEvent.press(screen.getByRole("tab", { name: "Chat, 120" }));
  expect(onPick.mock.calls).toEqual([["chat"]]);
  expect(selected()).toBe("Chat, 120");
  // Once `active` is "chat" the row forgets its pick; otherwise "chat" would stay marked after the
  // owner goes back to "om".
  screen.rerender(row("chat"));
  screen.rerender(row("om"));
  expect(selected()).toBe("Om");
});

test("a row stays in sight while a tab that has come later is measured", () => {
  const row = (...labels: string[]) => (
    <TabRow active="Om" onPick={() => {}} tabs={labels.map((label) => ({ key: label, label }))} />
  );
  const layout = { nativeEvent: { layout: { width: 80 } } };
  const tab = () => screen.getByRole("tab", { name: "Om" });
  render(row("Om"));
  expect(tab()).not.toBeVisible();
  // An event climbs to the nearest `onLayout`: from the tab to the row's width, from its text to
  // the tab's own. The row is hidden until it has both.
  fireEvent(tab(), "layout", layout);
  screen.getAllByText("Om").forEach((text) => fireEvent(text, "layout", layout));
  expect(tab()).toBeVisible();
  screen.rerender(row("Om", "Chat"));
  // "Chat" has no width yet, but the underline is already placed, so the layout leaves that key
  // out and stays known.
  expect(tab()).toBeVisible();
});

test("a segmented control also tells when the chosen option is pressed", () => {
  const onChange = jest.fn();
  render(
    <Segmented
      value="alle"
      onChange={onChange}
      options={[
        { key: "alle", label: "Alle" },
        { key: "mine", label: "Mine" },
      ]}
    />,
  );
  fireEvent.press(screen.getByRole("tab", { name: "Alle", selected: true }));
  expect(onChange).toHaveBeenCalledWith("alle");
});
