import { ApiError } from "./ApiError";
import { envelopeOf, succeeded } from "./answers";
import { newIdempotencyKey } from "./newIdempotencyKey";
import type { ApiEnvelope, ApiRequest, QueryValue, Transport } from "./records";

type Query = Record<string, QueryValue>;
type Answer<Data> = Promise<ApiEnvelope<Data>>;

/** `None` stands for an answer without a record. */
export interface Writes<None = never> {
  /** With a key of its own, a repeated request is carried out once. */
  post: <Data>(path: string, body?: unknown, idempotencyKey?: string) => Answer<Data | None>;
  put: <Data>(path: string, body?: unknown) => Answer<Data | None>;
  patch: <Data>(path: string, body: unknown) => Answer<Data | None>;
  remove: <Data>(path: string, request?: { query?: Query; body?: unknown }) => Answer<Data | None>;
}

/**
 * The requests that every operation of the facade is made of. Each resolves to the answer, or raises an `ApiError`. The
 * writes in here are answered with a record. Without one nobody knows what has become of the write, and it fails as if no
 * answer had come.
 */
export interface Requests extends Writes {
  /** An answer without what was asked for counts as none: no screen is drawn of it. */
  get: <Data>(path: string, query?: Query, signal?: AbortSignal) => Answer<Data>;
  /** The same where there may be nothing, or nothing that has changed. */
  getMaybe: Requests["get"];
  /** The writes that have succeeded with any answer: servers may send the record or nothing. */
  tell: Writes<null>;
}

/** How a path names a group: by its id, or by its slug. */
export type IdOrSlug = number | string;

/** For lists that are read page by page: the last page's `nextCursor`. */
export type Paging = { cursor?: string | null };

/** For lists that are asked again and again: when nothing has changed since `ifChanged`, no rows come. */
export type Polling = Paging & { ifChanged?: string | null };

/** For lists that can be searched. */
export type Searching = Paging & { q?: string };

/** The data of an answer that is only success or failure. */
export type Nothing = unknown;

export function createRequests(transport: Transport): Requests {
  async function call<Data>(request: ApiRequest): Answer<Data> {
    const answer = await transport.request(request);
    if (!succeeded(answer)) throw new ApiError(answer.status, answer.body);
    return envelopeOf<Data>(answer);
  }

  async function callForRecord<Data>(request: ApiRequest): Answer<Data> {
    const answer = await call<Data>(request);
    if (answer.data === null || answer.data === undefined) throw new ApiError(0, "no record");
    return answer;
  }

  const writes = (send: typeof call): Writes => ({
    post: (path, body, idempotencyKey = newIdempotencyKey()) =>
      send({ method: "POST", path, body, idempotencyKey }),
    put: (path, body) => send({ method: "PUT", path, body }),
    patch: (path, body) => send({ method: "PATCH", path, body }),
    remove: (path, request) => send({ method: "DELETE", path, ...request }),
  });
  const reads =
    (send: typeof call): Requests["get"] =>
    (path, query, signal) =>
      send({ method: "GET", path, query, signal });
  return {
    get: reads(callForRecord),
    getMaybe: reads(call),
    ...writes(callForRecord),
    tell: writes(call),
  };
}
