/*
 * Fills a browser's own form, the file first and the fields after it, and posts it.
 */
import { browserFile } from "./browserFiles";
import type { FormUpload } from "./formUpload";
import { sendXhr, type XhrAnswer } from "./xhr";

export async function uploadForm({ file, fields, ...request }: FormUpload): Promise<XhrAnswer> {
  const form = new FormData();
  // Wrapped anew to carry the name and type given in `file`.
  form.append("file", new File([await browserFile(file.uri)], file.name, { type: file.type }));
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  return sendXhr({ ...request, method: "POST", body: form });
}
