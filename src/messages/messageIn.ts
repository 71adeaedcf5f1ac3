import { toMarkdown } from "@/compose/text/mentions";
import { writtenText } from "@/compose/composer/writtenText";
import type { Edit } from "@/compose/writing/Edit";
import { editsOf } from "@/compose/writing/editsOf";
import { writingsOf } from "@/compose/writing/writingsOf";
import type { Writing, WritingKind } from "@/compose/writing/Writing";
import { isNumber, isOn, isText, orNull, recordOf } from "@/ui/forms/draftValues";
import { textToEdit } from "./conversation/textToEdit";
import type { Message } from "./records";
import { isPerson, orNone } from "./isPerson";
import type { AnsweredMessage } from "./viewRecords";

interface MessageParts {
  /** The message that it answers. Who returns later may have only newer ones on the phone. */
  replyTo: AnsweredMessage | null;
}

export type MessageWriting = Writing<MessageParts>;

const MESSAGE: WritingKind<MessageParts> = {
  empty: { replyTo: null },
  tests: {
    replyTo: orNull(
      recordOf<AnsweredMessage>({
        id: isNumber,
        isMine: isOn,
        author: orNone(isPerson),
        importedAuthorName: orNone(isText),
        bodyMarkdown: orNone(isText),
        bodyHtml: orNone(isText),
      }),
    ),
  },
};

const writings = writingsOf(MESSAGE);

/** The message that is being written in a conversation. */
export const messageIn = (conversation: number): MessageWriting => writings(`message:${conversation}`);

/** The new text of a message that was sent. */
export type MessageEdit = Edit<object, { bodyMarkdown: string }>;

export const { begin: editOf } = editsOf<Message, object, { bodyMarkdown: string }>({
  fill: (message) => ({ content: textToEdit(message), files: [] }),
  say: ({ content }) => ({ bodyMarkdown: toMarkdown(writtenText(content.text), content.mentions) }),
  key: ({ id }) => `message:edit:${id}`,
});
