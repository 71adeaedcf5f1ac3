import { act, renderHook } from "@testing-library/react-native";
import { testMessage } from "../testing/testMessages";
import { useMessageTarget } from "./useMessageTarget";

test("the new text of a message stands there again after an answer to another, and not once it is done with", () => {
  const [own, other] = [testMessage(1, { bodyMarkdown: "Hej" }), testMessage(2, {})];
  const { result } = renderHook(() => useMessageTarget(12, [own, other]));
  const turnTo = (...target: Parameters<typeof result.current.setTarget>) =>
    act(() => result.current.setTarget(...target));
  const text = () => result.current.edit?.state.get().content.text;

  turnTo({ kind: "edit", message: own });
  result.current.edit?.change({ text: "Hej igen" });
  turnTo({ kind: "reply", message: other });
  expect(text()).toBeUndefined();
  turnTo({ kind: "edit", message: own });
  expect(text()).toBe("Hej igen");
  // It is sent.
  result.current.edit?.take();
  turnTo(null);
  expect(result.current.target).toEqual({ kind: "reply", message: other });
  turnTo({ kind: "edit", message: own });
  expect(text()).toBe("Hej");
});
