import type { ApiErrorBody } from "@/session/api/records";
import type { DemoAnswer } from "./area";

export function ok(data: unknown, meta: Record<string, unknown> = {}): DemoAnswer {
  return { status: 200, body: { data, meta } };
}

/** A whole list in one page: no area hands out a further cursor unless it says so in `page`. */
export function list(
  data: unknown[],
  page: Record<string, unknown> = {},
  meta: Record<string, unknown> = {},
): DemoAnswer {
  return { status: 200, body: { data, meta, page } };
}

export function created(data: unknown): DemoAnswer {
  return { status: 201, body: { data, meta: {} } };
}

export function done(): DemoAnswer {
  return { status: 204, body: null };
}

export function missing(): DemoAnswer {
  return { status: 404, body: { title: "Ikke fundet" } };
}

/** A refusal that the client can explain: its code chooses the text, its message is shown as it stands. */
export function refused(
  status: number,
  code: string,
  message: string,
  fields: { path: string[]; code?: string; message: string }[] | null = null,
): DemoAnswer {
  const body: ApiErrorBody = { error: { code, message, fields, retryAfter: null }, meta: {} };
  return { status, body };
}

/** The record that a successful answer holds. Each path answers one type of record, which the caller names. */
export function dataOf<Data>(answer: DemoAnswer | null): Data | null {
  return answer?.status === 200 ? (answer.body as { data: Data }).data : null;
}
