/** The answer of every transport operation. */
export interface TransportResponse {
  /** The HTTP status, or 0 when no answer came. */
  status: number;
  /** The answer's JSON, its text when it isn't JSON, or null when it was empty. With status 0: what failed. */
  body: unknown;
}

export type QueryValue = string | number | boolean | readonly (string | number)[] | null | undefined;

export interface ApiRequest {
  method: "GET" | "POST" | "PUT" | "PATCH" | "DELETE";
  /** Relative to the server's interface, beginning with "/". */
  path: string;
  /** Entries that are null, undefined or "" aren't sent. */
  query?: Record<string, QueryValue>;
  body?: unknown;
  idempotencyKey?: string;
  signal?: AbortSignal;
}

/** A file on the device, or in a browser an object URL or data URL, that is handed to an upload. */
export interface LocalFile {
  uri: string;
  /** With its extension. */
  name: string;
  /** The MIME type. */
  type: string;
}

/** Where an upload belongs. Documents name their group by `groupId`. */
export type UploadScope =
  | { type: "conversation" | "group" | "cover" | "emoji"; id: number }
  | { type: "document"; groupId: number }
  | { type: "avatar" | "profile_cover" | "feedback" };

/** Told how much is done, from 0 to 1. */
export type ReportProgress = (fraction: number) => void;

/** What every upload takes besides its file: whom to tell how far it is, and what ends it early. */
export type UploadControls = [onProgress?: ReportProgress, signal?: AbortSignal];

/** Carries requests and uploads to the server, or to the sample data. A server's refusal never raises. */
export interface Transport {
  request: (request: ApiRequest) => Promise<TransportResponse>;
  upload: (file: LocalFile, scope: UploadScope, ...controls: UploadControls) => Promise<TransportResponse>;
  /** Takes the resumable path. It raises when reading or sending the file fails, and when it is aborted. */
  uploadVideo: (
    file: LocalFile,
    scope: UploadScope,
    ...controls: UploadControls
  ) => Promise<TransportResponse>;
}

/** A successful answer. */
export interface ApiEnvelope<T> {
  data: T;
  meta: {
    /** Names the state of the list that was answered; sent back as `ifChanged`. */
    state?: string;
    /** Nothing changed since `ifChanged`, and `data` holds no rows. */
    unchanged?: boolean;
    /** When to ask again. */
    pollAfterMs?: number;
  };
  page?: {
    nextCursor?: string | null;
    hasMore?: boolean;
  };
}

/** The answer to a request that may carry `ifChanged`: without data when nothing has changed since. */
export type PolledEnvelope<T> = ApiEnvelope<T | null>;

/** The body of a refused request. */
export interface ApiErrorBody {
  error: {
    /** A stable name for programs. */
    code: string;
    /** For people, in their language. */
    message: string;
    fields?: { path: string[]; message: string }[] | null;
    retryAfter?: number | null;
  };
  meta?: Record<string, never>;
}

/** A stored upload; later requests refer to it by its `id`, as `uploadId`. */
export interface Upload {
  id: number;
  filename: string;
  contentType: string;
  filesize: number;
  width: number | null;
  height: number | null;
  /** "processing" while the server prepares a video. */
  status: string;
  url?: string | null;
}

/** What the server can do. Sizes are in units of 1024 bytes. */
export interface ServerMeta {
  uploads: {
    maxImageSizeKb: number;
    maxVideoSizeKb: number;
    maxAttachmentSizeKb: number;
    /** In lower case, without the dot. */
    videoExtensions: string[];
    videoHost: string;
    /** Whether videos take the resumable path; without it `videoHost` tells. */
    videoTus?: boolean | null;
  };
  policy: {
    /** Null leaves it to the client's own limit. */
    maxAttachmentsPerPost: number | null;
  };
}

/** The permission to send one video over the resumable path. */
export interface TusTicket {
  tus: {
    /** Where the upload is created. */
    endpoint: string;
    /** Sent unchanged with every request of the upload. */
    headers: Record<string, string>;
    /** In seconds since 1970. */
    expires: number;
  };
  upload: Upload;
}
