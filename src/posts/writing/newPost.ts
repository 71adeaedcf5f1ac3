/*
 * Turns written content into the post that is sent. Edits use postMarkdown as well, so new and
 * changed posts store their text by the same rules.
 */
import { pollToInput } from "@/compose/polls/pollDraft";
import { toMarkdown } from "@/compose/text/mentions";
import type { Text } from "@/compose/writing/Writing";
import { closedPreview } from "@/posts/closedPreview";
import type { NewPost } from "@/posts/records";
import type { WrittenPost } from "./postIn";

/** The body of a post as it is stored. An anonymous post never notifies everyone, however the field says it. */
export function postMarkdown({ text, mentions }: Text, anonymous: boolean): string {
  // Everyone can be called in two ways, so there are two steps: an entry in the list is dropped
  // here, and a marker already in the text is undone after the conversion.
  const sent = anonymous ? mentions.filter(({ id }) => id !== "alle") : mentions;
  const markdown = toMarkdown(text, sent).trim();
  return anonymous ? markdown.replaceAll("@[alle]", "@alle") : markdown;
}

export function newPost(written: Omit<WrittenPost, "nextPoll">, uploadIds: readonly number[]): NewPost {
  const { title, isAnonymous, dismissed, poll } = written;
  // A text of blanks is trimmed to an empty string, so this needs || where ?? would keep it.
  const markdown = postMarkdown(written, isAnonymous) || (poll?.question.trim() ?? "");
  return {
    bodyMarkdown: markdown,
    title: title.trim() || null,
    attachments: uploadIds.map((uploadId) => ({ uploadId })),
    isAnonymous,
    dismissedLinkPreviewUrl: closedPreview(markdown, dismissed),
    ...(poll && { polls: [pollToInput(poll)] }),
  };
}
