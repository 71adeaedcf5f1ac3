import type { Api } from "./api/createApi";
import { type Making, type SendMemory, sendOnce } from "./api/sendOnce";
import { WriteChain } from "./cache/WriteChain";

type MessageApi = Pick<
  Api,
  "messaging" | "conversationsWith" | "messages" | "send" | "createConversation" | "rename"
>;

/** A text for some people. */
export interface FirstMessage {
  people: readonly number[];
  text: string;
}

const MOST_READ = 100;

/** While one is on its way, the next would begin a second conversation. */
const chain = new WriteChain();

/**
 * Sends a text to some people, into the conversation that they have already, else into a new one, and tells which.
 * `name` is what a new one is called; null leaves it to the names of its people.
 */
export function sendFirstMessage(
  api: MessageApi,
  message: FirstMessage,
  memory: SendMemory,
  options: { name?: string | null; open?: (conversation: number) => void } = {},
): Promise<number> {
  const making: Making<FirstMessage, number> = {
    async send({ people, text }, key) {
      const known = await conversationOf(api, people);
      if (known !== null) {
        await api.send(known, text, null, [], key);
        return known;
      }
      const { data } = await api.createConversation([...people], text, key);
      // Without a name it is still the conversation that the user wanted.
      if (options.name) await api.rename(data.id, options.name).catch(() => {});
      return data.id;
    },
    seek: (sent, since) => seekFirstMessage(api, sent, since),
    open: options.open,
  };
  return chain.add(() => sendOnce(message, making, memory)).answer;
}

/** Looks for a text that was sent after `since`, and tells the conversation that it is in. */
export async function seekFirstMessage(
  api: Pick<MessageApi, "messaging" | "conversationsWith" | "messages">,
  { people, text }: FirstMessage,
  since: number,
): Promise<number | null> {
  const known = await conversationOf(api, people);
  if (known === null) return null;
  const { data } = await api.messages(known, { limit: MOST_READ });
  const isIt = data?.some(
    ({ isMine, bodyMarkdown, createdAt }) =>
      isMine && bodyMarkdown?.trim() === text.trim() && Date.parse(createdAt) > since,
  );
  return isIt ? known : null;
}

async function conversationOf(
  api: Pick<MessageApi, "messaging" | "conversationsWith">,
  people: readonly number[],
): Promise<number | null> {
  const [first = 0, ...others] = people;
  const { data } = await (others.length > 0 ? api.conversationsWith([...people]) : api.messaging(first));
  return data.conversationId;
}
