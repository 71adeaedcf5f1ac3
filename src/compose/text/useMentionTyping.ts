import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { announce } from "@/platform/spoken/announce";
import { useT } from "@/ui/text/localisation";
import { trimMention, type TrimmedMention } from "./mentionTyping";
import type { Mention } from "./mentions";

/** What a field holds after a change; what is missing stays as the change left it. */
type Typed = Pick<TrimmedMention, "text"> & Partial<TrimmedMention>;

/** Goes over each change to a plain field's text: deleting into a mention of several words takes off the last one. */
export function useMentionTyping(): (before: string, after: string, mentions: readonly Mention[]) => Typed {
  const t = useT(commentComposerMessages);
  return (before, after, mentions) => {
    const trimmed = trimMention(before, after, mentions);
    if (trimmed?.name) announce(t.mentionTrimmed(trimmed.name));
    return trimmed ?? { text: after };
  };
}
