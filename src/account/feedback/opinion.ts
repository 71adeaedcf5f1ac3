/** What is sent: a text with pictures that the server has already, or the file of a spoken memo. */
export type Opinion = { message: string | null; imageUploadIds: number[] } | { memo: string };

export type Mode = "text" | "voice";

interface Written {
  text: string;
  uploads: { complete: boolean; uploadIds: number[] };
  /** The recording that is ready. */
  memo: string | null;
}

/** Fewer characters say nothing. */
const LEAST_TEXT = 3;

/** What the form would send now, or null while there is nothing to send. The other mode's content stays behind. */
export function opinionOf(mode: Mode, { text, uploads, memo }: Written): Opinion | null {
  if (mode === "voice") return memo === null ? null : { memo };
  const message = text.trim();
  const { complete, uploadIds } = uploads;
  if (!complete || (message.length < LEAST_TEXT && uploadIds.length === 0)) return null;
  return { message: message || null, imageUploadIds: uploadIds };
}
