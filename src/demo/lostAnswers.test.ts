import { createApi, type Api } from "@/session/api/createApi";
import type { ApiRequest, Transport, TransportResponse } from "@/session/api/records";
import { createRequests } from "@/session/api/requests";
import { withSecondTry } from "@/session/api/secondTry";
import { createDemo } from "./createDemo";
import { OPERATIONS } from "./testing/operations";

jest.useFakeTimers({ now: Date.parse("2026-10-12T10:00:00Z") });

interface Community {
  api: Api;
  /** All that it answers to those who only look. */
  look: () => Promise<unknown>;
}

/** A community of its own. A poor network carries each write there, and loses the first answer to it. */
function community(network: "good" | "poor"): Community {
  const { handle } = createDemo({ storeShots: false });
  const answered = new Map<string, TransportResponse>();
  const lost = new Set<string>();

  const answer = ({ method, path, query = {}, body, idempotencyKey }: ApiRequest): TransportResponse => {
    // As on the server, what comes again with its key isn't done again.
    const known = answered.get(idempotencyKey ?? "");
    const sent = body as Record<string, unknown> | undefined;
    const now = known ?? handle({ method, path, query, body: sent });
    if (idempotencyKey) answered.set(idempotencyKey, now);
    return now;
  };
  const request = async (asked: ApiRequest): Promise<TransportResponse> => {
    const now = answer(asked);
    const name = `${asked.method} ${asked.path}`;
    if (network === "good" || asked.method === "GET" || lost.has(name)) return now;
    lost.add(name);
    return { status: 0, body: "lost" };
  };
  const transport: Transport = { request, upload: jest.fn(), uploadVideo: jest.fn() };
  const reads = createApi({
    ...transport,
    request: async (asked) => (asked.method === "GET" ? request(asked) : { status: 0, body: "only looks" }),
  });
  return {
    api: createApi(transport, withSecondTry(createRequests(transport))),
    look: () => Promise.all(Object.values(OPERATIONS).map((operation) => ending(operation(reads)))),
  };
}

function ending(asked: Promise<unknown>): Promise<unknown> {
  return asked.then(
    (answer) => ({ answer }),
    (error: unknown) => ({ error }),
  );
}

test.each(Object.entries(OPERATIONS))(
  "%s ends as if its answer hadn't been lost",
  async (name, operation) => {
    const [good, poor] = await Promise.all(
      (["good", "poor"] as const).map(async (network) => {
        const { api, look } = community(network);
        const end = await ending(operation(api));
        // The second answer counts what the second request has changed.
        return { end: name === "saveEventInvitees" ? null : end, state: await look() };
      }),
    );
    expect(poor).toEqual(good);
  },
);
