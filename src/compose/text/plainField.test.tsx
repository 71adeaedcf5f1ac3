/*
 * Drives the field through a small host that keeps the value in state, and checks the markdown
 * that would be stored. The caret setter and the member lookup are mocked: suggestions come from a
 * fixed list, and caret moves can be read from the mock. Edits go in as events of the input or
 * presses of buttons, and come out as the text of the element `stored` reads.
 */
import { fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { QueryClientProvider } from "@tanstack/react-query";
import { useState } from "react";
import { AccessibilityInfo } from "react-native";
import { selectText } from "@/platform/fields/textSelection";
import { queryClient } from "@/session/cache/queryClient";
import { Text } from "@/ui/Text";
import { Button } from "@/ui/controls/Button";
import { toMarkdown } from "./mentions";
import type { RichFieldValue } from "./richField";
import { useRichField } from "./useRichField";

// This runs as on a phone without the view for formatted text.

jest.mock("@/platform/fields/textSelection");
// The place in the list is the id, so Rune Sand has 0: an id of zero mustn't pass for a missing
// one.
jest.mock("@/session/api/ApiContext", () => {
  const names = ["Rune Sand", null, "Rune Holm", "Ruth", "Rurik", "Rudi"];
  const data = names.map((name, id) => ({ user: { id, name, avatar: {}, isBot: false } }));
  return { useApi: () => ({ membersToMention: async () => ({ data }) }) };
});

function Field({ text }: { text: string }) {
  const [value, setValue] = useState<RichFieldValue>({ text, mentions: [] });
  const { input, suggestions, tools, insert, startMention } = useRichField({
    value,
    onChange: setValue,
    label: "Opslag",
    groupId: 71,
    size: 16,
    lineHeight: 22,
    minHeight: 60,
  });
  return (
    <>
      {input}
      {suggestions}
      {tools}
      <Button label="Emoji" onPress={() => insert("🌻")} />
      <Button label="Nævn" onPress={startMention} />
      <Text testID="stored">{toMarkdown(value.text, value.mentions)}</Text>
    </>
  );
}

const input = () => screen.getByLabelText("Opslag");
const stored = () => screen.getByTestId("stored").props.children;
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

/** As a phone reports it: first the text, then the caret. */
function type(text: string, caret = text.length) {
  fireEvent.changeText(input(), text);
  fireEvent(input(), "selectionChange", { nativeEvent: { selection: { start: caret, end: caret } } });
}

function show(text: string) {
  render(
    <QueryClientProvider client={queryClient}>
      <Field text={text} />
    </QueryClientProvider>,
  );
}

test("a mention is suggested, picked and shortened", async () => {
  const announced = jest.spyOn(AccessibilityInfo, "announceForAccessibility");
  show("");
  type("Hej @ru");
  await screen.findByRole("button", { name: "Nævn Rune Sand" });
  // The dot leaves out the host's own "Nævn" button. Five of six members are offered, as one has
  // no name.
  expect(screen.getAllByRole("button", { name: /^Nævn ./ })).toHaveLength(5);
  press("Nævn Rune Sand");
  expect(stored()).toBe("Hej @[0] ");

  // The space behind the mention goes first. The next deletion then reaches into the name, and
  // takes off "Sand" whole.
  type("Hej @Rune Sand");
  type("Hej @Rune San");
  expect(stored()).toBe("Hej @[0|Rune]");
  expect(announced).toHaveBeenCalledWith("Omtale forkortet til Rune");
  type("Hej @Run");
  expect(stored()).toBe("Hej @Run");
});

test("lists go on, and the tools and the host write where the caret is", async () => {
  show("- a");
  fireEvent.changeText(input(), "- a\n");
  expect(stored()).toBe("- a\n- ");
  // The caret moves with each piece: from 6 to 8 to 10, as this emoji counts as two.
  press("Emoji");
  press("Emoji");
  expect(stored()).toBe("- a\n- 🌻🌻");
  press("Nævn");
  expect(stored()).toBe("- a\n- 🌻🌻 @");
  press("Overskrift");
  expect(stored()).toBe("- a\n## 🌻🌻 @");
  // The host has taken text away behind the field's back.
  type("- a", 99);
  // The caret of 99 is cut to 3, the length of "- a". Bold puts four stars there and the caret
  // between them, at 5.
  press("Fed");
  expect(stored()).toBe("- a****");
  // The field's own caret follows once it has the new text.
  await waitFor(() => expect(selectText).toHaveBeenLastCalledWith(expect.anything(), 5, 5));
});
