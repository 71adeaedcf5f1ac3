import { createDemo } from "@/demo/createDemo";
import { ApiError } from "@/session/api/ApiError";
import { createApi } from "@/session/api/createApi";
import { deleteEvent, sendOrRead } from "./lostAnswers";
import type { AttendanceAnswer, EventRecord } from "./records";

const lost = new ApiError(0, null);
const missing = new ApiError(404, null);
const full = new ApiError(409, null);
let sample: EventRecord;

beforeAll(async () => {
  const { transport } = createDemo({ storeShots: false });
  sample = (await createApi(transport).event(502)).data;
});

// `myRsvp` is what the second reading finds: null is an event without an answer, and undefined
// makes the reading itself fail.
test.each([
  { what: "arrived", refusal: lost, myRsvp: "going" as const, told: "going" },
  { what: "never arrived", refusal: lost, myRsvp: null, told: lost },
  { what: "was refused", refusal: full, myRsvp: "interested" as const, told: full },
  { what: "is unknown to the end", refusal: lost, myRsvp: undefined, told: lost },
])("an answer to an event that $what is told as what it is", async ({ refusal, myRsvp, told }) => {
  const event = jest.fn(async () => {
    if (myRsvp === undefined) throw lost;
    return { data: { ...sample, myRsvp }, meta: {} };
  });
  // Sending fails in every case, so the outcome rests on the reading and on whether it says
  // "going".
  const answer = sendOrRead(
    { event },
    502,
    () => Promise.reject<{ data: AttendanceAnswer }>(refusal),
    (read) => read.myRsvp === "going",
  );
  // Success and failure are folded into one value. `toBe` then demands the very error that sending
  // threw, not the one from the reading.
  await expect(
    answer.then(
      (given) => given.myRsvp,
      (error: unknown) => error,
    ),
  ).resolves.toBe(told);
});

// A 404 to the deletion counts as done even if the event can't be read. After a 403 a 404 from the
// reading doesn't, as the deletion was refused.
test.each([
  { what: "is gone already", refusal: missing, read: lost, done: true },
  { what: "went with a lost answer", refusal: lost, read: missing, done: true },
  { what: "is still there", refusal: lost, read: null, done: false },
  { what: "isn't the user's", refusal: new ApiError(403, null), read: missing, done: false },
])("deleting an event that $what", async ({ refusal, read, done }) => {
  const api = {
    deleteEvent: () => Promise.reject(refusal),
    event: () => (read ? Promise.reject(read) : Promise.resolve({ data: sample, meta: {} })),
  };
  const result = await deleteEvent(api, 502).then(
    () => true,
    () => false,
  );
  expect(result).toBe(done);
});
