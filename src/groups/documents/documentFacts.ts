/*
 * Puts a document's facts into one line, and opens or shares the document. Opening and sharing
 * return at once and drop their failures, so callers learn nothing of them.
 */
import { formatDocumentDate, formatFileSize } from "@/media/fileDetails";
import { openInBrowser } from "@/platform/pages/browser";
import { shareText } from "@/platform/share";
import { KAVRO_URL } from "@/session/config";
import { mediaUrl } from "@/ui/mediaUrl";
import { translate, type Locale } from "@/ui/text/locales";
import { groupAddress } from "../groupAddress";
import type { GroupDocument } from "../records";
import { documentMessages } from "./documentMessages";

/** "1,2 MB · 5. feb. 2024 · Anna", and where the document lies when `showFolder` asks for it. */
export function documentMeta(
  { filesize, createdAt, uploadedBy, folder }: GroupDocument,
  showFolder: boolean,
  locale: Locale,
): string {
  // Empty parts are filtered out before joining, so no stray dot remains when the folder is
  // missing or not asked for.
  return [
    formatFileSize(filesize, locale),
    formatDocumentDate(createdAt, locale),
    uploadedBy?.name || translate(documentMessages, locale).unknown,
    showFolder && folder?.name,
  ]
    .filter(Boolean)
    .join(" · ");
}

/**
 * Does nothing when mediaUrl gives no address.
 */
export function openDocument(url: string): void {
  const address = mediaUrl(url);
  if (address) openInBrowser(address).catch(() => {});
}

export function shareDocumentLink(slug: string, id: number): void {
  shareText(KAVRO_URL + groupAddress(slug, `dokumenter/${id}`)).catch(() => {});
}
