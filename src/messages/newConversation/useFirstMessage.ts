import { useState } from "react";
import { useNavigation } from "expo-router";
import { writtenText } from "@/compose/composer/writtenText";
import { useSendWriting, useSettled } from "@/compose/writing/useSendWriting";
import type { Piece, Written } from "@/compose/writing/Writing";
import { useApi } from "@/session/api/ApiContext";
import { hasArrived } from "@/session/api/sendOnce";
import { type FirstMessage, seekFirstMessage, sendFirstMessage } from "@/session/firstMessage";
import type { Person } from "@/session/records";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { dmMessages } from "../dmMessages";
import type { PendingMessage } from "../viewRecords";
import { conversationsChanged } from "../writes";
import { type FirstMessageWriting, moveInto } from "./firstMessageTo";

type WrittenMessage = Written<{ people: readonly Person[] }>;

interface Arrived {
  conversation: number;
  people: readonly Person[];
}

/** Sends the first message and opens the conversation that it is in. */
export function useFirstMessage(writing: FirstMessageWriting) {
  const api = useApi();
  const t = useT(dmMessages);
  const { openPath } = useShell();
  const replaceWith = useReplaceWith();
  const navigation = useNavigation();
  const sendWriting = useSendWriting();
  const [underWay, setUnderWay] = useState<PendingMessage | null>(null);

  useSettled(writing, ({ content, memory }) =>
    hasArrived(messageOf(content), { seek: (...sent) => seekFirstMessage(api, ...sent) }, memory),
  );
  const arrived = ({ conversation, people }: Arrived) => {
    conversationsChanged();
    // What was typed on is for the same people, unless their screen was left.
    if (writing.state.get().field.content.people === people) {
      moveInto(conversation, writing);
      if (writing.isEmpty) writing.drop();
    }
    // Nobody is taken away from what they write to somebody else.
    if (!writing.isEmpty) return;
    const goesOn = navigation.isFocused() && { fokus: "1" };
    replaceWith("[id]", { id: String(conversation), ...goesOn });
  };
  /** `name` is what a new conversation is called; null leaves it to the names of its people. */
  const send = async (name: string | null, again?: Piece<{ people: readonly Person[] }>) => {
    const open = (conversation: number) => openPath(`/beskeder/${conversation}`);
    const deliver = async ({ content, memory }: WrittenMessage): Promise<Arrived> => {
      setUnderWay(onItsWay(writtenText(content.text)));
      const conversation = await sendFirstMessage(api, messageOf(content), memory, { name, open });
      return { conversation, people: content.people };
    };
    await sendWriting(writing, deliver, t.messageNotSent, arrived, again);
    setUnderWay(null);
  };
  return {
    /** The message that is on its way from this screen. */
    underWay,
    send,
  };
}

function messageOf({ people, text }: WrittenMessage["content"]): FirstMessage {
  return { people: people.map(({ id }) => id), text: writtenText(text) };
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
