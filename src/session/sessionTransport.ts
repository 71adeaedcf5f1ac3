import { abortable } from "./api/abortable";
import type { Transport, TransportResponse } from "./api/records";
import { createNativeTransport } from "./api/transport";
import { onWipe } from "./cache/wipe";

/**
 * Carries the requests of one signed-in tree. Its sign-out ends the requests that are under way and lets no other
 * leave: code that still runs for the last user can neither put their records in front of the next one, nor end
 * the next one's session with a refusal of the old token.
 */
export function createSessionTransport(token: string, expired: () => void): Transport {
  const transport = createNativeTransport(
    () => token,
    () => {
      if (!over) expired();
    },
  );
  const running = new Set<AbortController>();
  let over = false;

  const unregister = onWipe(() => {
    unregister();
    over = true;
    for (const request of running) request.abort();
  });

  const whileSignedIn = async (
    given: AbortSignal | undefined,
    send: (signal: AbortSignal) => Promise<TransportResponse>,
  ): Promise<TransportResponse> => {
    if (over) return { status: 0, body: "signed out" };
    return abortable(given, async (request) => {
      running.add(request);
      try {
        return await send(request.signal);
      } finally {
        running.delete(request);
      }
    });
  };

  return {
    request: (request) =>
      whileSignedIn(request.signal, (signal) => transport.request({ ...request, signal })),
    upload: (file, scope, onProgress, given) =>
      whileSignedIn(given, (signal) => transport.upload(file, scope, onProgress, signal)),
    uploadVideo: (file, scope, onProgress, given) =>
      whileSignedIn(given, (signal) => transport.uploadVideo(file, scope, onProgress, signal)),
  };
}
