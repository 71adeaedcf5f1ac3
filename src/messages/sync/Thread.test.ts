/*
 * Drives a `Thread` through loads, polls and the user's own changes while the clock and the server
 * stand still until told otherwise. Each test starts with emptied stores and a new server, creates
 * its own thread, moves the fake clock to let requests go out, then answers or refuses them in an
 * order of its choosing. Late and crossing answers can thus be staged exactly. What counts is the
 * view that comes out, at times also the copy on disk, the requests asked and the promises
 * returned.
 */
import { ApiError } from "@/session/api/ApiError";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { keepMessages, readMessages } from "@/session/cache/messageFiles";
import { getDraft } from "@/session/drafts";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import { editOf } from "../messageIn";
import { testMessage, testMessages } from "../testing/testMessages";
import { createTestServer } from "../testing/testServer";
import { Thread } from "./Thread";

const CONVERSATION = 7;

let server: ReturnType<typeof createTestServer>;
let thread: Thread;
const shown = () => thread.current();
const ids = () => shown().messages.map(({ id }) => id);
const texts = () => shown().messages.map(({ bodyMarkdown }) => bodyMarkdown);
/**
 * The async variant also lets promises go on between timers. `seconds(0)` therefore moves no time,
 * but runs what is already due, such as a change whose turn has come in its chain.
 */
const seconds = (n: number) => jest.advanceTimersByTimeAsync(n * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  forgetEverything();
  setOwner(1);
  server = createTestServer();
});
afterEach(() => {
  // Stops the loop while its timer is still a fake one. Every test has to assign `thread` for
  // this.
  thread.setLive(false);
  jest.useRealTimers();
});

function create(): void {
  thread = new Thread(CONVERSATION, server.api);
  // Not awaited, as it ends only once the test has answered. Going live before that starts no loop
  // yet: the reload does so when it ends.
  void thread.reload();
  thread.setLive(true);
}

async function open(from: number, to: number): Promise<void> {
  create();
  await server.last().answer(testMessages(from, to));
}

/** Waits until the next poll has been asked. */
async function poll() {
  // A poll is due 3 s after the last read unless an answer has named another pause, and the next
  // is planned only when this one has ended. Five seconds thus bring one request, which stays open
  // until the test answers it.
  await seconds(5);
  return server.last();
}

// The copy holds 1 to 40, and a full page is 40 messages. 31 to 70 reaches into the copy, so 1 to
// 30 stay. 41 to 80 begins after it, so the copy is dropped, as there might be a gap. 35 to 45
// isn't full and so is everything there is: 1 to 34 go.
test.each([
  ["overlaps", [31, 70], [1, 70]],
  ["only follows", [41, 80], [41, 80]],
  ["is the whole conversation", [35, 45], [35, 45]],
])("the copy on disk shows at once, and a first page that %s", async (_, [from = 0, to = 0], after) => {
  keepMessages(CONVERSATION, testMessages(1, 40));
  create();
  expect([ids().length, shown().loaded, shown().hasOlder]).toEqual([40, false, true]);
  await server.last().answer(testMessages(from, to));
  expect([ids()[0], ids().at(-1)]).toEqual(after);
  expect(readMessages(CONVERSATION)?.at(-1)?.id).toBe(after[1]);
});

test("a short copy is the conversation's beginning only once a read has said so", async () => {
  keepMessages(CONVERSATION, testMessages(31, 39));
  create();
  // Nine messages are less than a page, which alone proves nothing, and a failure adds no
  // knowledge: `hasOlder` stays null. The short page read next settles it, and is kept on disk
  // with that fact, so the last thread knows it before any answer.
  await server.last().refuse(0);
  expect([ids().length, shown().hasOlder]).toEqual([9, null]);
  await open(31, 39);
  expect(shown().hasOlder).toBe(false);
  create();
  expect(shown().hasOlder).toBe(false);
});

test("a poll without news draws nothing, and one with news draws only these anew", async () => {
  await open(1, 3);
  const drawn = jest.fn();
  thread.onChange(drawn);
  await (await poll()).answer(testMessages(1, 3), { state: "s1" });
  const request = await poll();
  expect(request.query).toMatchObject({ after: 0, limit: 100, ifChanged: "s1" });
  await request.answer(null, { unchanged: true, state: "s1" });
  expect(drawn).not.toHaveBeenCalled();

  const [first] = shown().messages;
  await (await poll()).answer([...testMessages(1, 2), testMessage(3, { bodyMarkdown: "rettet" })]);
  expect(texts()).toEqual(["Besked 1", "Besked 2", "rettet"]);
  // The same object, not just an equal one: an unchanged message has to keep its identity through
  // a merge.
  expect(shown().messages[0]).toBe(first);
});

test("what a complete answer lacks was deleted; a full one tells of nothing, and more is asked for at once", async () => {
  await open(1, 3);
  await (await poll()).answer([testMessage(1), testMessage(3)]);
  expect(ids()).toEqual([1, 3]);
  // 100 rows fill a poll, so the lack of 1 and 3 among them doesn't mean deletion: 2 held and 100
  // new make 102. As the answer ends beyond what was held, the next poll is due without a pause,
  // and its anchor 43 has 44 to 103 read again.
  await (await poll()).answer(testMessages(4, 103));
  expect([ids().length, ids()[0]]).toEqual([102, 1]);
  await seconds(0);
  expect(server.last().query).toMatchObject({ after: 43 });
});

test("the copy goes with the last message, and with the conversation", async () => {
  await open(1, 1);
  await (await poll()).answer([]);
  expect(readMessages(CONVERSATION)).toBeNull();

  keepMessages(CONVERSATION, testMessages(1, 40));
  create();
  // Unlike a lost connection, a 404 says that the conversation can't be read any more, so what is
  // shown and what is on disk both go.
  await server.last().refuse(404);
  expect([ids(), shown().loaded, readMessages(CONVERSATION)]).toEqual([[], true, null]);
});

test("an overtaken answer changes nothing, and a failed poll is followed by another", async () => {
  await open(1, 2);
  const late = await poll();
  void thread.reload();
  await server.last().answer(testMessages(1, 3));
  // The reload has raised the count of reads, so this answer is dropped. It still has to come,
  // since the loop plans its next poll only after this one has ended.
  await late.answer(testMessages(1, 1));
  expect(ids()).toEqual([1, 2, 3]);
  await (await poll()).refuse(0);
  expect([ids(), shown().error]).toEqual([[1, 2, 3], expect.any(ApiError)]);
  await (await poll()).answer(testMessages(1, 3));
  expect(shown().error).toBeNull();
});

test("a message that was sent is read at once, and every one that a read has brought is told of", async () => {
  const told: number[] = [];
  thread = new Thread(CONVERSATION, server.api, (arrived) => told.push(...arrived.map(({ id }) => id)));
  void thread.reload();
  thread.setLive(true);
  await server.last().answer(testMessages(1, 2));
  // 2 is held already, whereas 4 isn't and sets off a poll at once, outside the loop's rhythm.
  expect([thread.expect(2), thread.expect(4)]).toEqual([true, false]);
  await seconds(0);
  await server.last().answer(testMessages(1, 4));
  expect(told).toEqual([1, 2, 3, 4]);

  const late = await poll();
  thread.leave();
  await late.answer(testMessages(1, 5));
  expect(told).toHaveLength(4);
});

test("a poll that was asked before a change of the user's can't take it back", async () => {
  await open(1, 3);
  const before = await poll();
  void thread.edit(testMessage(2), "rettet");
  await seconds(0);
  await server.last().answer(testMessage(2, { bodyMarkdown: "rettet" }));
  void thread.remove(testMessage(3));
  await seconds(0);
  await server.last().answer(null);
  // Both changes were confirmed while this poll was the newest read, so its rows for 2 and 3 count
  // as older than what is held: the old text is ignored, and 3 doesn't come back.
  await before.answer(testMessages(1, 3), { state: "old" });
  expect(texts()).toEqual(["Besked 1", "rettet"]);
  // The state that it named may be older than these changes.
  expect((await poll()).query).not.toHaveProperty("ifChanged");
});

test("a refused edit or deletion is taken back, and what others did meanwhile stays", async () => {
  await open(1, 2);
  const edited = thread.edit(testMessage(1), "rettet").catch(() => "refused");
  const removed = thread.remove(testMessage(2));
  expect(texts()).toEqual(["rettet"]);
  await (await poll()).answer([testMessage(1), testMessage(2, { editedAt: "2026-03-02T09:00:00Z" })]);
  expect(texts()).toEqual(["rettet"]);
  // Counted from the newest request: the poll is 1, the deletion 2 and the edit 3.
  await server.last(3).refuse(500);
  await server.last(2).refuse(0);
  // A deletion is sent once more when no answer comes.
  await server.last().refuse(0);
  expect(await Promise.all([edited, removed])).toEqual(["refused", false]);
  expect(texts()).toEqual(["Besked 1", "Besked 2"]);
  // The poll's news went into the held messages beneath the pending deletion. Dropping that change
  // uncovers them, rather than the message as it was when the user removed it.
  expect(shown().messages[1]?.editedAt).not.toBeNull();
});

/** Saves new texts of the first message, as its composer does. */
function editFirst() {
  const edit = editOf(testMessage(1));
  return (text: string) => {
    edit.change({ text });
    // `begin` runs when the text's turn comes, not when it is saved. By raising there, it stops a
    // text that a newer one has overtaken before any request is made.
    return edit.save(({ wanted, begin }) => thread.edit(testMessage(1), wanted.bodyMarkdown, text, begin));
  };
}

test("of several new texts the newest shows at once, and those between never go out", async () => {
  await open(1, 1);
  const save = editFirst();
  void save("Kl. 18");
  await seconds(0);
  void save("Kl. 19");
  const last = save("Kl. 20");
  expect(texts()).toEqual(["Kl. 20"]);
  // The held message now says 18, but the pending change to 20 still lies over it. 19 then gives
  // up its turn, which leaves two PATCH requests for three saves.
  await server.last().answer(testMessage(1, { bodyMarkdown: "Kl. 18" }));
  expect(texts()).toEqual(["Kl. 20"]);
  await server.last().answer(testMessage(1, { bodyMarkdown: "Kl. 20" }));
  expect(await last).toEqual({ isAll: true });
  expect(server.asked.filter(({ method }) => method === "PATCH")).toHaveLength(2);
  expect(getDraft("message:edit:1")).toBeNull();
});

test("only the newest text is told to have failed, and an older one can be saved anew", async () => {
  await open(1, 1);
  const save = editFirst();
  const older = save("Kl. 18");
  await seconds(0);
  const newest = save("Kl. 19");
  await server.last().refuse(422);
  await server.last().refuse(422);
  expect(await Promise.all([older, newest])).toMatchObject([null, { problem: { status: 422 } }]);
  expect(texts()).toEqual(["Besked 1"]);
  // A text that has failed isn't remembered as saved, so the same words go out again.
  void save("Kl. 18");
  await seconds(0);
  expect(server.last().body).toEqual({ bodyMarkdown: "Kl. 18" });
});

test("a text that couldn't be saved is nobody's business once its message was deleted", async () => {
  await open(1, 1);
  const edited = thread.edit(testMessage(1), "rettet").catch((error: unknown) => error);
  void thread.remove(testMessage(1));
  await seconds(0);
  // The deletion waits behind the edit in the message's chain, yet already counts as replacing it.
  // The edit therefore fails as no longer wanted instead of with the 422.
  await server.last().refuse(422);
  expect(await edited).toBeInstanceOf(NoLongerWanted);
});

test("a burst of reactions goes out in order and ends as the server answered the last one", async () => {
  await open(1, 1);
  const reactions = () => shown().messages[0]?.reactions;
  const heart = { emoji: "❤️", count: 1, mine: true, url: null };
  // Each toggle starts from what is shown, pending changes included: add, take away, add. The
  // refused one in the middle doesn't hold up the last, whose answer replaces the guessed count of
  // 1 by the server's 3.
  void thread.toggleReaction(testMessage(1), "❤️");
  void thread.toggleReaction(testMessage(1), "❤️");
  void thread.toggleReaction(testMessage(1), "❤️");
  expect(reactions()).toEqual([heart]);
  await seconds(0);
  await server.last().answer({ messageId: 1, reactions: [heart] });
  await server.last().refuse(0);
  await server.last().answer({ messageId: 1, reactions: [{ ...heart, count: 3 }] });
  expect(server.asked.slice(-3).map(({ method }) => method)).toEqual(["PUT", "DELETE", "PUT"]);
  expect(reactions()).toEqual([{ ...heart, count: 3 }]);
});

test("older pages join, unless what they would join has been replaced", async () => {
  await open(100, 139);
  const newest = shown().messages.at(-1);
  const older = thread.loadOlder();
  void thread.loadOlder();
  expect(server.asked.filter(({ query }) => query?.before === 100)).toHaveLength(1);
  await server.last().answer(testMessages(60, 99));
  await older;
  expect([ids()[0], shown().hasOlder]).toEqual([60, true]);
  // The same object, as its bubble would be drawn anew for another.
  expect(shown().messages.at(-1)).toBe(newest);

  void thread.loadOlder();
  const late = server.last();
  void thread.reload();
  // A full page from 500 lies beyond 139, so the held messages are replaced. Joining 20 to 59 to
  // them would hide a gap, so that page is dropped, though `loadingOlder` still has to end or no
  // older page could be asked for again.
  await server.last().answer(testMessages(500, 539));
  await late.answer(testMessages(20, 59));
  expect([ids()[0], shown().loadingOlder, shown().hasOlder]).toEqual([500, false, true]);

  void thread.loadOlder();
  await server.last().refuse(0);
  // A failed older page has its own flag and leaves `error` alone, which speaks of the newest
  // messages.
  expect([shown().olderFailed, shown().error]).toEqual([true, null]);
});

test("it polls only while it can be seen, and at once when it comes back after a while", async () => {
  await open(1, 1);
  thread.setLive(false);
  await seconds(60);
  expect(server.asked).toHaveLength(1);
  thread.setLive(true);
  // The pause is measured from the last read, and 60 s have used it up. After a shorter absence
  // only the rest of it would be waited for.
  await seconds(0);
  expect(server.asked).toHaveLength(2);
});
