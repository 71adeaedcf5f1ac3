import { isRecord } from "@/session/isRecord";

/** What is sent: a text with pictures that the server has already, or the file of a spoken memo. */
export type Opinion = { message: string | null; imageUploadIds: number[] } | { memo: string };

export type Mode = "text" | "voice";

interface Written {
  text: string;
  uploads: { uploading: boolean; uploadIds: number[] };
  /** The recording that is ready. */
  memo: string | null;
}

/** Fewer characters say nothing. */
const LEAST_TEXT = 3;

/**
 * What the form would send now, or null while there is nothing to send. The other mode's content stays behind, and so do
 * pictures that couldn't be uploaded.
 */
export function opinionOf(mode: Mode, { text, uploads, memo }: Written): Opinion | null {
  if (mode === "voice") return memo === null ? null : { memo };
  const message = text.trim();
  const { uploading, uploadIds } = uploads;
  if (uploading || (message.length < LEAST_TEXT && uploadIds.length === 0)) return null;
  return { message: message || null, imageUploadIds: uploadIds };
}

/** Which of the pictures the server has refused, by their uploads. An error that names none may mean any of them. */
export function picturesRefused(errorBody: unknown, sent: readonly number[]): readonly number[] {
  const error = isRecord(errorBody) ? errorBody.error : null;
  const fields: unknown[] = isRecord(error) && Array.isArray(error.fields) ? error.fields : [];
  // A path ends with the picture's place in the list.
  const places = fields.map((field) =>
    isRecord(field) && Array.isArray(field.path) ? field.path.at(-1) : null,
  );
  const named = sent.filter((_, place) => places.some((one) => String(one) === String(place)));
  return named.length > 0 ? named : sent;
}
