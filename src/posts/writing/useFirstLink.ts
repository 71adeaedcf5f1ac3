import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";
import { useDebounced } from "@/ui/lists/useDebounced";

const DELAY_MS = 600;

/** The link whose preview a text shows while it is written: its first one, unless the writer dismissed that. */
export function useFirstLink(text: string, dismissed: string | null): string | null {
  const first = useDebounced(findFirstUrl(text), DELAY_MS);
  return first !== null && !sameLinkTarget(first, dismissed) ? first : null;
}
