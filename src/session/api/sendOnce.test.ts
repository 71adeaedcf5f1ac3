/*
 * Presses send against a small server in memory that loses or refuses chosen requests, and checks
 * that each content ends up there as often as it was meant. `server` hands out the `making` that
 * `sendOnce` works with, and `texts` shows what was really made. The mark of the newest thing made
 * lives in the tested module and outlasts a test, so `time` is shared too and only rises: things
 * of a later test are newer than that mark and can be found.
 */
import { setOwner } from "@/session/cache/ownedFiles";
import { ApiError } from "./ApiError";
import { keptSend } from "./keptSend";
import {
  ArrivedBefore,
  createSendMemory,
  createSendOnce,
  hasArrived,
  type Making,
  seekArrived,
  sendOnce,
  type Unanswered,
} from "./sendOnce";
import { hearServerTime } from "./serverClock";

interface Thing {
  text: string;
  createdAt: string;
  isDeleted?: boolean;
}

/** Each thing is made a second after the one before. */
let time = Date.now();

/**
 * A server that makes one thing for each key. `lost` tells of each request what becomes of it: its answer is lost, it never
 * arrives, it is refused, or its answer is lost and the second try comes too soon; the others succeed. While it can't be
 * read, nobody can look.
 */
function server(...lost: ("answer" | "request" | "refused" | "tooSoon" | null)[]) {
  // Keyed by idempotency key, so a second thing with the same text appears only under another key.
  const made = new Map<string, Thing>();
  const state = { canBeRead: true };
  const make = (text: string) => ({ text, createdAt: new Date((time += 1000)).toISOString() });
  const read = () => {
    if (!state.canBeRead) throw new ApiError(0, "no network");
    return Array.from(made.values()).filter(({ isDeleted }) => !isDeleted);
  };
  const making: Making<string, Thing> = {
    async send(text, key) {
      // Each send uses up one entry, also a repeated one; past the end nothing goes wrong.
      const fault = lost.shift();
      if (fault === "refused") throw new ApiError(422, null);
      // A known key gives back the first thing, even a deleted one, as a server does that
      // remembers its keys.
      if (fault !== "request") made.set(key, made.get(key) ?? make(text));
      const thing = made.get(key);
      // Thrown after the thing was stored: the refusal hides that an earlier try has arrived.
      if (fault === "tooSoon") throw new ApiError(429, null);
      if (fault || !thing) throw new ApiError(0, "no answer");
      return thing;
    },
    seek: async (text, since) =>
      read().find((thing) => thing.text === text && Date.parse(thing.createdAt) > since) ?? null,
    // Compares by identity, which works because `send` returns the very object that is stored.
    async find(thing) {
      if (!read().includes(thing)) throw new ApiError(404, null);
    },
  };
  const texts = () => Array.from(made.values(), ({ text, isDeleted }) => (isDeleted ? "(slettet)" : text));
  return { making, made, state, texts };
}

test("what arrived without an answer is found before a failure is told", async () => {
  const { making, texts } = server("answer");
  const send = createSendOnce<string, Thing>();
  expect(await send("Fodbold U10", making)).toMatchObject({ text: "Fodbold U10" });
  // Answered, the same words are meant as new ones.
  await send("Fodbold U10", making);
  // The first press found its thing and cleared the memory, so the second went out under a new
  // key.
  expect(texts()).toEqual(["Fodbold U10", "Fodbold U10"]);
});

test("the same words that were sent a moment ago don't pass for those that never arrived", async () => {
  const { making, texts } = server(null, "request");
  const send = createSendOnce<string, Thing>();
  await send("Tak!", making);
  // `since` is here the `createdAt` of the first "Tak!", and `seek` wants something strictly
  // later, so the first isn't taken for the second.
  await expect(send("Tak!", making)).rejects.toMatchObject({ status: 0 });
  await send("Tak!", making);
  expect(texts()).toEqual(["Tak!", "Tak!"]);
});

test("after a failure the same is sent once, and something else only when its writer has heard of the first", async () => {
  const { making, texts, state } = server("answer", "answer");
  const send = createSendOnce<string, Thing>();
  state.canBeRead = false;
  await expect(send("Fodbold U10", making)).rejects.toMatchObject({ status: 0 });
  // The look fails, but the same content may go out again under its old key, which makes nothing
  // new.
  await expect(send("Fodbold U10", making)).rejects.toMatchObject({ status: 0 });
  // As long as nobody can look, nothing else goes out.
  await expect(send("Fodbold U12", making)).rejects.toMatchObject({ status: 0 });
  expect(texts()).toEqual(["Fodbold U10"]);

  state.canBeRead = true;
  const open = jest.fn();
  // Turns the rejection into a value, so that its type and its `open` can be checked.
  const told = await send("Fodbold U12", { ...making, open }).catch((error: unknown) => error);
  expect(told).toBeInstanceOf(ArrivedBefore);
  if (told instanceof ArrivedBefore) told.open?.();
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ text: "Fodbold U10" }));
  expect(texts()).toEqual(["Fodbold U10"]);
  // The memory was cleared when the earlier one was reported, so this press sends without looking
  // back.
  await send("Fodbold U12", making);
  expect(texts()).toEqual(["Fodbold U10", "Fodbold U12"]);
});

test("what never arrived doesn't go out any more once the form says something else", async () => {
  const { making, texts } = server("request");
  const send = createSendOnce<string, Thing>();
  await expect(send("offentlig", making)).rejects.toMatchObject({ status: 0 });
  await send("skjult", making);
  expect(texts()).toEqual(["skjult"]);
});

test("what was deleted or refused meanwhile is made anew", async () => {
  const { making, made, state, texts } = server("answer");
  const send = createSendOnce<string, Thing>();
  state.canBeRead = false;
  await send("Hej", making).catch(() => {});
  state.canBeRead = true;
  // Its writer has seen it in the list.
  made.forEach((thing) => (thing.isDeleted = true));
  // The look finds nothing, the old key brings back the deleted thing, `find` raises 404 for it,
  // and only then does a send with a new key make another.
  await send("Hej", making);
  expect(texts()).toEqual(["(slettet)", "Hej"]);

  const refused = server("refused");
  await expect(send("Hov", refused.making)).rejects.toMatchObject({ status: 422 });
  await send("Hej", refused.making);
  expect(refused.texts()).toEqual(["Hej"]);
});

test("who is told to wait has perhaps been heard before", async () => {
  const { making, texts } = server("tooSoon");
  const send = createSendOnce<string, Thing>();
  await expect(send("Fodbold U10", making)).rejects.toMatchObject({ status: 429 });
  // After a 429 the memory holds a new key, under which another send would make a second thing.
  // The look before sending finds the first one and prevents that.
  expect(await send("Fodbold U10", making)).toMatchObject({ text: "Fodbold U10" });
  expect(texts()).toEqual(["Fodbold U10"]);
});

test("where nobody can look, something else is simply another thing", async () => {
  const { making, texts } = server("answer");
  const send = createSendOnce<string, Thing>();
  await send("gammel kode", { send: making.send }).catch(() => {});
  // Without `seek` the look gives null, so the unanswered content is forgotten and the new one
  // goes out.
  await send("ny kode", { send: making.send });
  expect(texts()).toEqual(["gammel kode", "ny kode"]);
});

test("what was on its way when the app was closed is known at the next start, to its user and its form alone", async () => {
  const { making, texts } = server();
  const unanswered: Making<string, Thing> = {
    ...making,
    // The thing is made, but the answer never comes, so the send stays pending and its memory is
    // never cleared.
    send: (...sent) => making.send(...sent).then(() => new Promise(() => {})),
  };
  setOwner(1);
  void createSendOnce<string, Thing>(keptSend("post:have"))("Hej", unanswered);
  await new Promise(process.nextTick);
  // Each `keptSend` is created anew, as after a start, so what it knows can't come from the object
  // used for sending.
  expect(await hasArrived("Hej", making, keptSend("post:have"))).toBe(true);
  expect(await hasArrived("Hej alle", making, keptSend("post:have"))).toBe(false);
  expect(await hasArrived("Hej", making, keptSend("post:by"))).toBe(false);
  setOwner(2);
  expect(await hasArrived("Hej", making, keptSend("post:have"))).toBe(false);
  setOwner(1);
  // Finds the thing by its kept record and returns it without sending.
  await createSendOnce<string, Thing>(keptSend("post:have"))("Hej", making);
  expect(texts()).toEqual(["Hej"]);
});

describe("once the server has told its time", () => {
  const MINUTE_MS = 60_000;
  const DAY_MS = 24 * 60 * MINUTE_MS;
  const lost = async (): Promise<never> => {
    throw new ApiError(0, "no answer");
  };
  /** A press that got no answer, by a phone whose clock is a day wrong. */
  async function pressed(error: number): Promise<Unanswered | null> {
    // The wrong clock falsifies `at`, whereas `since` must still follow the server's time.
    jest.spyOn(Date, "now").mockReturnValue(Date.now() + error);
    const memory = createSendMemory();
    // With no `seek` the failure stands, and the record stays in the memory to be returned.
    await sendOnce("Hvem kommer?", { send: lost }, memory).catch(() => {});
    jest.restoreAllMocks();
    return memory.get();
  }

  test.each([0, DAY_MS, -DAY_MS])("what was there before a press isn't taken for it", async (error) => {
    // Five days ahead of all that was made above, so the mark of the newest thing lies far below
    // and `since` is the server's time less ten seconds.
    const now = Date.now() + 5 * DAY_MS;
    hearServerTime(new Date(now).toUTCString());
    // Without a time that may be read.
    ["", null].forEach(hearServerTime);
    const sent = await pressed(error);
    const found = async (createdAt: number) => {
      // Stands for a list with a single thing in it, made at `createdAt`.
      const seek = async (_text: string, since: number) => (createdAt > since ? { createdAt } : null);
      return sent && seekArrived(sent, { seek });
    };
    expect(await found(now - MINUTE_MS)).toBeNull();
    // The same second may be told as one that lies a little before.
    expect(await found(now - 2000)).not.toBeNull();
    expect(await found(now + MINUTE_MS)).not.toBeNull();
  });

  // Has to come after the cases above: it moves the newest mark six days ahead, and with a server
  // time of five days ahead `since` would then lie ten seconds after that time, too late for `now
  // - 2000`.
  test("what was answered with nothing doesn't pass for the same that never arrived", async () => {
    // 900 ms into a second S. The answer tells only S, the mark becomes at least S + 1000 ms, and
    // the thing made at S + 900 ms isn't taken for the next press. Without the added second it
    // would be.
    const createdAt = Math.ceil(Date.now() / 1000) * 1000 + 6 * DAY_MS + 900;
    const send = async () => {
      // Answers tell whole seconds.
      hearServerTime(new Date(createdAt).toUTCString());
      return null;
    };
    await sendOnce("Tak!", { send }, createSendMemory());
    const seek = async (_text: string, since: number) => (createdAt > since ? { createdAt } : null);
    const again = sendOnce<string, unknown>("Tak!", { send: lost, seek }, createSendMemory());
    await expect(again).rejects.toThrow(ApiError);
  });
});
