import { HAS_FORMATTED_INPUT } from "@/platform/fields/FormattedInput";
import { fromMarkdown, type MentionNames } from "./mentions";
import type { MentionLabel, RichFieldValue } from "./richField";
import { useFormattedField } from "./useFormattedField";
import { usePlainField } from "./usePlainField";

/** Whether long texts are edited formatted here, and not as markdown. */
export const RICH_EDITOR = HAS_FORMATTED_INPUT;

/** The field of every long text: gives its host the input, the suggestions and the tools to place. */
export const useRichField = RICH_EDITOR ? useFormattedField : usePlainField;

/** Stored markdown as a field takes it. The names are those of the people whom it mentions. */
export function fieldOf(markdown: string, names: MentionNames): RichFieldValue {
  if (!RICH_EDITOR) return fromMarkdown(markdown, names);
  const labels = Array.from(names, ([id, name]): MentionLabel => ({
    id: id === "alle" ? id : Number(id),
    name,
  }));
  return { text: markdown, mentions: [], labels };
}
