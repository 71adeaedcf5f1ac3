/*
 * Tests how `decideAttendance` splits up many people, stops at a failure and copes with lost
 * answers. The first test puts a mock in place of the sending call and looks at the batches, the
 * request bodies and the shared query cache. The table runs against the demo instead and loses the
 * answer, either after the decision was carried out or without it, so the function has to find out
 * from the lists what happened.
 */
import { createDemo } from "@/demo/createDemo";
import { ApiError } from "@/session/api/ApiError";
import { createApi } from "@/session/api/createApi";
import { queryClient } from "@/session/cache/queryClient";
import { eventKey } from "../keys";
import { decideAttendance, type DecisionRequest } from "./useDecideAttendance";

/**
 * Each call builds a new demo, so a case begins with an instance of its own.
 */
const server = () => createApi(createDemo({ storeShots: false }).transport);

/**
 * The ids run from 0 to 449, which makes two full batches of 200 and a last one of 50.
 */
const people = Array.from({ length: 450 }, (_, id) => id);
/**
 * This reports approvals whatever was asked. After the decline below, only the pending count from
 * it is looked at.
 */
const answer = (userIds: readonly number[], pendingRequestCount: number) => ({
  data: {
    approved: userIds.length,
    declined: 0,
    rsvpSummary: { goingCount: userIds.length, interestedCount: 0, notGoingCount: 0 },
    pendingRequestCount,
  },
  meta: {},
});

test("many people are decided on in turns, until one fails; what was decided before stays", async () => {
  queryClient.setQueryData(eventKey(7), { id: 7, myRsvp: null, pendingRequestCount: 450 });
  const send = jest.fn(async (_event: number, { userIds }: { userIds: number[] }) =>
    answer(userIds, 450 - userIds.length),
  );
  const api = { ...server(), decideAttendance: send };
  expect(await decideAttendance(api, 7, { userIds: people, decision: "approve" })).toEqual({
    approved: 450,
    declined: 0,
  });
  expect(send.mock.calls.map(([, { userIds }]) => userIds.length)).toEqual([200, 200, 50]);
  // An approval has no message field at all, whereas a decline without words sends null.
  expect(send.mock.calls[0]?.[1]).not.toHaveProperty("message");

  send.mockClear();
  // Id 0 falls in the first batch, which succeeds, and 300 in the second, which fails. Only 300
  // may therefore still be listed afterwards.
  const waiting = [0, 300].map((id) => ({ user: { id } }));
  const list = eventKey(7, "requests", "pending");
  queryClient.setQueryData(list, { pages: [{ rows: waiting, next: null }], pageParams: [null] });
  // The two one-time results are used up in order: the first batch is answered with 250 still
  // waiting, the second is rejected.
  send.mockImplementationOnce(async () => answer(people.slice(0, 200), 250));
  send.mockRejectedValueOnce(new Error("offline"));
  await expect(
    decideAttendance(api, 7, { userIds: people, decision: "decline", message: "  " }),
  ).rejects.toThrow("offline");
  // Two calls rather than three show that the batch after the failure was not sent.
  expect(send).toHaveBeenCalledTimes(2);
  // The message of two blanks arrives as null.
  expect(send).toHaveBeenLastCalledWith(7, {
    userIds: people.slice(200, 400),
    decision: "decline",
    message: null,
  });
  expect(queryClient.getQueryData(list)).toMatchObject({ pages: [{ rows: [{ user: { id: 300 } }] }] });
  // The 250 comes from the first batch's answer and must outlast the failure of the second.
  expect(queryClient.getQueryData(eventKey(7))).toMatchObject({ pendingRequestCount: 250 });
  // The event is marked stale in a `finally`, so this holds after a failure as well.
  expect(queryClient.getQueryState(eventKey(7))?.isInvalidated).toBe(true);
});

// `arrives` says whether the demo carries out the decision before its answer is lost, and a null
// `told` means that the lost error itself must come out. In the last case the person is already
// declined, so matching the person isn't enough: the message has to match too.
test.each<{ what: string; request: DecisionRequest; arrives: boolean; told: object | null }>([
  {
    what: "an approval",
    request: { userIds: [4, 6], decision: "approve" },
    arrives: true,
    told: { approved: 2, declined: 0 },
  },
  {
    what: "a removal",
    request: { userIds: [2], decision: "decline", message: "Fuldt" },
    arrives: true,
    told: { approved: 0, declined: 1 },
  },
  {
    what: "an approval that never arrived",
    request: { userIds: [4], decision: "approve" },
    arrives: false,
    told: null,
  },
  {
    what: "an answer to somebody whom others have declined",
    request: { userIds: [7], decision: "decline", message: "Fuldt" },
    arrives: false,
    told: null,
  },
])("$what without an answer is told as what it is", async ({ request, arrives, told }) => {
  const api = server();
  const lost = new ApiError(0, null);
  const losing: typeof api.decideAttendance = async (event, decision) => {
    if (arrives) await api.decideAttendance(event, decision);
    throw lost;
  };
  // Only the sending call is replaced, so the lists and the event are still read from the demo.
  const outcome = decideAttendance({ ...api, decideAttendance: losing }, 508, request);
  // Turning a rejection into a value lets one comparison cover both outcomes.
  expect(await outcome.catch((error: unknown) => error)).toEqual(told ?? lost);
});
