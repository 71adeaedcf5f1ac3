import { pollToInput, type PollDraft } from "@/compose/polls/pollDraft";
import { toMarkdown } from "@/compose/text/mentions";
import type { RichFieldValue } from "@/compose/text/richField";
import type { NewPost } from "@/posts/records";
import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";

interface WrittenPost {
  body: RichFieldValue;
  /** Null while the post has none, or its title isn't shown. */
  title: string | null;
  uploadIds: readonly number[];
  anonymous: boolean;
  /** The address whose preview the writer dismissed. */
  dismissedUrl: string | null;
  poll: PollDraft | null;
}

/** The body of a post as it is stored. An anonymous post never notifies everyone, however the field says it. */
export function postMarkdown({ text, mentions }: RichFieldValue, anonymous: boolean): string {
  const sent = anonymous ? mentions.filter(({ id }) => id !== "alle") : mentions;
  const markdown = toMarkdown(text, sent).trim();
  return anonymous ? markdown.replaceAll("@[alle]", "@alle") : markdown;
}

export function newPost({ body, title, uploadIds, anonymous, dismissedUrl, poll }: WrittenPost): NewPost {
  const markdown = postMarkdown(body, anonymous) || (poll?.question.trim() ?? "");
  const isDismissed = dismissedUrl !== null && sameLinkTarget(dismissedUrl, findFirstUrl(markdown));
  return {
    bodyMarkdown: markdown,
    title: title?.trim() || null,
    attachments: uploadIds.map((uploadId) => ({ uploadId })),
    isAnonymous: anonymous,
    dismissedLinkPreviewUrl: isDismissed ? dismissedUrl : null,
    ...(poll && { polls: [pollToInput(poll)] }),
  };
}
