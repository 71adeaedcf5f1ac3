/*
 * Tests what the composer is turned to, for answers and edits in conversation 12. The hook is
 * driven through a small helper, while texts are changed directly in the stores behind messageIn
 * and editOf, as those outlive a single mount. Each test therefore starts from a wiped cache with
 * an owner set.
 */
import { act, renderHook } from "@testing-library/react-native";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything, forgetRecords } from "@/session/cache/wipe";
import { editOf, messageIn } from "../messageIn";
import type { Message } from "../records";
import { testMessage, testMessages } from "../testing/testMessages";
import { type MessageTarget, useMessageTarget } from "./useMessageTarget";

jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

beforeEach(() => {
  forgetEverything();
  setOwner(1);
});

/**
 * Mounts the hook anew on each call, so calling it twice in a test stands for leaving the
 * conversation and coming back. The target is read through a function because the result changes
 * with every render.
 */
function open(messages: readonly Message[]) {
  const { result } = renderHook(() => useMessageTarget(12, messages));
  return {
    target: () => result.current.target,
    turnTo: (target: MessageTarget | null) => act(() => result.current.setTarget(target)),
  };
}

test("a new text of a message stands there again after an answer to another; one that was only looked at doesn't", () => {
  const [own, other] = [testMessage(1, { bodyMarkdown: "Hej" }), testMessage(2, {})];
  const { target, turnTo } = open([own, other]);
  const text = () => {
    const shown = target();
    return shown?.kind === "edit" ? shown.edit.state.get().field.content.text : null;
  };

  // The changed text is kept with the message, not with the hook: turning to an answer drops the
  // edit from view, and turning back finds "Hej igen".
  turnTo({ kind: "edit", message: own });
  editOf(own).change({ text: "Hej igen" });
  turnTo({ kind: "reply", message: other });
  expect(target()).toEqual({ kind: "reply", message: other });
  turnTo({ kind: "edit", message: own });
  expect(text()).toBe("Hej igen");

  // Back at the source's own text, the edit holds no change. That is why the newer source is shown
  // when the message is opened again below.
  editOf(own).change({ text: "Hej" });
  // Null while editing ends only the edit, so the answer to the other message comes back into
  // view.
  turnTo(null);
  expect(target()).toEqual({ kind: "reply", message: other });
  turnTo({ kind: "edit", message: { ...own, bodyMarkdown: "Rettet på en anden telefon" } });
  expect(text()).toBe("Rettet på en anden telefon");
});

test("whom a message mentions is named while it is edited", () => {
  const bodyHtml = `<p>Det er <a class="mention" data-user-id="2">@Bo Holm</a>s have</p>`;
  const { turnTo } = open([]);
  const own = testMessage(1, { bodyMarkdown: "Det er @[2]s have", bodyHtml });
  turnTo({ kind: "edit", message: own });
  expect(editOf(own).state.get().field.content.text).toBe("Det er @Bo Holms have");
});

test("who returns to an answer answers the same message, unless that was deleted", () => {
  // Not every server says of a message that it wasn't imported.
  const answered = testMessage(3, { bodyMarkdown: "Hvem kommer?", importedAuthorName: undefined });
  open([answered]).turnTo({ kind: "reply", message: answered });
  messageIn(12).change({ text: "Mig" });
  // What is written, and the answer it belongs to, has to survive the records being forgotten.
  forgetRecords();
  setOwner(1);
  expect(open(testMessages(41, 80)).target()).toMatchObject({
    message: { id: 3, bodyMarkdown: "Hvem kommer?" },
  });
  // Message 2 is older than 3, so that stretch has been read; as 3 isn't in it, it counts as
  // deleted.
  expect(open([testMessage(2), testMessage(4)]).target()).toBeNull();
});
