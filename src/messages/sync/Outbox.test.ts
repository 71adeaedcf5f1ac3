/*
 * Drives an Outbox against a test server whose requests wait until a test answers or refuses them
 * by hand. Advancing the fake timers by 0 lets promises run without moving the clock, so that
 * server.last() is the request just made. A new Outbox stands for a restart of the app and goes on
 * with what the one before it stored. A message leaves the list when a listener takes it, a read
 * brings it, or it goes back into its field.
 */
import { newDraft } from "@/compose/attachments/draftAttachment";
import { readStored, UNSENT_MESSAGES, writeStored } from "@/session/cache/fileStore";
import { conversationsKey } from "@/session/cache/keys";
import { setOwner } from "@/session/cache/ownedFiles";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { messageIn } from "../messageIn";
import { Outbox } from "./Outbox";
import { testMessage } from "../testing/testMessages";
import { createTestServer } from "../testing/testServer";

jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));

const CONVERSATION = 7;

let server: ReturnType<typeof createTestServer>;
let outbox: Outbox;
let arrived: number[];
/**
 * A failed message carries a mark, so the text Se! reads Se!! once it has failed.
 */
const waiting = () => outbox.to(CONVERSATION).map(({ body, failed }) => (failed ? `${body}!` : body));
/**
 * Not awaited, since the answer comes from the test itself, later on.
 */
const send = (body: string, after = 10) =>
  void outbox.send(server.api, CONVERSATION, { body, replyTo: null, files: [], after });
const tempId = () => outbox.to(CONVERSATION)[0]?.tempId ?? "";
const stored = (id: number, bodyMarkdown: string) =>
  testMessage(id, { bodyMarkdown, isMine: true, author: null });

beforeEach(() => {
  jest.useFakeTimers();
  // Stored messages outlive an outbox, so without this the leftovers of one test would wait in the
  // next. The owner is set before the outbox is made, as what is stored belongs to one owner.
  forgetEverything();
  setOwner(1);
  server = createTestServer();
  outbox = new Outbox();
  arrived = [];
  // False leaves an answered message in the list until a read brings it; true, as in the test of
  // retrying, takes it out at once.
  outbox.onSent(CONVERSATION, (id) => {
    arrived.push(id);
    return false;
  });
});
afterEach(() => jest.useRealTimers());

test("messages leave in the order in which they were written", async () => {
  // The inbox needs an entry in the cache, or there would be no state to see invalidated.
  queryClient.setQueryData(conversationsKey, { pages: [], pageParams: [] });
  send("Hej");
  send("Er du der?");
  await jest.advanceTimersByTimeAsync(0);
  expect(server.asked).toHaveLength(1);
  await server.last().answer(stored(11, "Hej"));
  // The inbox may have been read just before, and their writer goes back to it at once.
  expect(queryClient.getQueryState(conversationsKey)?.isInvalidated).toBe(true);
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
  // Pressed twice in a row, it may still go out only once: asked holds the first attempt and one
  // retry.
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
  // None of these fits: 9 isn't above the 10 of after, 12 isn't marked as the viewer's own, and 13
  // is an hour late.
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
  // Unlike a lost answer, a 422 says that the message wasn't taken, so the same words at 15 are
  // another message and this one stays failed.
  await server.last().refuse(422);
  outbox.recognise(CONVERSATION, [stored(15, "ok")]);
  expect(waiting()).toEqual(["ok!"]);
});

test("what was sent after its conversation was left stays until that is read again, also past a restart", async () => {
  // Made anew without onSent, so no listener takes the answer.
  outbox = new Outbox();
  send("På vej");
  await jest.advanceTimersByTimeAsync(0);
  await server.last().answer(stored(20, "På vej"));
  expect(waiting()).toEqual(["På vej"]);
  outbox = new Outbox();
  expect(waiting()).toEqual(["På vej"]);
  // The answer gave the message the id 20, so a read that brings only 19 doesn't hold it yet.
  outbox.recognise(CONVERSATION, [stored(19, "før")]);
  expect(waiting()).toEqual(["På vej"]);
  outbox.recognise(CONVERSATION, [stored(20, "På vej")]);
  expect(waiting()).toEqual([]);
});

describe("a message with a picture that the server has given up", () => {
  const field = () => messageIn(CONVERSATION);
  const uri = "file:///have.jpg";
  const picture = {
    ...newDraft(
      { uri, name: "have.jpg", type: "image/jpeg" },
      { isImage: true, isVideo: false, duration: null },
    ),
    uploadId: 5,
  };
  const refuse = () => server.last().refuse(422, { error: { code: "attachmentNotOwned" } });
  /** It was first sent days ago, without an answer. */
  async function unsent() {
    void outbox.send(server.api, CONVERSATION, { body: "Se!", replyTo: null, files: [picture], after: 10 });
    await jest.advanceTimersByTimeAsync(0);
    await server.last().refuse(0);
    await server.last().refuse(0);
    await jest.advanceTimersByTimeAsync(3 * 86_400_000);
  }
  // Ends with the refusal. The outbox then reads the conversation to learn whether the message had
  // arrived, and the calling test gives that answer.
  async function retry() {
    void outbox.retry(server.api, CONVERSATION, tempId());
    await jest.advanceTimersByTimeAsync(0);
    await refuse();
  }

  test("stands in its field again, where that is uploaded anew, once nothing else is written there", async () => {
    await unsent();
    field().change({ text: "Og så" });
    await retry();
    // Message 11 has the same words but isn't taken for the lost one; the one that is, in the next
    // test, also has upload 5 and the present time. So it counts as not arrived, yet keeps
    // waiting, as the field holds other text.
    await server.last().answer([stored(11, "Se!")]);
    expect([waiting(), field().state.get().field.content.text]).toEqual([["Se!!"], "Og så"]);

    field().change({ text: "" });
    // A new upload answers 6, which tells it from the 5 that was given up.
    field().screens.enter({ send: async () => 6 });
    outbox = new Outbox();
    await retry();
    await server.last().answer([]);
    expect(waiting()).toEqual([]);
    const { content, files, problem } = field().state.get().field;
    expect([content.text, problem]).toEqual(["Se!", expect.objectContaining({ status: 422 })]);
    expect(files.state.get().drafts).toMatchObject([{ uri, uploadId: 6 }]);
  });

  test("isn't sent anew when it had arrived, nor while nobody can tell", async () => {
    await unsent();
    await retry();
    // The read fails too, so the message may have arrived, and it stays in the list as failed.
    await server.last().refuse(0);
    expect(waiting()).toEqual(["Se!!"]);
    await retry();
    const attachments = [{ uploadId: 5 }];
    // A full read of 100 without the message settles nothing yet, so another is asked for, and
    // that one brings it as 12.
    const others = Array.from({ length: 100 }, (_, index) => testMessage(20 + index));
    await server.last().answer(others);
    await server.last().answer([{ ...stored(12, "Se!"), createdAt: new Date().toISOString(), attachments }]);
    expect([arrived, field().isEmpty]).toEqual([[12], true]);
  });

  test("is read as an older version of the app has kept it", async () => {
    await unsent();
    const file = JSON.parse(JSON.stringify(readStored(UNSENT_MESSAGES)));
    const [message] = file.waiting[0][1];
    delete message.files;
    // Two uploads but one preview: the first gets the uri, a name from the end of it, and counts
    // as an image; the second has no preview and doesn't.
    Object.assign(message, { uploadIds: [5, 8], previews: [uri] });
    writeStored(UNSENT_MESSAGES, file);
    outbox = new Outbox();
    expect(outbox.to(CONVERSATION)).toMatchObject([
      {
        files: [
          { uri, name: "have.jpg", isImage: true, uploadId: 5 },
          { isImage: false, uploadId: 8 },
        ],
      },
    ]);
  });
});
