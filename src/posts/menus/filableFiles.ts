import type { Attachment } from "@/media/records";
import { formatFileSize } from "@/media/fileDetails";
import type { Locale } from "@/ui/text/locales";

interface WithFiles {
  attachments: readonly Attachment[];
  can: { addToDocuments: boolean };
}

/** The files of a post or a comment that can still go among its group's documents. */
export function filableFiles({ attachments, can }: WithFiles): Attachment[] {
  if (!can.addToDocuments) return [];
  return attachments.filter(
    ({ kind, status, url, inDocuments }) => kind === "file" && status === "ready" && url && !inDocuments,
  );
}

/** A file by its name; among files of the same name also by its size, or by its place when that is the same too. */
export function fileLabel(file: Attachment, offered: readonly Attachment[], locale: Locale): string {
  const namesakes = offered.filter(({ filename }) => filename === file.filename);
  if (namesakes.length < 2) return file.filename;
  const size = formatFileSize(file.filesize, locale);
  const sizes = namesakes.map(({ filesize }) => formatFileSize(filesize, locale));
  const isTelling = size !== "" && sizes.filter((other) => other === size).length === 1;
  return `${file.filename} (${isTelling ? size : namesakes.indexOf(file) + 1})`;
}
