import type { Api } from "@/session/api/createApi";
import { type Making, seekArrived, type SendMemory, sendOnce } from "@/session/api/sendOnce";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
import { conversationKey } from "./keys";
import type { Message } from "./records";
import { outbox } from "./sync/Outbox";
import { wholeConversations } from "./withDefaults";

type MessageApi = Pick<
  Api,
  "messaging" | "conversationsWith" | "messages" | "send" | "createConversation" | "conversation" | "rename"
>;

/** A text for some people. */
export interface FirstMessage {
  people: readonly number[];
  text: string;
  /** What their conversation is called when this begins it; without one, its people name it. */
  name?: string;
}

const MOST_READ = 100;

/** While one is on its way, the next would begin a second conversation. */
const chain = new WriteChain();

/**
 * Sends a text to some people, into the conversation that they have already, else into a new one, and tells which.
 */
export function sendFirstMessage(
  api: MessageApi,
  message: FirstMessage,
  memory: SendMemory,
  open?: (conversation: number) => void,
): Promise<number> {
  const isAgain = memory.get() !== null;
  const making: Making<FirstMessage, number> = {
    async send({ people, text, name }, key) {
      const known = await conversationOf(api, people);
      if (known !== null) {
        // If it has begun this conversation itself, the server doesn't know its key there.
        const sent = isAgain ? memory.get() : null;
        const arrived = sent && (await seekArrived(sent, making));
        if (arrived === null) outbox.addSent(known, text, (await api.send(known, text, null, [], key)).data);
        return known;
      }
      const { data } = await api.createConversation([...people], text, key);
      // Without a name it is still the conversation that the user wanted.
      if (name) await api.rename(data.id, name).catch(() => {});
      // Whoever types on finds a field there at once, below what they have sent.
      const [begun] = wholeConversations([{ ...data, name: name ?? data.name }]);
      queryClient.setQueryData(conversationKey(data.id), begun, { updatedAt: 0 });
      if (data.lastMessage) outbox.addSent(data.id, text, data.lastMessage);
      return data.id;
    },
    seek: (sent, since) => seekFirstMessage(api, sent, since),
    open,
  };
  return chain.add(() => sendOnce(message, making, memory)).answer;
}

/**
 * Looks for a text that was sent after `since`, and tells the conversation that it is in. One that it has begun gets its
 * name by now, if the answer was lost before.
 */
export async function seekFirstMessage(
  api: Omit<MessageApi, "send" | "createConversation">,
  { people, text, name }: FirstMessage,
  since: number,
): Promise<number | null> {
  const known = await conversationOf(api, people);
  if (known === null) return null;
  const messages = (await api.messages(known, { limit: MOST_READ })).data ?? [];
  const isIt = ({ isMine, bodyMarkdown, createdAt }: Message) =>
    isMine && bodyMarkdown?.trim() === text.trim() && Date.parse(createdAt) > since;
  if (!messages.some(isIt)) return null;
  const [first] = [...messages].sort((a, b) => a.id - b.id);
  const hasBegunIt = messages.length < MOST_READ && first !== undefined && isIt(first);
  // Somebody who has taken a name away wants none.
  const wasNamed = messages.some(({ actionCode }) => actionCode === "renamed_conversation");
  if (name && hasBegunIt && !wasNamed) await nameUnnamed(api, known, name).catch(() => {});
  return known;
}

async function nameUnnamed(
  api: Pick<MessageApi, "conversation" | "rename">,
  id: number,
  name: string,
): Promise<void> {
  const { data } = await api.conversation(id);
  if (!data.name) await api.rename(id, name);
}

async function conversationOf(
  api: Pick<MessageApi, "messaging" | "conversationsWith">,
  people: readonly number[],
): Promise<number | null> {
  const [first = 0, ...others] = people;
  const { data } = await (others.length > 0 ? api.conversationsWith([...people]) : api.messaging(first));
  return data.conversationId;
}
