import { toMarkdown } from "@/compose/text/mentions";
import { writtenText } from "@/compose/composer/writtenText";
import type { Edit } from "@/compose/writing/Edit";
import { editsOf } from "@/compose/writing/editsOf";
import { writingsOf } from "@/compose/writing/writingsOf";
import type { Writing, WritingKind } from "@/compose/writing/Writing";
import { saveDrafts } from "@/session/drafts";
import { isNumber, isOn, isText, orNull, recordOf } from "@/ui/forms/draftValues";
import { textToEdit } from "./conversation/textToEdit";
import type { Message } from "./records";
import { isPerson, orNone } from "./isPerson";
import type { AnsweredMessage, PendingMessage } from "./viewRecords";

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

/** Nobody has begun anything there. */
export function isFree({ isEmpty, state }: MessageWriting): boolean {
  return isEmpty && !state.get().field.content.replyTo;
}

/** Puts a message that was refused back into its field, which knows what to do about that. It has to be free. */
export function putBack(field: MessageWriting, { body, replyTo, files }: PendingMessage, refusal: unknown) {
  field.change({ text: body, mentions: [], replyTo });
  field.files.replace(files);
  field.fail(refusal);
  saveDrafts();
}

/** The new text of a message that was sent. */
export type MessageEdit = Edit<object, { bodyMarkdown: string }>;

export const { begin: editOf } = editsOf<Message, object, { bodyMarkdown: string }>({
  fill: (message) => ({ content: textToEdit(message), files: [] }),
  say: ({ content }) => ({ bodyMarkdown: toMarkdown(writtenText(content.text), content.mentions) }),
  key: ({ id }) => `message:edit:${id}`,
});
