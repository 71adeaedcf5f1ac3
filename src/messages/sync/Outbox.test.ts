import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import { Outbox } from "./Outbox";
import { testMessage } from "../testing/testMessages";
import { createTestServer } from "../testing/testServer";

const CONVERSATION = 7;

let server: ReturnType<typeof createTestServer>;
let outbox: Outbox;
let arrived: number[];
const waiting = () => outbox.to(CONVERSATION).map(({ body, failed }) => (failed ? `${body}!` : body));
const send = (body: string, after = 10) =>
  void outbox.send(server.api, CONVERSATION, { body, replyTo: null, uploadIds: [], previews: [], after });
const tempId = () => outbox.to(CONVERSATION)[0]?.tempId ?? "";
const stored = (id: number, bodyMarkdown: string) =>
  testMessage(id, { bodyMarkdown, isMine: true, author: null });

beforeEach(() => {
  jest.useFakeTimers();
  forgetEverything();
  setOwner(1);
  server = createTestServer();
  outbox = new Outbox();
  arrived = [];
  outbox.onSent(CONVERSATION, (id) => {
    arrived.push(id);
    return false;
  });
});
afterEach(() => jest.useRealTimers());

test("messages leave in the order in which they were written", async () => {
  send("Hej");
  send("Er du der?");
  await jest.advanceTimersByTimeAsync(0);
  expect(server.asked).toHaveLength(1);
  await server.last().answer(stored(11, "Hej"));
  await server.last().answer(stored(12, "Er du der?"));
  expect(arrived).toEqual([11, 12]);
  // They stay in sight until the conversation has been read again.
  expect(waiting()).toEqual(["Hej", "Er du der?"]);
  outbox.recognise(CONVERSATION, [stored(11, "Hej")]);
  expect(waiting()).toEqual(["Er du der?"]);
});

test("a failed message is sent again under its key, also when the app was ended meanwhile", async () => {
  send("Hej");
  await jest.advanceTimersByTimeAsync(0);
  await server.last().refuse(0);
  expect(waiting()).toEqual(["Hej!"]);

  outbox = new Outbox();
  outbox.onSent(CONVERSATION, () => true);
  expect(waiting()).toEqual(["Hej!"]);
  void outbox.retry(server.api, CONVERSATION, tempId());
  void outbox.retry(server.api, CONVERSATION, tempId());
  await jest.advanceTimersByTimeAsync(0);
  const [first, second, ...more] = server.asked;
  expect(second?.idempotencyKey).toBe(first?.idempotencyKey);
  expect(more).toEqual([]);
  await server.last().answer(stored(11, "Hej"));
  expect(waiting()).toEqual([]);

  setOwner(2);
  expect(new Outbox().to(CONVERSATION)).toEqual([]);
});

test("a message whose answer was lost is recognised when a read brings it; the same words at another time are others", async () => {
  jest.setSystemTime(Date.parse(stored(1, "").createdAt));
  send("ok");
  send("ok");
  outbox.recognise(CONVERSATION, [
    stored(9, "ok"),
    testMessage(12, { bodyMarkdown: "ok" }),
    { ...stored(13, "ok"), createdAt: new Date(Date.now() + 3_600_000).toISOString() },
  ]);
  expect(waiting()).toEqual(["ok", "ok"]);
  outbox.recognise(CONVERSATION, [stored(14, "ok")]);
  // The second one comes after the first.
  outbox.recognise(CONVERSATION, [stored(14, "ok")]);
  expect(waiting()).toEqual(["ok"]);

  await jest.advanceTimersByTimeAsync(0);
  await server.last().refuse(422);
  outbox.recognise(CONVERSATION, [stored(15, "ok")]);
  expect(waiting()).toEqual(["ok!"]);
});

test("what was sent after its conversation was left stays until that is read again, also past a restart", async () => {
  outbox = new Outbox();
  send("På vej");
  await jest.advanceTimersByTimeAsync(0);
  await server.last().answer(stored(20, "På vej"));
  expect(waiting()).toEqual(["På vej"]);
  outbox = new Outbox();
  expect(waiting()).toEqual(["På vej"]);
  outbox.recognise(CONVERSATION, [stored(19, "før")]);
  expect(waiting()).toEqual(["På vej"]);
  outbox.recognise(CONVERSATION, [stored(20, "På vej")]);
  expect(waiting()).toEqual([]);
});
