import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";

/** The link whose preview isn't shown because its writer has closed it: only the first one of a text has a preview. */
export function closedPreview(bodyMarkdown: string, dismissed: string | null): string | null {
  return sameLinkTarget(dismissed, findFirstUrl(bodyMarkdown)) ? dismissed : null;
}
