/*
 * Runs `sendDeletion` over scripted statuses and checks how it ends. The list must also be used
 * up, which shows that a lost answer, such as the 0 before 410, has led to a second request.
 */
import { ApiError } from "./ApiError";
import { sendDeletion } from "./sendDeletion";

test.each([
  { what: "was done", answers: [200], done: true },
  { what: "is gone already", answers: [404], done: true },
  { what: "went with a lost answer", answers: [0, 410], done: true },
  { what: "went at the second try", answers: [502, 200], done: true },
  { what: "nobody can be asked about", answers: [0, 0], done: false },
  { what: "is refused", answers: [403], done: false },
])("a deletion that $what", async ({ answers, done }) => {
  const left = [...answers];
  const deleting = sendDeletion(async () => {
    const status = left.shift() ?? 0;
    if (status !== 200) throw new ApiError(status, null);
  });
  const result = await deleting.then(
    () => true,
    () => false,
  );
  expect([result, left]).toEqual([done, []]);
});
