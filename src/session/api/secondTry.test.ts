import type { ApiRequest, TransportResponse } from "./records";
import { createRequests } from "./requests";
import { withSecondTry } from "./secondTry";

const OK = { status: 200, body: { data: {}, meta: {} } };

function asked(...answers: number[]) {
  const sent: ApiRequest[] = [];
  const request = async (one: ApiRequest): Promise<TransportResponse> => {
    sent.push(one);
    const status = answers.shift() ?? 200;
    return status === 200 ? OK : { status, body: null };
  };
  const transport = { request, upload: jest.fn(), uploadVideo: jest.fn() };
  return { sent, ...withSecondTry(createRequests(transport)) };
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
  expect([result, sent.length]).toEqual([done, answers.length]);
});

test("an entry is added to its list once, until people have seen the list again", async () => {
  const { get, post, sent } = asked(200, 0, 0, 200, 200, 0, 0, 200, 200);
  const add = (email: string) => post("/invites", { email }).catch(() => {});
  const keys = () => sent.splice(0).map(({ idempotencyKey }) => idempotencyKey);

  await get("/invites");
  await add("a@kavro.example");
  await add("a@kavro.example");
  await add("a@kavro.example");
  const [, first, second, again, anew] = keys();
  expect([second, again]).toEqual([first, first]);
  expect(anew).not.toBe(first);

  await add("b@kavro.example");
  await get("/invites");
  await add("b@kavro.example");
  const [lost, , , afterSeen] = keys();
  expect(afterSeen).not.toBe(lost);
});
