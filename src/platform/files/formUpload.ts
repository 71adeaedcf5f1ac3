import type { LocalFile } from "@/session/api/records";
import { encoded } from "@/session/api/seg";
import { sendXhr, type XhrAnswer } from "./xhr";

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

/**
 * Posts a file as a form. Rejects when no answer comes.
 *
 * The parts are written here and not by React Native's `append`, which percent-encodes a file's name: "møde.pdf"
 * would arrive as "m%C3%B8de.pdf". A part with an address is read from there while it is sent.
 */
export async function uploadForm({ file, fields, ...request }: FormUpload): Promise<XhrAnswer> {
  const parts = [
    {
      uri: file.uri,
      headers: {
        "content-disposition": `form-data; name="file"; filename="${fileName(file.name)}"`,
        // Without a type nothing would be sent.
        "content-type": file.type || "application/octet-stream",
      },
    },
    ...Object.entries(fields).map(([name, value]) => ({
      string: value,
      headers: { "content-disposition": `form-data; name="${name}"` },
    })),
  ];
  const form = Object.assign(new FormData(), { getParts: () => parts });
  return sendXhr({ ...request, method: "POST", body: form });
}

/** As browsers write it: only what would end the name is encoded. */
function fileName(name: string): string {
  return name.replace(/["\r\n]/g, (character) => encoded(character));
}
