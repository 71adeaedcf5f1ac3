/*
 * Checks, on fake timers, that a chosen action closes its sheet at once and runs only after the
 * sheet has gone. The first test drives a sheet whose screen owns the open state, the second the
 * provider's shared sheet, where an action asks for another sheet and a page change closes one.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Text } from "react-native";
import { pageChanged } from "@/ui/floating/layer";
import { ActionSheet } from "./ActionSheet";
import { ActionSheetProvider, useActionSheet } from "./ActionSheetProvider";

// The factory requires reanimated inside itself because jest hoists the mock above the imports.
// The lift stays at 0, as with no keyboard.
jest.mock("@/platform/fields/keyboard", () => ({
  useKeyboardLift: () => require("react-native-reanimated").useSharedValue(0),
}));
jest.useFakeTimers();

/**
 * Runs the timers inside act, so state they set is rendered before the next expectation.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test("a chosen action closes the sheet at once and runs once, when the sheet is gone", () => {
  const onMute = jest.fn();
  const onPin = jest.fn();
  function Screen() {
    const [open, setOpen] = useState(true);
    return (
      <ActionSheet
        open={open}
        onClose={() => setOpen(false)}
        actions={[
          { label: "Slå lyd fra", icon: "volume-mute-outline", onPress: onMute },
          {
            label: "Fastgør",
            icon: "pin-outline",
            onPress: onPin,
            disabled: true,
            hint: "Kun administratorer",
          },
        ]}
      />
    );
  }
  render(<Screen />);
  fireEvent.press(screen.getByRole("button", { name: "Fastgør", disabled: true }));
  fireEvent.press(screen.getByRole("button", { name: "Slå lyd fra" }));
  expect(screen.queryByRole("button")).toBeNull();
  // The row has called onClose already, but its action still waits in useAfterDismiss.
  expect(onMute).not.toHaveBeenCalled();
  pass(50);
  // The long second wait would expose a repeated run.
  pass(1000);
  expect(onMute).toHaveBeenCalledTimes(1);
  expect(onPin).not.toHaveBeenCalled();
});

test("an action of the app's sheet may open the next one", () => {
  const onShare = jest.fn();
  function Screen() {
    const show = useActionSheet();
    const second = () => show(undefined, [{ text: "Del", icon: "messages", onPress: onShare }]);
    return <Text onPress={() => show("Opslag", [{ text: "Mere", icon: "add", onPress: second }])}>Åbn</Text>;
  }
  render(
    <ActionSheetProvider>
      <Screen />
    </ActionSheetProvider>,
  );
  fireEvent.press(screen.getByText("Åbn"));
  expect(screen.getByText("Opslag")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Mere" }));
  pass(50);
  // The second request has no title, so the first one's must vanish with it.
  expect(screen.queryByText("Opslag")).toBeNull();
  fireEvent.press(screen.getByRole("button", { name: "Del" }));
  pass(50);
  expect(onShare).toHaveBeenCalledTimes(1);

  fireEvent.press(screen.getByText("Åbn"));
  // Closes the sheet with no press on it.
  act(() => pageChanged());
  expect(screen.queryByText("Opslag")).toBeNull();
});
