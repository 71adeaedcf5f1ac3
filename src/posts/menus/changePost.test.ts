/*
 * Checks what `changePost` reports and what the cache shows when the connection drops just as a
 * change goes out. A demo server answers both a steady API, which reads the starting post, and one
 * that drops. Its state carries over between the cases, so their order matters.
 */
import { createDemo } from "@/demo/createDemo";
import type { Post } from "@/posts/records";
import { ApiError } from "@/session/api/ApiError";
import { createApi } from "@/session/api/createApi";
import { createRequests } from "@/session/api/requests";
import { withSecondTry } from "@/session/api/secondTry";
import type { ApiRequest, Transport } from "@/session/api/records";
import { OutcomeUnknown } from "@/session/api/sendOrRead";
import { postKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { changePost, type PostChange } from "./changePost";

const ID = 3000;
const { handle } = createDemo({ storeShots: false });
/**
 * The clone keeps the demo's own objects apart from what the tests cache.
 */
const carryOut = ({ method, path, query = {}, body }: ApiRequest) =>
  structuredClone(handle({ method, path, query, body: body as Record<string, unknown> }));

const steady = createApi({
  request: async (request) => carryOut(request),
  upload: jest.fn(),
  uploadVideo: jest.fn(),
});

/** A connection that drops as a change goes out, and is back so much later. */
function dropping({ arrives, backAfter }: { arrives: boolean; backAfter: number }) {
  let droppedAt: number | null = null;
  const transport: Transport = {
    request: async (request) => {
      // Only the first change starts the outage. If it arrives, the server carries it out but the
      // answer is still lost.
      if (request.method !== "GET" && droppedAt === null) {
        droppedAt = Date.now();
        if (arrives) carryOut(request);
      }
      // Reads are lost as well: with 5000, one after 4999 ms fails and one after 5000 ms gets
      // through.
      const isGone = droppedAt !== null && Date.now() < droppedAt + backAfter;
      return isGone ? { status: 0, body: "Failed to fetch" } : carryOut(request);
    },
    upload: jest.fn(),
    uploadVideo: jest.fn(),
  };
  return createApi(transport, withSecondTry(createRequests(transport)));
}

// The fake clock moves `Date.now()` too, so the outage ends as the timers advance.
beforeEach(() => jest.useFakeTimers());

// The second case relies on the first having made the post public. In the third the server has
// made it private, but the cache keeps `isPublic: true` because nobody could confirm it.
test.each<{ change: PostChange; arrives: boolean; backAfter: number; end: string; shown: Partial<Post> }>([
  { change: "makePublic", arrives: true, backAfter: 5000, end: "done", shown: { isPublic: true } },
  { change: "makePrivate", arrives: false, backAfter: 5000, end: "failed", shown: { isPublic: true } },
  { change: "makePrivate", arrives: true, backAfter: 60_000, end: "unknown", shown: { isPublic: true } },
  { change: "pin", arrives: true, backAfter: 5000, end: "done", shown: { isPinned: true } },
])(
  "$change, lost for $backAfter ms, arrived: $arrives: $end",
  async ({ change, shown, end, ...connection }) => {
    const { data: post } = await steady.post(ID);
    if (!post) throw new Error("The sample has no such post");
    queryClient.setQueryData(postKey(ID), post);
    // The handlers are attached before the clock moves, so a rejection meanwhile is caught. An
    // unexpected error gives false, which matches no `end`.
    const outcome = changePost(dropping(connection), post, change).then(
      () => "done",
      (failure) => (failure instanceof OutcomeUnknown ? "unknown" : failure instanceof ApiError && "failed"),
    );
    // Ten seconds outlast an outage of 5000 ms but not one of 60,000.
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await outcome).toBe(end);
    expect(queryClient.getQueryData(postKey(ID))).toMatchObject(shown);
  },
);
