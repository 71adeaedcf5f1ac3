/**
 * Wraps one `XMLHttpRequest` in a promise that settles on the first of its ending events. An
 * answer with any status resolves it, so callers must look at `status` themselves; network errors,
 * timeouts and aborts reject it.
 */
interface XhrRequest {
  method: "POST" | "PATCH";
  url: string;
  headers: Record<string, string>;
  body: XMLHttpRequestBodyInit;
  /** Told what part of the body is sent, from 0 to 1. */
  onProgress?: (fraction: number) => void;
  signal?: AbortSignal;
}

export interface XhrAnswer {
  status: number;
  text: string;
  header: (name: string) => string | null;
}

/** Sends a request whose progress counts: `fetch` tells nothing about it. Rejects when no answer comes. */
export function sendXhr({ method, url, headers, body, onProgress, signal }: XhrRequest): Promise<XhrAnswer> {
  return new Promise((resolve, reject) => {
    // A signal that has already aborted won't fire again, so the listener below would miss it.
    if (signal?.aborted) return reject(new Error("aborted"));
    const xhr = new XMLHttpRequest();
    const abort = () => xhr.abort();
    signal?.addEventListener("abort", abort);
    // Comes after success and failure alike, so a signal that outlives the request doesn't keep
    // hold of it.
    xhr.addEventListener("loadend", () => signal?.removeEventListener("abort", abort));
    xhr.addEventListener("load", () =>
      resolve({
        status: xhr.status,
        text: xhr.responseText,
        header: (name) => xhr.getResponseHeader(name),
      }),
    );
    xhr.addEventListener("error", () => reject(new Error("network error")));
    xhr.addEventListener("timeout", () => reject(new Error("timeout")));
    xhr.addEventListener("abort", () => reject(new Error("aborted")));
    xhr.upload.addEventListener("progress", (event) => {
      if (event.lengthComputable && event.total > 0) onProgress?.(event.loaded / event.total);
    });
    xhr.open(method, url);
    // Headers can be set only between `open` and `send`.
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    xhr.send(body);
  });
}
