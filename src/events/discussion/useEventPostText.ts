import { useRef, useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { createSendKeys } from "@/session/api/sendKeys";
import { getDraft, setDraft } from "@/session/drafts";

/** The text of a post in an event's discussion, which stays on the phone until the server has it. */
export function useEventPostText(eventId: number, onSent: () => void) {
  const api = useApi();
  const draftKey = `discussion:${eventId}`;
  const [text, setText] = useState(() => getDraft(draftKey)?.text ?? "");
  const [state, setState] = useState<"rest" | "sending" | "failed">("rest");
  const keyOf = useRef(createSendKeys());

  const change = (changed: string) => {
    setText(changed);
    setDraft(draftKey, changed, []);
  };
  const send = async () => {
    const body = text.trim();
    if (body === "" || state === "sending") return;
    setState("sending");
    const sent = await api.createEventPost(eventId, { bodyMarkdown: body }, keyOf.current(body)).then(
      () => true,
      () => false,
    );
    setState(sent ? "rest" : "failed");
    if (!sent) return;
    // The same words written once more are another post.
    keyOf.current = createSendKeys();
    change("");
    onSent();
  };
  return { text, change, state, send };
}
