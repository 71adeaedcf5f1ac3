/*
 * Runs the form on a router stack and works it as a user would: typing in its field, pressing
 * save, going back. `openForm` mounts the routes and returns a handle through which a test changes
 * the text from outside. The alert is mocked, so a test presses its buttons through the recorded
 * call.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { router } from "expo-router";
import { Stack } from "expo-router/stack";
import { renderRouter } from "expo-router/testing-library";
import { useEffect, useState } from "react";
import { Text } from "react-native";
import { showAlert } from "@/platform/alert";
import { ApiError } from "@/session/api/ApiError";
import { TextForm } from "./TextForm";

jest.mock("@/platform/alert", () => ({ showAlert: jest.fn() }));

/** Opens the form of a text; `saveElsewhere` is what somebody else makes of that text meanwhile. */
function openForm(onSave: (texts: string[], changed: boolean[]) => Promise<void> = async () => {}) {
  const record = { saveElsewhere: (_text: string) => {} };
  function Form() {
    const [initial, setInitial] = useState("Vi dyrker løg");
    // Until the form has mounted, the handle does nothing. `act` lets the new `initial` reach the
    // field before the next check.
    useEffect(() => {
      record.saveElsewhere = (text) => act(() => setInitial(text));
    });
    const fields = [{ label: "Om gruppen", initial }];
    return <TextForm title="Om" fields={fields} draftKey="om" onSave={onSave} failure="" />;
  }
  // The front page lies beneath the form, so that `router.back()` has somewhere to go.
  renderRouter({ _layout: () => <Stack />, index: () => <Text>forside</Text>, form: Form });
  act(() => router.push("/form"));
  return record;
}

const field = () => screen.getByLabelText("Om gruppen");
const type = (text: string) => fireEvent.changeText(field(), text);

test("a form shows what others save until somebody writes in it, and from then on what was written", () => {
  const record = openForm();
  record.saveElsewhere("Vi dyrker kål");
  expect(field()).toHaveDisplayValue("Vi dyrker kål");
  type("Vi dyrker kål og porrer");
  record.saveElsewhere("Vi dyrker intet");
  expect(field()).toHaveDisplayValue("Vi dyrker kål og porrer");
});

test("what was written stands there at the next start, unless it was given up", () => {
  openForm();
  type("Vi dyrker ærter");
  screen.unmount();
  openForm();
  expect(field()).toHaveDisplayValue("Vi dyrker ærter");

  act(() => router.back());
  // Going back with unsaved text raises the alert. The third argument of its latest call holds the
  // buttons, and pressing this one gives the draft up.
  const buttons = jest.mocked(showAlert).mock.calls.at(-1)?.[2];
  act(() => buttons?.find(({ text }) => text === "Kassér")?.onPress?.());
  act(() => router.push("/form"));
  expect(field()).toHaveDisplayValue("Vi dyrker løg");
});

test("a form that is being saved takes no more text, which would be gone with it", async () => {
  let end = () => {};
  openForm(() => new Promise<void>((_, reject) => (end = reject)));
  type("Vi dyrker bønner");
  fireEvent.press(screen.getByRole("button", { name: "Gem" }));
  type("Vi dyrker bønner og mynte");
  expect(field()).toHaveDisplayValue("Vi dyrker bønner");
  // `end` rejects: a save that succeeded would close the page, and no field would be left to type
  // in.
  await act(async () => end());
  type("Vi dyrker mynte");
  expect(field()).toHaveDisplayValue("Vi dyrker mynte");
});

test("what was sent without an answer counts as changed, also once the old text stands there again", async () => {
  const onSave = jest.fn(async (_texts: string[], _changed: boolean[]) => {});
  onSave.mockRejectedValueOnce(new ApiError(0, "offline"));
  openForm(onSave);
  const save = () => act(async () => void fireEvent.press(screen.getByRole("button", { name: "Gem" })));
  type("AFLYST");
  await save();
  type("Vi dyrker løg");
  await save();
  // The second text is the one the form opened with, yet its flag is true: status 0 leaves open
  // whether "AFLYST" reached the server.
  expect(onSave.mock.calls).toEqual([
    [["AFLYST"], [true]],
    [["Vi dyrker løg"], [true]],
  ]);
});
