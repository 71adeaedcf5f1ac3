import { apiLevel, appVersion } from "@/platform/device";
import { uploadForm } from "@/platform/files/formUpload";
import { KAVRO_URL } from "../config";
import { inTime, whileItMoves } from "./abortable";
import { ApiError, isPage } from "./ApiError";
import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./newIdempotencyKey";
import type { LocalFile, QueryValue, Transport, TransportResponse } from "./records";
import { encoded } from "./seg";
import { hearServerTime } from "./serverClock";
import { parseTamed } from "./tamed";
import { ABORTED } from "./uploads/abort";
import { withLibraryCopy } from "./uploads/libraryCopy";
import type { StepOptions } from "./uploads/progress";
import { sendVideo } from "./uploads/sendVideo";

export const API_BASE = `${KAVRO_URL}/api/v1`;

const CLIENT_HEADERS = {
  Accept: "application/json",
  "User-Agent": `Kavro-app/${appVersion ?? "0"} (android ${apiLevel})`,
  "X-Kavro-Client": "kavro-mobile/1",
  // Android would keep every answer on disk, also after the sign-out.
  "Cache-Control": "no-store",
};

interface FetchOptions {
  method?: string;
  /** Any JSON value; undefined sends no body. */
  body?: unknown;
  token?: string | null;
  headers?: Record<string, string>;
  signal?: AbortSignal;
}

/** Asks the server. It never raises: without a whole answer the status is 0 and the body tells what failed. */
export async function apiFetch(path: string, options: FetchOptions = {}): Promise<TransportResponse> {
  const { method = "GET", body, token, headers } = options;
  const request = {
    method,
    headers: {
      ...CLIENT_HEADERS,
      ...headers,
      ...authorization(token),
      ...(body !== undefined && { "Content-Type": "application/json" }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  };
  try {
    return await inTime(options.signal, async (signal) => {
      const answer = await fetch(API_BASE + path, { ...request, signal });
      const whole = fromServer(answer.status, await answer.text());
      if (!isPage(whole.body)) hearServerTime(answer.headers.get("Date"));
      return whole;
    });
  } catch (failure) {
    return { status: 0, body: failure instanceof Error ? failure.message : String(failure) };
  }
}

/**
 * An answer as the server gave it. A page in place of its JSON may be that of somebody on the way, as of a hotel that
 * wants its guests to sign in: it never says that a write has succeeded, or that the session is over. Other failures
 * keep their status; whoever concludes from one that something is gone for good asks `answeredWith`.
 */
function fromServer(status: number, text: string): TransportResponse {
  const body = parsed(text);
  const claimsMore = status < 400 || status === 401;
  return isPage(body) && claimsMore ? { status: 0, body: "not the server" } : { status, body };
}

function authorization(token: string | null | undefined): Record<string, string> {
  return token ? { Authorization: `Bearer ${token}` } : {};
}

function parsed(text: string): unknown {
  if (text === "") return null;
  try {
    return parseTamed(text);
  } catch {
    return text;
  }
}

/** The one entry that means something when it is empty: the documents outside every folder. */
const SENT_EMPTY = "folderId";

/** The path with those entries of the query that hold something. */
export function withQuery(path: string, query: Record<string, QueryValue> = {}): string {
  const entries = Object.entries(query)
    .map(([name, value]) => ({ name, value, text: String(value ?? "") }))
    .filter(({ name, value, text }) => text !== "" || (name === SENT_EMPTY && value === ""))
    .map(({ name, text }) => `${encoded(name)}=${encoded(text)}`);
  return entries.length > 0 ? `${path}?${entries.join("&")}` : path;
}

interface UploadOptions extends StepOptions {
  token?: string | null;
  idempotencyKey: string;
}

/** Posts a file as a form. Like `apiFetch` it never raises. */
export async function uploadFile(
  path: string,
  file: LocalFile,
  fields: Record<string, string>,
  { token, idempotencyKey, onProgress, signal }: UploadOptions,
): Promise<TransportResponse> {
  try {
    const headers = { ...CLIENT_HEADERS, "Idempotency-Key": idempotencyKey, ...authorization(token) };
    const request = { url: API_BASE + path, headers, file, fields };
    const answer = await whileItMoves(signal, onProgress, (ended, moved) =>
      uploadForm({ ...request, onProgress: moved, signal: ended }),
    );
    return fromServer(answer.status, answer.text);
  } catch {
    return { status: 0, body: signal?.aborted ? ABORTED : "network error" };
  }
}

/** The transport over HTTP. `onExpired` hears of it when the server no longer takes the session's token. */
export function createNativeTransport(
  currentToken: () => string | null | undefined,
  onExpired: () => void,
): Transport {
  async function withToken(
    send: (token: string | null | undefined) => Promise<TransportResponse>,
  ): Promise<TransportResponse> {
    const token = currentToken();
    const answer = await send(token);
    // A late answer to the last user's token says nothing about the next user's.
    if (answer.status === 401 && currentToken() === token) onExpired();
    return answer;
  }

  /** By file and place: the keys of uploads that got no answer. Sent again, they mustn't be stored a second time. */
  const unanswered = new Map<string, string>();
  async function uploadOnce(
    file: LocalFile,
    scope: unknown,
    send: (idempotencyKey: string) => Promise<TransportResponse>,
  ): Promise<TransportResponse> {
    const upload = JSON.stringify([file.uri, scope]);
    const key = unanswered.get(upload) ?? newIdempotencyKey();
    unanswered.set(upload, key);
    const answer = await send(key);
    if (!mayHaveArrived(new ApiError(answer.status, answer.body))) unanswered.delete(upload);
    return answer;
  }

  return {
    request: ({ method, path, query, body, idempotencyKey, signal }) =>
      withToken((token) =>
        apiFetch(withQuery(path, query), {
          method,
          body,
          token,
          headers: idempotencyKey ? { "Idempotency-Key": idempotencyKey } : undefined,
          signal,
        }),
      ),

    upload: (file, scope, onProgress, signal) =>
      uploadOnce(file, scope, (idempotencyKey) =>
        withLibraryCopy(file, { onProgress, signal }, (sent, progress) =>
          withToken((token) =>
            uploadFile(
              "/uploads",
              sent,
              { scope: JSON.stringify(scope) },
              { token, idempotencyKey, onProgress: progress, signal },
            ),
          ),
        ),
      ),

    uploadVideo: (file, scope, onProgress, signal) =>
      sendVideo(file, { onProgress, signal }, (announcement) =>
        withToken((token) =>
          apiFetch("/uploads/video", {
            method: "POST",
            body: { ...announcement, scope },
            token,
            headers: { "Idempotency-Key": newIdempotencyKey() },
            signal,
          }),
        ),
      ),
  };
}
