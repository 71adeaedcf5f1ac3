import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";

/** The text of a post in an event's discussion. */
export function useEventPostText(eventId: number, onSent: () => void) {
  const api = useApi();
  const [text, setText] = useState("");
  const [state, setState] = useState<"rest" | "sending" | "failed">("rest");
  const [sendOnce] = useState(() => createSendOnce<unknown>());

  const send = async () => {
    const body = text.trim();
    if (body === "" || state === "sending") return;
    setState("sending");
    const sent = await sendOnce(body, {
      send: (_, key) => api.createEventPost(eventId, { bodyMarkdown: body }, key),
    }).then(
      () => true,
      () => false,
    );
    setState(sent ? "rest" : "failed");
    if (!sent) return;
    setText("");
    onSent();
  };
  return { text, change: setText, state, send };
}
