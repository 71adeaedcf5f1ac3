/*
 * Renders rows and reads them back by role, name and text, to check both what is drawn and what a
 * screen reader is told. The switch test leans on `saves`, whose promises stay open until the test
 * rejects them, and on rerendering with another `value`, which plays the part of the owner
 * learning of a change.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { ToastProvider } from "@/ui/toast";
import { ButtonRow } from "./ButtonRow";
import { FieldRow } from "./FieldRow";
import { NavRow } from "./NavRow";
import { Section } from "./Section";
import { SwitchRow } from "./SwitchRow";
import { ValueRow } from "./ValueRow";

const nothing = () => {};

test("a section without rows draws nothing but what its footer needs", () => {
  render(<Section title="Konto">{false}</Section>);
  expect(screen.toJSON()).toBeNull();
  screen.rerender(<Section title="Konto" footer="Ingen adgang" />);
  expect(screen.getByRole("header", { name: "Konto" })).toBeOnTheScreen();
  expect(screen.getByText("Ingen adgang")).toBeOnTheScreen();
});

test.each([
  [<NavRow key="row" label="Anmodninger" badge={120} onPress={nothing} />, "Anmodninger, 120 venter", "99+"],
  [
    <NavRow key="row" label="Sprog" value="Dansk" hint="Hele appen" onPress={nothing} />,
    "Sprog, Dansk, Hele appen",
    "Dansk",
  ],
  [<NavRow key="row" label="Vilkår" badge={0} onPress={nothing} />, "Vilkår", "Vilkår"],
  [<ValueRow key="row" label="Version" hint="Kan kopieres" />, "Version, Kan kopieres", "Version"],
])("a row is spoken as a whole", (row, said, seen) => {
  render(row);
  // Matches a part of the text, since the row also draws its label and hint around what is looked
  // for.
  expect(screen.getByLabelText(said)).toHaveTextContent(seen, { exact: false });
});

/** A change whose save the test ends as it likes. */
function saves() {
  // In the order the saves began, so `started[0]` belongs to the first flip. A save never succeeds
  // here: it stays open unless its `fail` is called, and that waits inside `act` until the switch
  // is drawn again.
  const started: { to: boolean; fail: () => Promise<void> }[] = [];
  const onChange = (to: boolean) =>
    new Promise<void>((_, reject) => {
      started.push({ to, fail: () => act(async () => reject(new Error("refused"))) });
    });
  return { started, onChange };
}

test("a switch that can't be saved goes back and says so, unless a newer change is on its way", async () => {
  const { started, onChange } = saves();
  const row = (value: boolean) => (
    <ToastProvider>
      <SwitchRow label="Mail" value={value} onChange={onChange} failure="Ikke gemt" />
    </ToastProvider>
  );
  const flip = () => fireEvent.press(screen.getByRole("switch"));
  const isOn = () => screen.queryByRole("switch", { name: "Mail", checked: true }) !== null;
  render(row(true));

  flip();
  flip();
  flip();
  // Each press turns the shown value, not the owner's, which is still true. All three saves are
  // now open at once.
  expect(started.map(({ to }) => to)).toEqual([false, true, false]);
  // A newer change has replaced this one, so its failure neither moves the switch nor brings a
  // message.
  await started[0]?.fail();
  expect(isOn()).toBe(false);
  expect(screen.queryByText("Ikke gemt")).toBeNull();
  // This is the newest change, so the held false is dropped and the owner's true shows again.
  await started[2]?.fail();
  expect(isOn()).toBe(true);
  expect(screen.getByText("Ikke gemt")).toBeOnTheScreen();

  flip();
  // The owner's value now equals the one being sent, which releases the held value although the
  // save is still open. The true that follows is therefore shown at once.
  screen.rerender(row(false));
  screen.rerender(row(true));
  expect(isOn()).toBe(true);

  // The owner learns of the first change while the second is on its way.
  flip();
  flip();
  // The switch holds true, still being sent, so this false from the first flip doesn't release it.
  screen.rerender(row(false));
  expect(isOn()).toBe(true);
});

test("a busy button row refuses presses", () => {
  const onPress = jest.fn();
  render(<ButtonRow label="Slet konto" busy onPress={onPress} />);
  fireEvent.press(screen.getByRole("button", { name: "Slet konto", busy: true, disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
});

test("a field without a label draws its placeholder until something is written, and tells readers all of it", () => {
  const field = (value: string) => (
    <FieldRow label="By" labelHidden placeholder="Skriv en by" hint="Vises for alle" value={value} />
  );
  // The drawn placeholder is hidden from screen readers, so the query has to ask for hidden
  // elements too.
  const placeholder = () => screen.queryByText("Skriv en by", { includeHiddenElements: true });
  render(field(""));
  expect(placeholder()).not.toBeNull();
  screen.rerender(field("R"));
  expect(placeholder()).toBeNull();
  expect(screen.getByLabelText("By")).toHaveProp("value", "R");
  expect(screen.getByLabelText("By")).toHaveProp("accessibilityHint", "Skriv en by, Vises for alle");
});
