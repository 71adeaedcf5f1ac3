import { ApiError } from "@/session/api/ApiError";
import { serverMessage } from "@/session/api/serverMessage";

/** What came of a press on an app's card. */
export type PressResult =
  | { ok: true; message?: string | null }
  /** The status is 0 when no answer came. */
  | { ok: false; status: number; message?: string | null };

export interface CardNotice {
  kind: "success" | "error";
  text: string;
}

interface OutcomeTexts {
  done: string;
  failed: string;
  unavailable: (app: string) => string;
}

export function pressFailure(error: unknown): PressResult {
  const status = error instanceof ApiError ? error.status : 0;
  return { ok: false, status, message: serverMessage(error, "") };
}

/** What the card tells the user. The app's own words come first. */
export function pressOutcome(result: PressResult, t: OutcomeTexts, app: string): CardNotice {
  const said = result.message?.trim() ?? "";
  if (result.ok) return { kind: "success", text: said || t.done };
  const appIsSilent = result.status === 502 || result.status === 0;
  return { kind: "error", text: said || (appIsSilent ? t.unavailable(app) : t.failed) };
}
