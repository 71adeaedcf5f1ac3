/*
 * Runs `useSaveHeader` in a form inside a real router and checks when the form may be left, where
 * the user lands and what the save button does. `openForm` stacks the form on two other screens
 * and hands back a handle, through which a test changes the options or closes the form. Questions
 * go to a mocked alert, where `answer` presses a button by its text.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { router, useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { renderRouter } from "expo-router/testing-library";
import { useEffect, useState } from "react";
import { Text } from "react-native";
import { showAlert } from "@/platform/alert";
import { useSaveHeader, type SaveHeaderOptions } from "./useSaveHeader";

jest.mock("@/platform/alert", () => ({ showAlert: jest.fn() }));

/** Three screens, the last of them a form whose options the test changes. */
function openForm(options: Partial<SaveHeaderOptions>) {
  // Both do nothing until the form's first effect has put the real functions in.
  const form: { change: (changed: Partial<SaveHeaderOptions>) => void; close: (fn?: () => void) => void } = {
    change: () => {},
    close: () => {},
  };
  function Form() {
    const [current, setCurrent] = useState({ dirty: false, saving: false, onSave: () => {}, ...options });
    const { close } = useSaveHeader(current);
    // Runs after every render, without a dependency list: `change` spreads `current`, and one kept
    // from an earlier render would undo later changes.
    useEffect(() => {
      form.change = (changed) => act(() => setCurrent({ ...current, ...changed }));
      form.close = close;
    });
    return <Text>formular</Text>;
  }
  renderRouter({
    _layout: () => <Stack />,
    index: () => <Text>forside</Text>,
    list: () => <Text>liste</Text>,
    form: Form,
  });
  act(() => router.push("/list"));
  act(() => router.push("/form"));
  return form;
}

const back = () => act(() => router.back());
const isOpen = () => screen.queryByText("formular") !== null;
/**
 * The counts in the tests hold only if the mock's calls are cleared between tests.
 */
const questions = () => jest.mocked(showAlert).mock.calls;
function answer(text: string) {
  // The third argument of `showAlert` is its list of buttons, and the last call is the newest
  // question. The button that keeps the changes has no `onPress`, so pressing it does nothing.
  const buttons = questions().at(-1)?.[2];
  act(() => buttons?.find((button) => button.text === text)?.onPress?.());
}

test("changes are dropped only when the user says so", () => {
  const onDiscard = jest.fn();
  openForm({ dirty: true, onDiscard });
  back();
  answer("Fortsæt med at redigere");
  expect(isOpen()).toBe(true);
  back();
  answer("Kassér");
  expect(onDiscard).toHaveBeenCalledTimes(1);
  expect(isOpen()).toBe(false);
  expect(screen.getByText("liste")).toBeOnTheScreen();
});

test("a way out during a save waits for its end, and asks when the changes are still there", () => {
  const form = openForm({ dirty: true, saving: true });
  back();
  expect(isOpen()).toBe(true);
  expect(questions()).toHaveLength(0);
  // The way back that was held is tried again with the options of now, and the form is still
  // dirty, so the question comes.
  form.change({ saving: false });
  expect(isOpen()).toBe(true);
  expect(questions()).toHaveLength(1);
  answer("Fortsæt med at redigere");

  // The first attempt was used up by its question, so this save needs a new one to hold.
  form.change({ saving: true });
  back();
  form.change({ saving: false, dirty: false });
  expect(isOpen()).toBe(false);
  // Still the one question from before: the clean form was left without another.
  expect(questions()).toHaveLength(1);
});

test("a form that closes itself goes where it first said, without a question", () => {
  const form = openForm({ dirty: true, saving: true });
  back();
  // Both calls come before the guard is lifted, and the first is kept. Had the second won, "liste"
  // would be on top. The held way back is not tried again once the form is closing.
  act(() => {
    form.close(() => router.dismissAll());
    form.close(() => router.push("/list"));
  });
  form.change({ saving: false });
  expect(screen.getByText("forside")).toBeOnTheScreen();
  expect(isOpen()).toBe(false);
  expect(questions()).toHaveLength(0);
});

test("a form that is saved behind another screen closes itself, not that screen", () => {
  const form = openForm({ dirty: true, saving: true });
  act(() => router.push("/"));
  // The form is third of four screens here. The pop names it as its source, so it goes from under
  // the top screen, and the next step back reaches "liste".
  act(() => form.close());
  expect(screen.getByText("forside")).toBeVisible();
  back();
  expect(screen.getByText("liste")).toBeVisible();
});

// "regler-rediger" loses its last part and finds "regler". "spam/[id]" finds no "spam" and goes on
// up to "admin/index". "ny" has nothing left and takes the stack's first route.
test.each([
  { form: "regler-rediger", below: "regler" },
  { form: "spam/[id]", below: "admin" },
  { form: "ny", below: "forside" },
])("$form, opened with nothing below it, gives way to the screen it belongs to", ({ form, below }) => {
  let close = () => {};
  function Form() {
    const guard = useSaveHeader({ dirty: true, saving: false, onSave: () => {} });
    useEffect(() => {
      close = guard.close;
    });
    return <Text>formular</Text>;
  }
  // Shows the slug too, which proves that the replacing screen was given the parameter its path
  // needs.
  const page = (name: string) => () => <Text>{`${name} ${useLocalSearchParams().slug ?? ""}`.trim()}</Text>;
  const inGroup = form !== "ny";
  renderRouter(
    {
      // Naming `index` here puts it first among the stack's routes, which the "ny" case relies on.
      _layout: () => (
        <Stack>
          <Stack.Screen name="index" />
        </Stack>
      ),
      index: page("forside"),
      "[slug]/admin/index": page("admin"),
      "[slug]/admin/regler": page("regler"),
      [inGroup ? `[slug]/admin/${form}` : form]: Form,
    },
    { initialUrl: inGroup ? `/haven/admin/${form.replace("[id]", "3")}` : "/ny" },
  );
  expect(isOpen()).toBe(true);
  act(() => close());
  expect(isOpen()).toBe(false);
  expect(screen.getByText(inGroup ? `${below} haven` : below)).toBeVisible();
});

test("a form with steps goes back inside itself, and leaves at once by two steps", () => {
  const step = jest.fn();
  openForm({ back: step });
  back();
  expect(step).toHaveBeenCalledTimes(1);
  expect(isOpen()).toBe(true);
  // Two steps at once are not a single step back, so `step` isn't asked, and the clean form lets
  // them through.
  act(() => router.dismiss(2));
  expect(isOpen()).toBe(false);
});

test("the save button follows the form", () => {
  const onSave = jest.fn();
  const form = openForm({ onSave });
  const button = () => screen.getByRole("button", { name: "Gem" });
  expect(button()).toBeDisabled();
  form.change({ dirty: true, valid: false });
  expect(button()).toBeDisabled();
  form.change({ valid: true });
  fireEvent.press(button());
  expect(onSave).toHaveBeenCalledTimes(1);
  form.change({ saving: true });
  expect(screen.getByLabelText("Gemmer…")).toBeOnTheScreen();
  // `pressableClean` enables the button although nothing has changed.
  form.change({ saving: false, dirty: false, pressableClean: true });
  expect(button()).toBeEnabled();
});
