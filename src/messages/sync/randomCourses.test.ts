/*
 * Plays random courses of sending, reading, editing, deleting, leaving and restarting against a
 * `ModelServer`, with real `Outbox` and `Thread` objects inside a `Phone`. `run` takes a step,
 * lets fake time pass and asks `faults` whether the screen can be right; the first fault ends the
 * course. Then the network turns good, what waits is sent, older pages are read, and the screen is
 * compared with the server. One seeded generator decides steps, waits and network, so a failing
 * course can be repeated.
 */
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import type { Message } from "../records";
import { testMessage } from "../testing/testMessages";
import { ModelServer, type ConversationApi } from "../testing/ModelServer";
import { Outbox } from "./Outbox";
import { Thread } from "./Thread";

// Random courses of events in one conversation, on a poor network and past restarts of the app. KAVRO_COURSES=20000
// runs as many, for some minutes; KAVRO_COURSE=17 runs that one alone.

const CONVERSATION = 7;
const STEPS = 40;
/** Further back, nobody is told of what others change. */
const FRESH = 40;

const only = Number(process.env.KAVRO_COURSE) || null;
const count = Number(process.env.KAVRO_COURSES) || 150;

/** The same numbers from 0 to 1 for the same seed. */
function dice(seed: number): () => number {
  let state = seed * 2_654_435_761;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // `>>> 0` makes the number unsigned, so the result is at least 0 and below 1. `upTo(3)`
    // therefore gives 0, 1 or 2.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  };
}

/** The app as it runs from one start to the next, with the conversation open or not. */
class Phone {
  outbox = new Outbox();
  thread: Thread | null = null;
  /**
   * Marks one start of the app by its identity alone. `connect` holds on to the object of its
   * time, so after `restart` the comparison fails and the old connection gets no more answers.
   */
  private start = {};
  private api: ConversationApi;
  private stop = () => {};
  /** What the open conversation has shown so far. */
  private readonly seen = new Set<number>();
  /**
   * Ids that the user has asked to delete. `faults` leaves them out of what the screen must show,
   * whether or not the server has removed them yet.
   */
  private readonly leaving = new Set<number>();
  /** What the user has written, in order. */
  readonly texts: string[] = [];

  constructor(private readonly server: ModelServer) {
    this.api = this.connect();
  }

  private connect() {
    const { start } = this;
    return this.server.connect(() => start === this.start);
  }

  open(): void {
    if (this.thread) return;
    const { outbox } = this;
    const thread = new Thread(CONVERSATION, this.api, (arrived) => outbox.recognise(CONVERSATION, arrived));
    this.seen.clear();
    this.stop = outbox.onSent(CONVERSATION, thread.expect);
    this.thread = thread;
    void thread.reload();
    thread.setLive(true);
  }

  leave(): void {
    this.stop();
    this.thread?.leave();
    this.thread = null;
  }

  /**
   * `texts` outlives the restart while the outbox doesn't, so what was still waiting has to turn
   * up in the new one, or `faults` calls it lost.
   */
  restart(): void {
    this.leave();
    this.start = {};
    this.api = this.connect();
    this.outbox = new Outbox();
  }

  send(body: string): void {
    if (!this.thread) return;
    this.texts.push(body);
    const after = this.shown().at(-1)?.id ?? 0;
    void this.outbox.send(this.api, CONVERSATION, {
      body,
      after,
      replyTo: null,
      files: [],
    });
  }

  async remove({ id }: Message): Promise<void> {
    // It goes at once, and comes back when the server doesn't take that.
    this.leaving.add(id);
    if (!(await this.thread?.remove(testMessage(id)))) this.leaving.delete(id);
  }

  retry(): void {
    for (const { tempId } of this.pending()) void this.outbox.retry(this.api, CONVERSATION, tempId);
  }

  shown = () => this.thread?.current().messages ?? [];
  pending = () => this.outbox.to(CONVERSATION);

  /** What must hold at every moment. */
  faults(): string[] {
    if (!this.thread) return [];
    const { hasOlder, error, loaded } = this.thread.current();
    // Until it has been read, nobody knows what lies before the copy on disk.
    const isPart = hasOlder || !loaded || error !== null;
    const shown = this.shown();
    const ids = new Set(shown.map(({ id }) => id));
    const oldest = shown[0]?.id ?? Infinity;
    // With 81 to 120 shown and older ones to come, 50 counts as here, but 90 must be among the ids
    // shown.
    const isHere = ({ id }: Message) => ids.has(id) || (isPart && id < oldest);
    const { written } = this.server;
    const messages = this.server.messages.filter(({ id }) => !this.leaving.has(id));
    const gone = messages.filter((message) => this.seen.has(message.id) && !isHere(message));
    ids.forEach((id) => this.seen.add(id));

    // `written` keeps the first words, so a message since edited is still found by what the user
    // typed.
    const own = [...written.values()].filter(({ isMine }) => isMine);
    const arrivedAs = (text: string) => own.filter(({ bodyMarkdown }) => bodyMarkdown === text);
    const waitingAs = (text: string) => this.pending().filter(({ body }) => body === text).length;
    // `least` counts what is surely on the screen, `most` also what may lie further back or was
    // deleted. "Nr. 3", sent once but both shown and still waiting, has a `least` of 2 and stands
    // there twice. "ok", sent twice with one arrived and shown and none waiting, has a `most` of 1
    // and is lost.
    const places = [...new Set(this.texts)].map((text) => {
      const arrived = arrivedAs(text);
      const deleted = arrived.filter(({ id }) => !messages.some((message) => message.id === id)).length;
      return {
        text,
        times: this.texts.filter((one) => one === text).length,
        least: arrived.filter(({ id }) => ids.has(id)).length + waitingAs(text),
        most: arrived.filter((message) => isHere(message)).length + waitingAs(text) + deleted,
      };
    });
    return [
      ...gone.map(({ id }) => `${id} has vanished`),
      // Which of two with the same words has arrived may only be known when the other is sent again.
      ...places
        .filter(({ least, times }) => times === 1 && least > 1)
        .map(({ text }) => `"${text}" stands there twice`),
      ...places.filter(({ most, times }) => most < times).map(({ text }) => `"${text}" is lost`),
    ];
  }
}

async function run(seed: number): Promise<string[]> {
  forgetEverything();
  setOwner(1);
  const chance = dice(seed);
  const upTo = (most: number) => Math.floor(chance() * most);
  const server = new ModelServer(chance);
  const phone = new Phone(server);
  const others = (many: number) => {
    for (let left = many; left > 0; left -= 1) server.add("Fra en anden");
  };
  const ownShown = () => {
    const own = phone.shown().filter(({ isMine }) => isMine);
    return own[upTo(own.length)];
  };
  // The oldest of the others' messages among the newest 20. It stays among the newest 40 until
  // more than 20 have followed.
  const recent = () => server.messages.slice(-FRESH / 2).filter(({ isMine }) => !isMine)[0];
  let texts = 0;

  const events: [weight: number, name: string, happen: () => void][] = [
    [8, "sends", () => phone.send(chance() < 0.2 ? "ok" : `Nr. ${(texts += 1)}`)],
    [5, "others write", () => others(1 + upTo(3))],
    [1, "others write a lot", () => others(upTo(150))],
    [3, "opens", () => phone.open()],
    [2, "leaves", () => phone.leave()],
    [1, "restarts", () => phone.restart()],
    [2, "retries", () => phone.retry()],
    [2, "reads older", () => void phone.thread?.loadOlder()],
    [1, "edits", () => edit(ownShown())],
    [1, "deletes", () => remove(ownShown())],
    [1, "another edits", () => void (recent() && server.edit(recent()?.id ?? 0, "Rettet"))],
    [1, "another deletes", () => void (recent() && server.remove(recent()?.id ?? 0))],
  ];
  const edit = (message?: Message) =>
    message && void phone.thread?.edit(message, `Rettet ${message.id}`).catch(() => {});
  const remove = (message?: Message) => message && void phone.remove(message);
  const pick = () => {
    // The weights add up to 28. A draw of 0.4 gives 11.2; less 8 for "sends" leaves 3.2, and less
    // 5 falls below 0, so others write.
    let rest = chance() * events.reduce((sum, [weight]) => sum + weight, 0);
    return events.find(([weight]) => (rest -= weight) < 0) ?? events[0];
  };

  others(upTo(120));
  phone.open();
  const course: string[] = [];
  for (let step = 0; step < STEPS; step += 1) {
    const event = pick();
    event?.[2]();
    course.push(event?.[1] ?? "");
    // Half the waits stay below half a second and the rest below 12, while a slow trip takes up to
    // 20, so answers can come in during later steps and out of turn.
    await jest.advanceTimersByTimeAsync(chance() < 0.5 ? upTo(500) : upTo(12_000));
    const faults = phone.faults();
    if (faults.length > 0) return [...faults, ...course];
  }

  // Once the network is good again, everything is where it belongs.
  server.isPoor = false;
  phone.open();
  // Trips begun on the poor network keep their long waits, so three minutes pass even when nothing
  // is pending. What still waits after 20 rounds counts as stuck.
  for (let round = 0; round < 3 || phone.pending().length > 0; round += 1) {
    if (round === 20) return ["not everything could be sent", ...course];
    await jest.advanceTimersByTimeAsync(60_000);
    phone.retry();
  }
  // A second is enough for both ways on the good network, at most 400 ms each.
  while (phone.thread?.current().hasOlder) {
    void phone.thread.loadOlder();
    await jest.advanceTimersByTimeAsync(1000);
  }
  const faults = [...phone.faults(), ...differences(phone.shown(), server.messages)];
  const arrived = [...server.written.values()].filter(({ isMine }) => isMine);
  // Deleted messages still count in `written`. A retry stored a second time would make more arrive
  // than were written, even if the screen hid it.
  if (arrived.length !== phone.texts.length) {
    faults.push(`${phone.texts.length} were written, and ${arrived.length} arrived`);
  }
  phone.leave();
  return faults.length > 0 ? [...faults, ...course] : [];
}

/**
 * Looks for every stored message, but compares the words of the newest 40 only. One edited or
 * deleted on the server that still shows there as it was is old.
 */
function differences(shown: readonly Message[], stored: readonly Message[]): string[] {
  const shownIds = new Set(shown.map(({ id }) => id));
  const missing = stored.filter(({ id }) => !shownIds.has(id)).map(({ id }) => `${id} is missing`);
  const texts = (messages: readonly Message[]) =>
    messages.slice(-FRESH).map(({ id, bodyMarkdown }) => `${id} ${bodyMarkdown}`);
  const current = new Set(texts(stored));
  return [
    ...missing,
    ...texts(shown)
      .filter((text) => !current.has(text))
      .map((text) => `${text} is old`),
  ];
}

test("whatever happens, no message is lost, doubled or out of sight", async () => {
  jest.useFakeTimers();
  const seeds = only === null ? Array.from({ length: count }, (_, index) => index + 1) : [only];
  for (const seed of seeds)
    expect({ course: seed, faults: await run(seed) }).toEqual({ course: seed, faults: [] });
  jest.useRealTimers();
}, 3_600_000);
