import type { Api } from "./api/createApi";
import { keptSend } from "./api/keptSend";
import { createSendOnce } from "./api/sendOnce";
import { WriteChain } from "./cache/WriteChain";
import type { Instant } from "./records";

type MessageApi = Pick<
  Api,
  "messaging" | "conversationsWith" | "messages" | "send" | "createConversation" | "rename" | "edit"
>;

interface FirstMessage {
  people: readonly number[];
  text: string;
  /** What a new conversation is called; null leaves it to the names of its people. */
  name?: string | null;
  /** The key of its draft, or what tells it from others that are sent to the same people. */
  draft: string;
}

interface Sent {
  conversation: number;
  message: number | null;
}

/** While one is on its way, the next would pass for a change of it, or begin a second conversation. */
const chain = new WriteChain();

/**
 * Sends a text to some people, into the conversation that they have already, else into a new one, and tells which. After
 * a lost answer, what has become of the text since takes the place of the one that may have arrived.
 */
export function sendFirstMessage(api: MessageApi, message: FirstMessage): Promise<number> {
  return chain.add(() => send(api, message)).answer;
}

async function send(api: MessageApi, { people, text, name, draft }: FirstMessage): Promise<number> {
  const whom = Array.from(people).sort((a, b) => a - b);
  const sendOnce = createSendOnce<{ whom: number[]; text: string; to: number | null }, Sent>(keptSend(draft));
  const to = await conversationOf(api, whom);
  const { conversation } = await sendOnce(
    { whom, text, to },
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
      async seek(before, since) {
        const { data } = to === null ? { data: null } : await api.messages(to);
        // A conversation that there wasn't has no older ones.
        const isNew = (createdAt: Instant) => before.to === null || Date.parse(createdAt) > since;
        const arrived = data?.find(
          ({ isMine, bodyMarkdown, createdAt }) => isMine && bodyMarkdown === before.text && isNew(createdAt),
        );
        return arrived && to !== null ? { conversation: to, message: arrived.id } : null;
      },
      async change(sent, wanted, before) {
        if (sent.message === null || String(wanted.whom) !== String(before.whom)) return null;
        if (wanted.text !== before.text) await api.edit(sent.message, wanted.text);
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
