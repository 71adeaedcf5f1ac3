/*
 * Joins the store of a first message to the calls that send it and look for it. Both get their
 * message from messageOf and share the piece's memory, so what is looked for has the same form as
 * what was sent. When a send succeeds, conversationsChanged runs before onArrived gets the
 * conversation and its people.
 */
import { writtenText } from "@/compose/composer/writtenText";
import { useSendWriting } from "@/compose/writing/useSendWriting";
import { useSettled } from "@/compose/writing/useSettled";
import { useApi } from "@/session/api/ApiContext";
import { hasArrived } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { dmMessages } from "../dmMessages";
import { type FirstMessage, seekFirstMessage, sendFirstMessage } from "../sendFirstMessage";
import { conversationsChanged } from "../writes";
import type { FirstMessagePiece, FirstMessageWriting } from "./firstMessageTo";

export interface Arrived {
  conversation: number;
  /**
   * Taken from the piece that was sent, since the field may be for other people by the time the
   * answer comes.
   */
  people: FirstMessagePiece["content"]["people"];
}

/**
 * Sends a first message. What was sent without an answer is looked for first, and again whenever `read` changes:
 * `hasLooked` tells whether that is done.
 */
export function useFirstMessage(
  writing: FirstMessageWriting,
  onArrived: (arrived: Arrived) => void,
  read?: unknown,
) {
  const api = useApi();
  const t = useT(dmMessages);
  const { openPath } = useShell();
  const sendWriting = useSendWriting();
  const hasLooked = useSettled(
    writing,
    ({ content, memory }) =>
      hasArrived(messageOf(content), { seek: (...sent) => seekFirstMessage(api, ...sent) }, memory),
    read,
  );
  const open = (conversation: number) => openPath(`/beskeder/${conversation}`);
  const arrived = (answer: Arrived) => {
    conversationsChanged();
    onArrived(answer);
  };
  return {
    hasLooked,
    /** What stands in the field, or one that has failed. */
    send: (again?: FirstMessagePiece) =>
      sendWriting(
        writing,
        async ({ content, memory }): Promise<Arrived> => ({
          conversation: await sendFirstMessage(api, messageOf(content), memory, open),
          people: content.people,
        }),
        t.messageNotSent,
        arrived,
        again,
      ),
  };
}

function messageOf({ people, text, name }: FirstMessagePiece["content"]): FirstMessage {
  // Spreading false adds nothing, so a null name leaves the key out: users 7 and 8 without a name
  // give just people [7, 8] and the text. An empty name would still be passed on.
  return { people: people.map(({ id }) => id), text: writtenText(text), ...(name !== null && { name }) };
}
