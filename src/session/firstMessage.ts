import type { Api } from "./api/createApi";
import { keptSend } from "./api/keptSend";
import { createSendOnce } from "./api/sendOnce";

type MessageApi = Pick<
  Api,
  "messaging" | "conversationsWith" | "send" | "createConversation" | "rename" | "edit"
>;

interface FirstMessage {
  people: readonly number[];
  text: string;
  /** What a new conversation is called; null leaves it to the names of its people. */
  name?: string | null;
}

interface Sent {
  conversation: number;
  message: number | null;
}

/**
 * Sends a text to some people, into the conversation that they have already, else into a new one, and tells which. After
 * a lost answer, the next text to them takes the place of the one that may have arrived.
 */
export async function sendFirstMessage(
  api: MessageApi,
  { people, text, name }: FirstMessage,
): Promise<number> {
  const whom = Array.from(people).sort((a, b) => a - b);
  const sendOnce = createSendOnce<{ text: string; to: number | null }, Sent>(
    keptSend(`message:to:${whom.join()}`),
  );
  const to = await conversationOf(api, whom);
  const { conversation } = await sendOnce(
    { text, to },
    {
      async send(content, key) {
        if (content.to !== null) {
          const { data } = await api.send(content.to, content.text, null, [], key);
          return { conversation: content.to, message: data.id };
        }
        const { data } = await api.createConversation([...people], content.text, key);
        // Without a name it is still the conversation that the user wanted.
        if (name) await api.rename(data.id, name).catch(() => {});
        return { conversation: data.id, message: data.lastMessage?.id ?? null };
      },
      async change(sent, wanted, before) {
        if (wanted.text === before.text) return sent;
        if (sent.message === null) await api.send(sent.conversation, wanted.text);
        else await api.edit(sent.message, wanted.text);
        return sent;
      },
    },
  );
  return conversation;
}

async function conversationOf(api: MessageApi, people: readonly number[]): Promise<number | null> {
  const [first = 0, ...others] = people;
  const { data } = await (others.length > 0 ? api.conversationsWith([...people]) : api.messaging(first));
  return data.conversationId;
}
