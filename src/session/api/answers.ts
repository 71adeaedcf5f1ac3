import type { ApiEnvelope, TransportResponse } from "./records";

export function succeeded({ status }: { status: number }): boolean {
  return status >= 200 && status < 300;
}

/** What a successful answer holds. Here, and only here, the server is taken at its word for the type. */
export function envelopeOf<T>({ body }: TransportResponse): ApiEnvelope<T> {
  return (body ?? { data: null, meta: {} }) as ApiEnvelope<T>;
}
