import { writtenText } from "@/compose/composer/writtenText";
import { toMarkdown } from "@/compose/text/mentions";
import type { Text } from "@/compose/writing/Writing";

/** The text of a comment as the server gets it. */
export function commentMarkdown({ text, mentions }: Text): string {
  return toMarkdown(writtenText(text), mentions);
}
