import { useRef, useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { newIdempotencyKey } from "@/session/api/transport";
import { getDraft, setDraft } from "@/session/drafts";

/** The text of a post in an event's discussion, which stays on the phone until the server has it. */
export function useEventPostText(eventId: number, onSent: () => void) {
  const api = useApi();
  const draftKey = `discussion:${eventId}`;
  const [text, setText] = useState(() => getDraft(draftKey)?.text ?? "");
  const [state, setState] = useState<"rest" | "sending" | "failed">("rest");
  /** A request without an answer may have arrived: the same text is sent again under the same key. */
  const unsure = useRef<{ body: string; key: string }>(null);

  const change = (changed: string) => {
    setText(changed);
    setDraft(draftKey, changed, []);
  };
  const send = async () => {
    const body = text.trim();
    if (body === "" || state === "sending") return;
    setState("sending");
    const key = unsure.current?.body === body ? unsure.current.key : newIdempotencyKey();
    unsure.current = { body, key };
    const sent = await api.createEventPost(eventId, { bodyMarkdown: body }, key).then(
      () => true,
      () => false,
    );
    setState(sent ? "rest" : "failed");
    if (!sent) return;
    unsure.current = null;
    change("");
    onSent();
  };
  return { text, change, state, send };
}
