import type { Attachment } from "@/media/records";
import { translate, type Locale } from "@/ui/text/locales";
import { dmMessages } from "../dmMessages";
import { firstName, systemLine } from "../names";
import type { Conversation, LastMessage } from "../records";

type FileKind = Attachment["kind"];

/** What an inbox row says of a conversation, in the order in which it stands there. */
interface Preview {
  /** Set for a request. */
  request: string;
  sender: string;
  /** Its icon stands before the text. */
  file: FileKind | null;
  text: string;
  /** What a screen reader says. */
  spoken: string;
}

const KINDS: readonly string[] = ["image", "video", "audio", "file"] satisfies FileKind[];

export function previewOf(conversation: Conversation, locale: Locale): Preview {
  const t = translate(dmMessages, locale);
  const { isRequest, lastMessage } = conversation;
  const request = isRequest ? t.wantsToMessage : "";
  if (!lastMessage) {
    const text = isRequest ? "" : t.noMessages;
    return { request, sender: "", file: null, text, spoken: request + text };
  }
  if (lastMessage.actionCode) {
    // The list doesn't say what a conversation was renamed to, but that is its name now.
    const text = systemLine({ ...lastMessage, actionText: conversation.name }, locale);
    return { request, sender: "", file: null, text, spoken: request + text };
  }
  const sender = senderOf(conversation, lastMessage, locale);
  const { excerpt } = lastMessage;
  const file = fileKind(lastMessage);
  if (!file) return { request, sender, file, text: excerpt, spoken: request + sender + excerpt };
  const kind = t.attachmentKind(file);
  return {
    request,
    sender,
    file,
    text: ` ${excerpt || kind}`,
    spoken: request + sender + kind + (excerpt && `: ${excerpt}`),
  };
}

function senderOf({ isGroup }: Conversation, { isMine, author }: LastMessage, locale: Locale): string {
  if (isMine) return translate(dmMessages, locale).previewMine;
  return isGroup && author ? `${firstName(author, locale)}: ` : "";
}

function fileKind({ attachmentKind }: LastMessage): FileKind | null {
  if (!attachmentKind) return null;
  // A later server may send files of kinds that this version doesn't know.
  return KINDS.includes(attachmentKind) ? attachmentKind : "file";
}
