/*
 * Renders `useFormDraft` twice on one key, as two tabs of the same process would, and checks what
 * dropping one form does to the other. The outcome turns on what the other one holds: text that
 * the ended form also had ends it through `onGone`, while text of its own keeps it open and stays
 * as the draft.
 */
import { act, renderHook } from "@testing-library/react-native";
import { setOwner } from "@/session/cache/ownedFiles";
import { getDraft } from "@/session/drafts";
import { useFormDraft } from "./useFormDraft";

const KEY = "event:new:71";

/** The same form, opened in a tab, in which `writes` something. */
function openForm() {
  const onGone = jest.fn();
  const { result } = renderHook(() => useFormDraft(KEY, { onGone }));
  const write = (title: string) => act(() => result.current.keep(JSON.stringify({ title })));
  return { onGone, write, form: result.current };
}

const kept = () => getDraft(KEY)?.text ?? null;
const says = (title: string) => JSON.stringify({ title });

// The callback runs only once the module has been evaluated, so it can use `owner`, which is
// declared below it.
beforeEach(() => setOwner((owner += 1)));
let owner = 0;

test("a form that is done with in one tab goes from the others, whichever of them it was", () => {
  for (const done of ["first", "second"] as const) {
    const first = openForm();
    first.write("Fest");
    const second = openForm();
    expect(second.form.restored).toEqual({ title: "Fest" });
    const [ended, other] = done === "first" ? [first, second] : [second, first];
    ended.write("Havnefest");
    act(() => ended.form.drop());
    // The ended form cleared its own text before telling the others, so it doesn't hear itself.
    // The other still holds "Fest", with which the second form began.
    expect([ended, other].map(({ onGone }) => onGone.mock.calls.length)).toEqual([0, 1]);
    // A field may still report a change while its screen goes.
    other.write("Fest");
    expect(kept()).toBeNull();
  }
});

test.each(["before", "after"])(
  "what was written in another tab %s the last letter of the one that is sent stays, there and as a draft",
  (when) => {
    const first = openForm();
    first.write("Fest");
    const second = openForm();
    if (when === "after") first.write("Havnefest");
    second.write("Loppemarked");
    // Here the first form's "Havnefest" is the stored draft when it is dropped, so "Loppemarked"
    // has to be written back.
    if (when === "before") first.write("Havnefest");
    act(() => first.form.drop());
    expect(second.onGone).not.toHaveBeenCalled();
    expect(kept()).toBe(says("Loppemarked"));
  },
);
