/*
 * Watches one record through an observer whose requests hang until the test answers them, and
 * checks what a screen would see while a failed record is asked for again. The tests never call
 * keepFailures themselves: the imported client has to apply it already.
 */
import { QueryObserver } from "@tanstack/react-query";
import { ApiError } from "@/session/api/ApiError";
import { queryClient } from "./queryClient";

// Every case uses the same key, so a failure left in the cache would reach the next one.
afterEach(() => queryClient.clear());

/**
 * Far below the poll's 5000 ms, so that no poll starts by itself between two answers.
 */
const soon = () => jest.advanceTimersByTimeAsync(10);

/** A record on screen whose requests are answered by hand. */
function watched(refetchInterval: number | false) {
  const answers: ((answer: string | Error) => void)[] = [];
  const observer = new QueryObserver(queryClient, {
    queryKey: ["record"],
    queryFn: () =>
      new Promise<string>((resolve, reject) =>
        answers.push((answer) => (typeof answer === "string" ? resolve(answer) : reject(answer))),
      ),
    retry: false,
    refetchInterval,
  });
  return {
    answer: async (answer: string | Error) => {
      // The oldest request is answered first; with none waiting, nothing happens.
      answers.shift()?.(answer);
      await soon();
    },
    look: () => observer.subscribe(() => {}),
    readAgain: () => void observer.refetch(),
    state: () => {
      const { status, data, error } = observer.getCurrentResult();
      return data ?? error ?? status;
    },
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each([
  {
    what: "a polled record that couldn't be read",
    poll: 5000,
    failure: new Error("No network"),
    stays: true,
  },
  { what: "a record that isn't there", poll: false as const, failure: new ApiError(404, null), stays: true },
  { what: "any other", poll: false as const, failure: new Error("No network"), stays: false },
])("while it is read again, the failure of $what stays: $stays", async ({ poll, failure, stays }) => {
  const record = watched(poll);
  const leave = record.look();
  await record.answer(failure);
  expect(record.state()).toBe(failure);

  record.readAgain();
  expect(record.state()).toBe(stays ? failure : "pending");
  await record.answer("here");
  expect(record.state()).toBe("here");
  leave();
});

it("loads anew when it is looked at again", async () => {
  // A disabled observer stays on the query without making it active. When the other one leaves,
  // the query still has an observer, yet its failure must be forgotten, or the next look would
  // show it instead of "pending".
  const card = new QueryObserver(queryClient, { queryKey: ["record"], enabled: false });
  const closeCard = card.subscribe(() => {});
  const record = watched(5000);
  const leave = record.look();
  await record.answer(new Error("No network"));
  record.readAgain();
  leave();
  await record.answer(new Error("No network"));
  const leaveAgain = record.look();
  expect(record.state()).toBe("pending");
  leaveAgain();
  closeCard();
});
