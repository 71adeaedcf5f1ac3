import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { getDraft, setDraft } from "@/session/drafts";

/** The text of a post in an event's discussion, which stays on the phone until the server has it. */
export function useEventPostText(eventId: number, onSent: () => void) {
  const api = useApi();
  const draftKey = `discussion:${eventId}`;
  const [text, setText] = useState(() => getDraft(draftKey)?.text ?? "");
  const [state, setState] = useState<"rest" | "sending" | "failed">("rest");
  const [sendOnce] = useState(() => createSendOnce<unknown>());

  const change = (changed: string) => {
    setText(changed);
    setDraft(draftKey, changed, []);
  };
  const send = async () => {
    const body = text.trim();
    if (body === "" || state === "sending") return;
    setState("sending");
    const sent = await sendOnce(body, (key) =>
      api.createEventPost(eventId, { bodyMarkdown: body }, key),
    ).then(
      () => true,
      () => false,
    );
    setState(sent ? "rest" : "failed");
    if (!sent) return;
    change("");
    onSent();
  };
  return { text, change, state, send };
}
