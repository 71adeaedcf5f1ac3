/*
 * Takes a composer with written text and one failed attachment through retry and upload, and
 * checks that sending is possible only after the upload has finished.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { newDraft } from "../attachments/draftAttachment";
import { UploadList } from "../attachments/UploadList";
import { Composer } from "./Composer";

const sendButton = () => screen.getByRole("button", { name: "Send" });
const words = { placeholder: "Besked", field: "Skriv en besked", send: "Send" };

const picture = newDraft(
  { uri: "file:///a.jpg", name: "a.jpg", type: "image/jpeg" },
  { isImage: true, isVideo: false, duration: null },
);

test("one unfinished attachment holds the text back", async () => {
  const onSend = jest.fn();
  // Replaced by the resolver of the upload's promise once the retry starts it, so the test decides
  // when the upload ends.
  let finish: (id: number) => void = () => {};
  const files = new UploadList({ send: () => new Promise((resolve) => (finish = resolve)) }, [
    { ...picture, failed: true },
  ]);
  // The composer doesn't keep its text, so a host has to hold it for the typing to have an effect.
  function Host() {
    const [text, setText] = useState("");
    return (
      <Composer
        bottomInset={0}
        words={words}
        text={text}
        onChangeText={setText}
        files={files}
        onSend={onSend}
      />
    );
  }
  render(<Host />);
  fireEvent.changeText(screen.getByLabelText("Skriv en besked"), "\uFFFC Hej ");
  fireEvent.press(sendButton());
  // Pressing the failed tile starts the upload again. It is then under way, which holds the next
  // press of Send back as the failure did.
  fireEvent.press(screen.getByRole("button", { name: "a.jpg. Kunne ikke uploades" }));
  fireEvent.press(sendButton());
  expect(onSend).not.toHaveBeenCalled();

  // Inside act, so that the finished upload has reached the screen before Send is pressed again.
  await act(async () => finish(40));
  fireEvent.press(sendButton());
  expect(onSend).toHaveBeenCalledTimes(1);
});
