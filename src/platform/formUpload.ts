import { sendXhr, type XhrAnswer } from "./xhr";
import type { LocalFile } from "@/session/api/records";

export interface FormUpload {
  url: string;
  headers: Record<string, string>;
  /** Goes first, in the field "file". */
  file: LocalFile;
  fields: Record<string, string>;
  /** Told what part is sent, from 0 to 1. */
  onProgress?: (fraction: number) => void;
  signal?: AbortSignal;
}

/** On the phone a form also takes a file by its address, and reads it while it is sent. */
interface PhoneForm extends FormData {
  append(name: string, value: string | Blob | LocalFile): void;
}

/** Posts a file as a form. Rejects when no answer comes. */
export async function uploadForm({ file, fields, ...request }: FormUpload): Promise<XhrAnswer> {
  const form: PhoneForm = new FormData();
  form.append("file", { uri: file.uri, name: file.name, type: file.type });
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  return sendXhr({ ...request, method: "POST", body: form });
}
