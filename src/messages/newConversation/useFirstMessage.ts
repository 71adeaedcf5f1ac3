import { useState } from "react";
import { useNavigation, useRouter } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import { sendFirstMessage } from "@/session/firstMessage";
import { conversationsChanged } from "../writes";

interface FirstMessage {
  people: readonly number[];
  /** What a new conversation is called; null leaves it to the names of its people. */
  name: string | null;
  onSent: () => void;
  onFailed: () => void;
}

/** Sends the first message and opens the conversation that it is in. */
export function useFirstMessage({ people, name, onSent, onFailed }: FirstMessage) {
  const api = useApi();
  const router = useRouter();
  const navigation = useNavigation();
  const [sending, setSending] = useState(false);

  const send = (text: string) => {
    if (people.length === 0 || sending) return;
    setSending(true);
    sendFirstMessage(api, { people, text, name }).then(
      (id) => {
        conversationsChanged();
        onSent();
        // The user may have gone elsewhere meanwhile.
        if (navigation.isFocused()) router.replace(`/beskeder/${id}?fokus=1`);
      },
      () => {
        setSending(false);
        onFailed();
      },
    );
  };
  return { sending, send };
}
