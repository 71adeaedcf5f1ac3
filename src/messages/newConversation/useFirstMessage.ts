import { useState } from "react";
import { useNavigation, useRouter } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { conversationsChanged } from "../writes";
import type { Api } from "@/session/api/createApi";

interface FirstMessage {
  people: readonly number[];
  /** The conversation that these people have already. */
  existing: number | null;
  /** What a new conversation is called; null leaves it to the names of its people. */
  name: string | null;
  onSent: () => void;
  onFailed: () => void;
}

/** Sends the first message and opens the conversation that it is in. */
export function useFirstMessage({ people, existing, name, onSent, onFailed }: FirstMessage) {
  const api = useApi();
  const router = useRouter();
  const navigation = useNavigation();
  // The same text to the same people is the same message, however often it has to be sent.
  const [sendOnce] = useState(() => createSendOnce<number>());
  const [sending, setSending] = useState(false);

  /** By people, the text with which a conversation may have begun although no answer came. */
  const [begun] = useState(() => new Map<string, string>());

  const deliver = async (text: string, key: string): Promise<number> => {
    const whom = JSON.stringify(people);
    // The same text goes out again just as it did then; another one belongs into the conversation that may be there.
    const isOther = (begun.get(whom) ?? text) !== text;
    const known = existing ?? (isOther ? await findConversation(api, people) : null);
    if (known !== null) {
      await api.send(known, text, null, [], key);
      return known;
    }
    begun.set(whom, text);
    const { data } = await api.createConversation([...people], text, key);
    // Without a name it is still the conversation that the user wanted.
    if (name !== null) await api.rename(data.id, name).catch(() => {});
    return data.id;
  };
  const send = (text: string) => {
    if (people.length === 0 || sending) return;
    setSending(true);
    sendOnce([people, text], (key) => deliver(text, key)).then(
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

async function findConversation(
  api: Pick<Api, "conversationsWith" | "messaging">,
  [first = 0, ...others]: readonly number[],
): Promise<number | null> {
  const { data } = await (others.length > 0
    ? api.conversationsWith([first, ...others])
    : api.messaging(first));
  return data.conversationId;
}
