/*
 * Plays the server, and the network between it and an app, in memory. A call that reads, sends,
 * edits or deletes travels there, acts on the list and travels back; `travel` may delay or lose it
 * either way, as `chance` decides. Changes go through `change`, whose counter lets `page` tell a
 * poll that nothing is new. `add`, `edit` and `remove` can also be called directly, past the
 * network, as the doings of others.
 */
import { ApiError } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import type { ApiEnvelope } from "@/session/api/records";
import type { Message } from "../records";
import { testMessage } from "./testMessages";

export type ConversationApi = Pick<Api, "messages" | "send" | "edit" | "remove" | "react" | "unreact">;

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A server with one conversation, behind a network that the dice make slow and lossy. Needs fake timers. */
export class ModelServer {
  messages: readonly Message[] = [];
  /** By id, every message that there ever was, as it was first written. */
  readonly written = new Map<number, Message>();
  isPoor = true;
  private changes = 0;
  private readonly byKey = new Map<string, Message>();

  constructor(private readonly chance: () => number) {}

  add(bodyMarkdown: string, isMine = false): Message {
    const createdAt = new Date().toISOString();
    // `written` keeps deleted messages too, so no id is given twice.
    const message = testMessage(this.written.size + 1, { bodyMarkdown, isMine, createdAt });
    this.written.set(message.id, message);
    this.change([...this.messages, message]);
    return message;
  }

  edit(id: number, bodyMarkdown: string): Message {
    const edited = { ...this.find(id), bodyMarkdown };
    this.change(this.messages.map((message) => (message.id === id ? edited : message)));
    return edited;
  }

  remove(id: number): void {
    this.find(id);
    this.change(this.messages.filter((message) => message.id !== id));
  }

  /** The way of one running app to the server. Once that has ended, no answer reaches it. */
  connect(isRunning: () => boolean): ConversationApi {
    // Lost on the way there, the act doesn't happen. Lost on the way back, it has happened
    // although the app gets an error, so a retry may meet what is already done.
    const carry = async <Data>(act: () => ApiEnvelope<Data>): Promise<ApiEnvelope<Data>> => {
      await this.travel(isRunning);
      const outcome = attempt(act);
      await this.travel(isRunning);
      return outcome();
    };
    const noReactions = () => Promise.reject(new ApiError(500, null));
    return {
      messages: (_, query) => carry<Message[] | null>(() => this.page(query)),
      send: (_, body, _replyTo, _uploads, key = "") =>
        carry(() => {
          // A second try with the same key gets the message that the first one stored.
          const message = this.byKey.get(key) ?? this.add(body, true);
          this.byKey.set(key, message);
          return { data: message, meta: {} };
        }),
      edit: (id, body) => carry(() => ({ data: this.edit(id, body), meta: {} })),
      remove: (id) => carry(() => ({ data: this.remove(id), meta: {} })),
      react: noReactions,
      unreact: noReactions,
    };
  }

  private page({ before, after, limit = 40, ifChanged }: Parameters<ConversationApi["messages"]>[1] = {}) {
    // The anchor is part of the state, so asking from another `after` brings rows even when
    // nothing has changed.
    const state = `${after} ${this.changes}`;
    if (ifChanged === state) return { data: null, meta: { state, unchanged: true } };
    const rows = this.messages.filter(({ id }) => id > (after ?? 0) && id < (before ?? Infinity));
    // Of ids 1 to 100, no `after` gives the newest, 61 to 100; an `after` of 20 gives the next
    // ones, 21 to 60.
    return { data: after === undefined ? rows.slice(-limit) : rows.slice(0, limit), meta: { state } };
  }

  private async travel(isRunning: () => boolean): Promise<void> {
    const isSlow = this.isPoor && this.chance() < 0.15;
    await sleep(this.chance() * (isSlow ? 20_000 : 400));
    // This promise doesn't settle, so an app that has ended gets neither answer nor error.
    if (!isRunning()) await new Promise(() => {});
    if (this.isPoor && this.chance() < 0.15) throw new ApiError(0, "lost");
  }

  private find(id: number): Message {
    const found = this.messages.find((message) => message.id === id);
    if (!found) throw new ApiError(404, null);
    return found;
  }

  private change(messages: readonly Message[]): void {
    this.messages = messages;
    this.changes += 1;
  }
}

/** What an act on the server gives or raises, to be told when the answer arrives. */
function attempt<Result>(act: () => Result): () => Result {
  // Caught here so that a 404 also has to travel back, and can be lost on the way.
  try {
    const result = act();
    return () => result;
  } catch (error) {
    return () => {
      throw error;
    };
  }
}
