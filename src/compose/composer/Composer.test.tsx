import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { testMessage } from "@/messages/testing/testMessages";
import { getDraft, setDraft } from "@/session/drafts";
import { newDraft } from "../attachments/draftAttachment";
import { Composer, type ComposerHandle } from "./Composer";

const KEY = "message:12";
const input = () => screen.getByLabelText("Skriv en besked");
const shown = (): unknown => input().props.value;
const sendButton = (name = "Send") => screen.getByRole("button", { name });
const write = (text: string) => fireEvent.changeText(input(), text);

beforeEach(() => setDraft(KEY, "", []));

const picture = newDraft(
  { uri: "file:///a.jpg", name: "a.jpg", type: "image/jpeg" },
  { isImage: true, isVideo: false, duration: null },
);

test("an edit starts from the message's source and leaves the draft and its files as they were", () => {
  const onSend = jest.fn();
  const files = [{ ...picture, uploadId: 7 }];
  const composer = (editing: typeof message | null) => (
    <Composer bottomInset={0} draftKey={KEY} editing={editing} seedDrafts={files} onSend={onSend} />
  );
  const message = { ...testMessage(3), bodyMarkdown: "Se **her**", bodyHtml: "<p>Se <b>her</b></p>" };
  render(composer(null));
  write("Halvt skrevet");
  screen.rerender(composer(message));
  expect(shown()).toBe("Se **her**");
  write("Se **der**");
  // A poll brings the message anew.
  screen.rerender(composer({ ...message }));
  expect(shown()).toBe("Se **der**");
  expect(getDraft(KEY)?.text).toBe("Halvt skrevet");

  fireEvent.press(sendButton("Gem"));
  expect(onSend).toHaveBeenCalledWith("Se **der**", [], []);
  screen.rerender(composer(null));
  expect(shown()).toBe("Halvt skrevet");
  fireEvent.press(sendButton());
  expect(onSend).toHaveBeenLastCalledWith("Halvt skrevet", [7], files);
  expect(getDraft(KEY)).toBeNull();
});

test("one unfinished attachment holds the text back; a host that sends slowly clears it later", async () => {
  const onSend = jest.fn();
  const handle = createRef<ComposerHandle>();
  let finish: (id: number) => void = () => {};
  render(
    <Composer
      ref={handle}
      bottomInset={0}
      holdOnSend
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
  expect(shown()).toBe("");
});
