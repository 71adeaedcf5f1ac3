import { useState } from "react";
import { useNavigation } from "expo-router";
import { writtenText } from "@/compose/composer/writtenText";
import { useSendWriting } from "@/compose/writing/useSendWriting";
import { useApi } from "@/session/api/ApiContext";
import { sendFirstMessage } from "@/session/firstMessage";
import type { Person } from "@/session/records";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { useT } from "@/ui/text/localisation";
import { dmMessages } from "../dmMessages";
import { messageIn } from "../messageIn";
import type { PendingMessage } from "../viewRecords";
import { conversationsChanged } from "../writes";
import type { firstMessageTo } from "./firstMessageTo";

interface UnderWay {
  people: readonly Person[];
  message: PendingMessage;
}

/** Sends the first message and opens the conversation that it is in. */
export function useFirstMessage(writing: ReturnType<typeof firstMessageTo>) {
  const api = useApi();
  const t = useT(dmMessages);
  const replaceWith = useReplaceWith();
  const navigation = useNavigation();
  const sendWriting = useSendWriting();
  const [underWay, setUnderWay] = useState<UnderWay | null>(null);

  const arrived = ({ sent: conversation }: { sent: number }) => {
    conversationsChanged();
    const { people, text } = writing.state.get().content;
    const there = messageIn(conversation);
    if (people.length === 0 && text.trim() !== "" && there.isEmpty) {
      // It was typed on, to the same people.
      there.change({ text });
      writing.drop();
    }
    const goesOn = navigation.isFocused() && { fokus: "1" };
    replaceWith("[id]", { id: String(conversation), ...goesOn });
  };
  /** `name` is what a new conversation is called; null leaves it to the names of its people. */
  const send = async (name: string | null) => {
    const { people, text } = writing.state.get().content;
    setUnderWay({ people, message: onItsWay(writtenText(text)) });
    await sendWriting(
      writing,
      ({ content }) =>
        sendFirstMessage(api, {
          people: content.people.map(({ id }) => id),
          text: writtenText(content.text),
          name,
          draft: String(writing.key),
        }),
      t.messageNotSent,
      arrived,
    );
    setUnderWay(null);
  };
  return {
    /** The message that is on its way from this screen. */
    underWay,
    send,
  };
}

function onItsWay(body: string): PendingMessage {
  const now = new Date().toISOString();
  return {
    tempId: "first",
    body,
    replyTo: null,
    uploadIds: [],
    previews: [],
    createdAt: now,
    firstSentAt: now,
    failed: false,
    after: 0,
  };
}
