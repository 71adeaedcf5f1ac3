/*
 * Tests that the text field switches between a conversation's draft and a message being edited
 * without either overwriting the other.
 */
import { act, renderHook } from "@testing-library/react-native";
import { getDraft } from "@/session/drafts";
import type { Message } from "../records";
import { testMessage } from "../testing/testMessages";
import { useMessageText } from "./useMessageText";

test("an edit starts from the message's source and leaves the draft as it was", () => {
  const message = { ...testMessage(3), bodyMarkdown: "Se **her**", bodyHtml: "<p>Se <b>her</b></p>" };
  const { result, rerender } = renderHook(
    (editing: Message | null) => useMessageText("message:12", editing),
    {
      initialProps: null as Message | null,
    },
  );
  // Typed while nothing is edited, so it goes into the draft as well as the field.
  act(() => result.current.change("Halvt skrevet"));
  rerender(message);
  expect(result.current.text).toBe("Se **her**");
  act(() => result.current.change("Se **der**"));
  // A poll brings the message anew.
  rerender({ ...message });
  expect(result.current.text).toBe("Se **der**");
  expect(getDraft("message:12")?.text).toBe("Halvt skrevet");
  rerender(null);
  expect(result.current.text).toBe("Halvt skrevet");
  // Emptying the field removes the draft instead of storing an empty one.
  act(() => result.current.change(""));
  expect(getDraft("message:12")).toBeNull();
});
