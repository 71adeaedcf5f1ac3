/*
 * Checks that a list of invitations stays with the draft it was typed in when two new events are
 * open at once.
 */
import { act, renderHook } from "@testing-library/react-native";
import { setOwner } from "@/session/cache/ownedFiles";
import { useEventForm } from "./useEventForm";

/** The form of a new event, opened in a tab. */
function openForm() {
  // Every form opened here has the same draft key, as no default group is given. A getter is
  // returned because `result.current` is replaced at each drawing.
  const { result } = renderHook(() => useEventForm({}, [], { onGone: () => {} }));
  return () => result.current;
}

test.each(["sent", "left open"])(
  "two events are begun, and one is %s: its list never joins the other",
  (end) => {
    // The lengths, 4 and 9, give each case a different owner.
    setOwner(end.length);
    const [fest, market] = [openForm(), openForm()];
    act(() => market().change({ title: "Loppemarked" }));
    act(() => fest().change({ title: "Fest", inviteOnly: true, inviteEmails: "bo@x.example" }));
    expect(openForm()().form).toMatchObject({ title: "Fest", inviteEmails: "bo@x.example" });
    if (end === "sent") act(() => fest().dropDraft());
    else act(() => market().change({ title: "Stort loppemarked" }));
    expect(openForm()().form).toMatchObject({ title: market().form.title, inviteEmails: "" });
  },
);
