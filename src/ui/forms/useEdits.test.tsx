/*
 * Drives the hook without a form around it, with saves that stay open until the test ends them.
 * Edits are measured against the states the server may have, not against the record last read.
 * Typing, sending and rereading are separate steps, so a test can interleave them.
 */
import { act, renderHook } from "@testing-library/react-native";
import { ApiError } from "@/session/api/ApiError";
import { useEdits } from "./useEdits";

const BEFORE = { bio: "Gartner", name: "Maja" };

/** A form of a record, and a save that ends when the test says so. */
function openForm() {
  const { result, rerender } = renderHook(
    ({ from }: { from: typeof BEFORE }) => useEdits({ from, bodyOf: (all) => all }),
    { initialProps: { from: BEFORE } },
  );
  const type = (fields: Partial<typeof BEFORE>) => act(() => result.current.change(fields));
  const save = () => {
    let arrive = () => {};
    act(() => void result.current.send(() => new Promise<void>((resolve) => (arrive = resolve))));
    return () => act(async () => arrive());
  };
  return { form: () => result.current, type, save, read: (from: typeof BEFORE) => rerender({ from }) };
}

test("a text that is taken back while it is being saved is still to be saved, and nothing else", async () => {
  const { form, type, save, read } = openForm();
  type({ bio: "Murer" });
  const arrive = save();
  read({ bio: "Gartner", name: "Maja Marie" });
  type({ bio: "Gartner" });
  await arrive();
  // The save leaves Murer and Maja as the one known state, so only bio differs. The newer name
  // isn't followed while an edit stands.
  expect(form()).toMatchObject({ edits: { bio: "Gartner" }, draft: '{"bio":"Gartner"}' });
});

test("what is saved is no draft any more, and follows the record again", async () => {
  const { form, type, save, read } = openForm();
  type({ bio: "Murer" });
  await save()();
  // The record passed in still says Gartner, but it is the one already followed, so it doesn't
  // replace the saved text.
  expect(form()).toMatchObject({ values: { bio: "Murer" }, changed: false, draft: "" });
  type({ name: "Maja Marie" });
  expect(form().edits).toEqual({ name: "Maja Marie" });
  type({ name: "Maja" });
  // With the name back at Maja nothing is changed, so this new record fills the form.
  read({ bio: "Tømrer", name: "Maja" });
  expect(form().values.bio).toBe("Tømrer");
});

test.each([
  ["no answer", 0, true],
  ["a server without time, which may have taken the try before", 429, true],
  ["a refusal", 422, false],
])("a text that is taken back after %s", async (_, status, changed) => {
  const { form, type } = openForm();
  type({ bio: "Murer" });
  const refuse = () => Promise.reject(new ApiError(status, null));
  await act(() =>
    form()
      .send(refuse)
      .catch(() => {}),
  );
  type({ bio: "Gartner" });
  // Gartner equals the first known state, so all hangs on whether Murer is still known: 0 and 429
  // keep it, 422 takes it out.
  expect(form().changed).toBe(changed);
});
