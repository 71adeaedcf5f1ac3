import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createRef, useState, type ComponentProps } from "react";
import { newDraft } from "../attachments/draftAttachment";
import { Composer, type ComposerHandle } from "./Composer";

const input = () => screen.getByLabelText("Skriv en besked");
const shown = (): unknown => input().props.value;
const sendButton = (name = "Send") => screen.getByRole("button", { name });
const write = (text: string) => fireEvent.changeText(input(), text);

const words = { placeholder: "Besked", field: "Skriv en besked", send: "Send" };

/** Keeps the text, as every host does. */
function Host(
  props: Omit<ComponentProps<typeof Composer>, "text" | "onChangeText" | "words" | "bottomInset">,
) {
  const [text, setText] = useState("");
  return <Composer {...props} bottomInset={0} words={words} text={text} onChangeText={setText} />;
}

const picture = newDraft(
  { uri: "file:///a.jpg", name: "a.jpg", type: "image/jpeg" },
  { isImage: true, isVideo: false, duration: null },
);

test("what waits to be sent stays until its host clears it, and an edit leaves its files alone", () => {
  const onSend = jest.fn();
  const files = [{ ...picture, uploadId: 7 }];
  const composer = (edits: boolean) => <Host edits={edits} seedDrafts={files} onSend={onSend} />;
  render(composer(true));
  write("Se **der**");
  fireEvent.press(sendButton());
  expect(onSend).toHaveBeenCalledWith("Se **der**", [], []);
  screen.rerender(composer(false));
  fireEvent.press(sendButton());
  expect(onSend).toHaveBeenLastCalledWith("Se **der**", [7], files);
  expect(shown()).toBe("Se **der**");
});

test("one unfinished attachment holds the text back; a host that sends slowly clears it later", async () => {
  const onSend = jest.fn();
  const handle = createRef<ComposerHandle>();
  let finish: (id: number) => void = () => {};
  render(
    <Host
      ref={handle}
      seedDrafts={[{ ...picture, failed: true }]}
      onUpload={() => new Promise((resolve) => (finish = resolve))}
      onSend={onSend}
    />,
  );
  write("\uFFFC Hej ");
  fireEvent.press(sendButton());
  fireEvent.press(screen.getByRole("button", { name: "a.jpg. Kunne ikke uploades" }));
  fireEvent.press(sendButton());
  expect(onSend).not.toHaveBeenCalled();

  await act(async () => finish(40));
  fireEvent.press(sendButton());
  expect(onSend).toHaveBeenCalledWith("Hej", [40], [expect.objectContaining({ name: "a.jpg" })]);
  expect(handle.current?.drafts).toHaveLength(1);
  act(() => handle.current?.clear());
  expect(handle.current?.drafts).toHaveLength(0);
});
