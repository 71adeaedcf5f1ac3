import type { ServerMeta } from "@/session/api/records";
import { extensionOf } from "@/session/api/uploads/fileNames";
import { formatMessages } from "@/ui/text/formatMessages";
import { INTL_TAG, translate, type Locale } from "@/ui/text/locales";

type UploadLimits = ServerMeta["uploads"];

interface SizedFile {
  name: string;
  /** The MIME type. */
  type: string;
  /** In bytes. */
  size: number;
}

const KB = 1024;
const MB = KB * KB;

/** What the server counts a file as. An extension that it knows as a video's goes before the MIME type. */
function kindOf({ name, type }: Pick<SizedFile, "name" | "type">, limits: UploadLimits) {
  if (limits.videoExtensions?.includes(extensionOf(name) ?? "") || type.startsWith("video/")) return "video";
  return type.startsWith("image/") ? "image" : "file";
}

/** The largest that the server takes, in units of 1024 bytes. */
export function limitKbForFile(file: Pick<SizedFile, "name" | "type">, limits: UploadLimits): number {
  const { maxVideoSizeKb: video, maxImageSizeKb: image, maxAttachmentSizeKb: other } = limits;
  return { video, image, file: other }[kindOf(file, limits)];
}

/** Why the server wouldn't take the file, in words for its user; null when it would, or when its limits aren't known. */
export function rejectionForFile(
  file: SizedFile,
  limits: UploadLimits | undefined,
  locale: Locale,
): string | null {
  if (!limits) return null;
  const limit = limitKbForFile(file, limits);
  // A server that names no limit has none.
  if (!limit || file.size <= limit * KB) return null;

  const t = translate(formatMessages, locale);
  const what = { video: t.videoTooLarge, image: t.imageTooLarge, file: t.fileTooLarge }[kindOf(file, limits)];
  const size = (file.size / MB).toLocaleString(INTL_TAG[locale], { maximumFractionDigits: 1 });
  return t.tooLarge(what, `${size} MB`, Math.floor(limit / KB));
}
