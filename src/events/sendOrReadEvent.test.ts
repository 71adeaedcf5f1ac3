/*
 * Checks what `sendOrReadEvent` tells when sending fails, as it does in each case here. The table
 * pairs the error from sending with what the event shows when read, and names the answer or error
 * that must come out.
 */
import { createDemo } from "@/demo/createDemo";
import { ApiError } from "@/session/api/ApiError";
import { createApi } from "@/session/api/createApi";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { OutcomeUnknown } from "@/session/api/sendOrRead";
import { sendOrReadEvent } from "./sendOrReadEvent";
import type { AttendanceAnswer, EventRecord } from "./records";

const lost = new ApiError(0, null);
const full = new ApiError(409, null);
const replaced = new NoLongerWanted();
/**
 * This is filled before the tests run but after the table is built, so the table can't use it.
 */
let sample: EventRecord;

beforeAll(async () => {
  const { transport } = createDemo({ storeShots: false });
  sample = (await createApi(transport).event(502)).data;
});

// A null `myRsvp` is an event read without an answer, while undefined makes the reading fail too.
// In the "replaced" row the event does say "going", yet the error must still come out.
test.each([
  { what: "arrived", refusal: lost, myRsvp: "going" as const, told: "going" },
  { what: "never arrived", refusal: lost, myRsvp: null, told: lost },
  { what: "was refused", refusal: full, myRsvp: "interested" as const, told: full },
  { what: "was changed since", refusal: replaced, myRsvp: "going" as const, told: replaced },
  { what: "is unknown to the end", refusal: lost, myRsvp: undefined, told: new OutcomeUnknown() },
])("an answer to an event that $what is told as what it is", async ({ refusal, myRsvp, told }) => {
  const event = jest.fn(async () => {
    if (myRsvp === undefined) throw lost;
    return { data: { ...sample, myRsvp }, meta: {} };
  });
  const answer = sendOrReadEvent(
    { event },
    502,
    () => Promise.reject<{ data: AttendanceAnswer }>(refusal),
    (read) => read.myRsvp === "going",
  );
  // `toEqual` doesn't ask for the same object, so the `OutcomeUnknown` made in the table can match
  // the one thrown.
  await expect(
    answer.then(
      (given) => given.myRsvp,
      (error: unknown) => error,
    ),
  ).resolves.toEqual(told);
});
