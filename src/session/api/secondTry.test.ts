/*
 * Checks when a write goes out a second time, and in what order. `asked` puts the real requests
 * and `withSecondTry` on a transport with scripted statuses, and each test then reads from `sent`
 * what has left.
 */
import { NoLongerWanted } from "./NoLongerWanted";
import type { ApiRequest, TransportResponse } from "./records";
import { createRequests } from "./requests";
import { withSecondTry } from "./secondTry";

const OK = { status: 200, body: { data: {}, meta: {} } };

/**
 * Statuses are handed out in the order of sending, whichever write asks; once they run out, the
 * answer is 200.
 */
function asked(...answers: number[]) {
  const sent: ApiRequest[] = [];
  const atOnce = { now: 0, most: 0 };
  const request = async (one: ApiRequest): Promise<TransportResponse> => {
    sent.push(one);
    atOnce.now += 1;
    atOnce.most = Math.max(atOnce.most, atOnce.now);
    // Keeps the request open for a moment, so that an overlapping one would raise `atOnce.most` to
    // 2.
    await Promise.resolve();
    atOnce.now -= 1;
    const status = answers.shift() ?? 200;
    return status === 200 ? OK : { status, body: null };
  };
  const transport = { request, upload: jest.fn(), uploadVideo: jest.fn() };
  return { sent, atOnce, ...withSecondTry(createRequests(transport)) };
}

test.each([
  { what: "was done", answers: [200], done: true },
  { what: "is gone already", answers: [404], done: true },
  { what: "went with a lost answer", answers: [0, 410], done: true },
  { what: "went at the second try", answers: [502, 200], done: true },
  { what: "nobody can be asked about", answers: [0, 0], done: false },
  { what: "is refused", answers: [403], done: false },
  { what: "is refused after a lost answer", answers: [0, 403], done: false },
])("a deletion that $what", async ({ answers, done }) => {
  const { tell, sent } = asked(...answers);
  const result = await tell.remove("/rules/3").then(
    () => true,
    () => false,
  );
  // One request for each status: 403 ends it at once, while a first 0 or 502 brings one more.
  expect([result, sent.length]).toEqual([done, answers.length]);
});

test("what its user has decided anew isn't sent again, and the newer decision goes out after it", async () => {
  const { tell, sent, atOnce } = asked(0, 200);
  const [block, unblock] = await Promise.allSettled([tell.put("/me/blocks/5"), tell.remove("/me/blocks/5")]);
  // The PUT gets the 0 and would be repeated, but the waiting DELETE on the same path replaces
  // that repeat and gets the 200.
  expect(sent.map(({ method }) => method)).toEqual(["PUT", "DELETE"]);
  expect(atOnce.most).toBe(1);
  expect(block).toMatchObject({ reason: expect.any(NoLongerWanted) });
  expect(unblock.status).toBe("fulfilled");
});

test("of two settings neither is lost nor waits for the other, nor of two entries", async () => {
  const { tell, sent } = asked(0, 200, 200, 0, 0, 200, 200);
  await Promise.all([tell.patch("/me", { theme: "dark" }), tell.patch("/me", { textSize: 2 })]);
  // `splice` also empties the record for the comments below.
  expect(sent.splice(0).map(({ body }) => body)).toEqual([
    { theme: "dark" },
    { textSize: 2 },
    { theme: "dark" },
  ]);
  await Promise.all(["Hej", "Hej"].map((text) => tell.post("/posts/5/comments", { text })));
  // Equal texts on one path are still two entries: both get a 0 first, and both go out again.
  expect(sent).toHaveLength(4);
});
