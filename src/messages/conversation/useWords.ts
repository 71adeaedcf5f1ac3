/*
 * Gathers the composer's three texts from two message sets: the placeholder and field name from
 * this feature, the send label from the common ones.
 */
import type { ComposerWords } from "@/compose/composer/Composer";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { dmMessages } from "../dmMessages";

/** What the field for a message is called. */
export function useWords(): ComposerWords {
  const t = useT(dmMessages);
  const { send } = useT(commonMessages);
  return { placeholder: t.messagePlaceholder, field: t.writeMessage, send };
}
