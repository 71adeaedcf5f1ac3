import { useState } from "react";
import { MentionList } from "./MentionList";
import { mentionQuery, pickMention, type PickedMention } from "./mentionTyping";
import type { Mention } from "./mentions";

interface MentionSuggestionsProps {
  groupId: number;
  text: string;
  caret: number;
  mentions: readonly Mention[];
  /** Whether everyone in the group may be mentioned at once. */
  allowAll?: boolean;
  onPick: (picked: PickedMention) => void;
}

/** Suggests whom a mention means that is being typed in a plain text field. */
export function MentionSuggestions({
  groupId,
  text,
  caret,
  mentions,
  allowAll,
  onPick,
}: MentionSuggestionsProps) {
  const [closedAt, setClosedAt] = useState<string | null>(null);
  const typed = text === closedAt ? null : mentionQuery(text, caret);
  return (
    <MentionList
      groupId={groupId}
      query={typed && typed.query}
      allowAll={allowAll}
      onChoose={(choice) => typed && onPick(pickMention(text, typed, caret, mentions, choice))}
      onClose={() => setClosedAt(text)}
    />
  );
}
