/*
 * Runs each listed operation of the client against a demo of its own and gathers what is wrong
 * with the answers, so that one run shows every fault. An answer is checked against its promised
 * record and must not change when it is made whole. Operations that the sample can't answer are
 * named, and they have to fail.
 */
import { createApi } from "@/session/api/createApi";
import { makeWhole } from "@/session/api/wholeRecords";
import { isRecord } from "@/session/isRecord";
import { createDemo } from "./createDemo";
import { createRecordCheck } from "./testing/createRecordCheck";
import { OPERATIONS } from "./testing/operations";

/** What the sample doesn't hold. The client treats these refusals as it would a server's. */
const UNANSWERED = new Set([
  "leavePreview",
  "groupChat",
  "createGroupChat",
  "requestAccountCode",
  "requestEmailChange",
  "confirmEmailChange",
  "deleteAccount",
  "removalPreview",
  "groupBot",
  "setExperiment",
  "conversationsWith",
  "rejoin",
]);

/** An empty list would fit any type. */
function isEmptyList(answer: unknown): boolean {
  const data = typeof answer === "object" && answer !== null && "data" in answer ? answer.data : null;
  return Array.isArray(data) && data.length === 0;
}

jest.useFakeTimers();

/** A record that lacks nothing stays as it is when answers are made whole. */
function changesWhenMadeWhole(name: string, answer: unknown): string[] {
  // The trip through JSON leaves out undefined fields, as sending would, and the clone keeps the
  // original apart from what makeWhole changes in place.
  const sent: unknown = JSON.parse(JSON.stringify(answer));
  const whole = structuredClone(sent);
  makeWhole(whole);
  const changes: string[] = [];
  const compare = (before: unknown, after: unknown, at: string) => {
    if (isRecord(before) && isRecord(after)) {
      // The fields of both sides are walked, so one that was added is found as well as one that
      // was changed.
      for (const field of Object.keys({ ...before, ...after }))
        compare(before[field], after[field], `${at}.${field}`);
    } else if (Array.isArray(before) && Array.isArray(after) && before.length === after.length) {
      // Lists of different lengths don't come this far and are reported whole by the last branch,
      // which treats a missing field and null as the same.
      before.forEach((entry, index) => compare(entry, after[index], `${at}[${index}]`));
    } else if ((before ?? null) !== (after ?? null)) {
      changes.push(`${at}: ${JSON.stringify(before)} became ${JSON.stringify(after)}`);
    }
  };
  compare(sent, whole, name);
  return changes;
}

test("every operation of the facade is answered with the record that it promises", async () => {
  const recordFaults = createRecordCheck();
  const faults = Object.entries(OPERATIONS).map(async ([name, operation]) => {
    const found = await operation(createApi(createDemo({ storeShots: false }).transport)).then(
      (data) =>
        isEmptyList(data)
          ? [`${name}: an empty list`]
          : [...recordFaults(name, data), ...changesWhenMadeWhole(name, data)],
      (error: unknown) => [`${name}: ${String(error)} ${JSON.stringify(error)}`],
    );
    // An operation that begins to be answered fails the test until its name is taken off the list.
    if (UNANSWERED.has(name)) return found.length > 0 ? [] : [`${name} is answered now`];
    return found;
  });
  // The operations are all under way before the faked clock moves. Awaiting them first could wait
  // forever on a timer that nothing advances.
  await jest.advanceTimersByTimeAsync(1000);
  expect((await Promise.all(faults)).flat()).toEqual([]);
}, 30_000);
