import { fireEvent, render, screen } from "@testing-library/react-native";
import { Button } from "./Button";
import { GradientButton } from "./GradientButton";
import { IconButton } from "./IconButton";
import { PasswordInput } from "./PasswordInput";
import { SearchField } from "./SearchField";
import { Switch } from "./Switch";

test.each([
  ["ready", {}, { busy: false, disabled: false }, 1],
  ["busy", { busy: true }, { busy: true, disabled: true }, 0],
  ["disabled", { disabled: true }, { busy: false, disabled: true }, 0],
  ["waiting", { waiting: true }, { busy: false, disabled: true }, 1],
])("a button that is %s", (_, state, told, presses) => {
  const onPress = jest.fn();
  render(<Button label="Gem" onPress={onPress} {...state} />);
  fireEvent.press(screen.getByRole("button", { name: "Gem", ...told }));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test("a busy gradient button refuses presses without being called disabled", () => {
  const onPress = jest.fn();
  render(<GradientButton label="Log ind" onPress={onPress} busy />);
  fireEvent.press(screen.getByRole("button", { name: "Log ind", busy: true, disabled: false }));
  expect(onPress).not.toHaveBeenCalled();
});

function badge(count: number) {
  return { badge: count, badgeLabel: `${count} ulæste`, onPress: () => {}, children: null };
}

test("a badge shows 99+ at most and is spoken in full", () => {
  render(<IconButton label="Beskeder" {...badge(100)} />);
  expect(screen.getByRole("button", { name: "Beskeder, 100 ulæste" })).toHaveTextContent("99+");
  screen.rerender(<IconButton label="Beskeder" {...badge(0)} />);
  expect(screen.getByRole("button", { name: "Beskeder" })).toHaveTextContent("");
});

test("a switch asks its owner to change and doesn't change by itself", () => {
  const onValueChange = jest.fn();
  render(<Switch value={false} onValueChange={onValueChange} accessibilityLabel="Lyd" />);
  fireEvent.press(screen.getByRole("switch", { name: "Lyd", checked: false }));
  expect(onValueChange).toHaveBeenCalledWith(true);
  expect(screen.getByRole("switch", { checked: false })).toBeOnTheScreen();
});

test("a shown password is hidden again when it is sent", () => {
  render(<PasswordInput aria-label="Adgangskode" />);
  fireEvent.press(screen.getByLabelText("Vis adgangskode"));
  expect(screen.getByLabelText("Adgangskode")).toHaveProp("secureTextEntry", false);
  screen.rerender(<PasswordInput aria-label="Adgangskode" sending />);
  expect(screen.getByLabelText("Adgangskode")).toHaveProp("secureTextEntry", true);
});

test("a search field is spoken without its dots and offers to clear what is in it", () => {
  const onChangeText = jest.fn();
  const field = (value: string) => (
    <SearchField value={value} onChangeText={onChangeText} placeholder="Søg efter medlemmer..." />
  );
  render(field(""));
  expect(screen.getByLabelText("Søg efter medlemmer")).toBeOnTheScreen();
  expect(screen.queryByRole("button")).toBeNull();
  screen.rerender(field("Anna"));
  fireEvent.press(screen.getByRole("button", { name: "Ryd søgning" }));
  expect(onChangeText).toHaveBeenCalledWith("");
});
