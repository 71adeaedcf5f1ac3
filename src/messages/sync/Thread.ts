import { withToggled } from "@/emoji/reactions/reactions";
import { steadyNow } from "@/platform/steadyClock";
import { answeredWith } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import {
  forgetMessages,
  keepMessages,
  keepsBeginning,
  MESSAGES_KEPT,
  readMessages,
} from "@/session/cache/messageFiles";
import { WriteChain } from "@/session/cache/WriteChain";
import type { Message } from "../records";
import { wholeMessages } from "../withDefaults";
import { merge, MESSAGES_PAGE, POLL_PAGE, pollAnchor } from "./heldMessages";
import { isReplaced, type OwnChange, withChanges, withReactions } from "./ownChanges";
import { PollLoop } from "./PollLoop";

type ThreadApi = Pick<Api, "messages" | "edit" | "remove" | "react" | "unreact">;

export interface ThreadView {
  /** In the order of their ids. */
  readonly messages: readonly Message[];
  /** The first load has answered, be it with a failure. */
  readonly loaded: boolean;
  /** Of the latest load or poll; null after a success. */
  readonly error: unknown;
  /** Null while nobody knows. */
  readonly hasOlder: boolean | null;
  readonly loadingOlder: boolean;
  readonly olderFailed: boolean;
}

const FIRST_POLL_MS = 3000;

/**
 * The messages of one open conversation. It begins with the copy on disk, reads the newest page, asks for changes while
 * it is live, and shows the user's own changes at once.
 *
 * Three kinds of late answers are told apart. A read that a newer one has overtaken counts for nothing. What a read says
 * of a message that the user has changed meanwhile is older than what is held. And an older page whose place has gone,
 * because the messages after it were replaced, would leave a gap.
 */
export class Thread {
  /** As the server has them. */
  private held: readonly Message[];
  private view: ThreadView;
  private readonly listeners = new Set<() => void>();

  private isOpen = false;
  private hasOpened = false;
  private readonly loop = new PollLoop(
    () => (this.hasOpened ? this.poll() : this.reload()),
    () => Math.max(0, this.readAt + this.pollMs - steadyNow()),
  );
  private live = false;
  private pollMs = FIRST_POLL_MS;
  private readAt = 0;

  /** Counts the reads of the newest messages. */
  private reads = 0;
  private window: { anchor: number; state?: string } = { anchor: -1 };
  /** Changes when messages are replaced, and not merely joined. */
  private stretch = {};

  private changes: readonly OwnChange[] = [];
  /** What the view's messages were made of: they stay the same ones until that changes. */
  private shown: { held: readonly Message[]; changes: readonly OwnChange[]; messages: readonly Message[] };
  private readonly chains = new Map<number, WriteChain>();
  /** By message: which read was the newest when the server last confirmed a change of the user's. */
  private readonly confirmedIn = new Map<number, number>();

  constructor(
    private readonly id: number,
    private readonly api: ThreadApi,
    /** Hears of messages that a read has brought for the first time. */
    private readonly onNew: (messages: readonly Message[]) => void = () => {},
  ) {
    this.held = wholeMessages(readMessages(id));
    this.shown = { held: this.held, changes: this.changes, messages: this.held };
    this.view = {
      messages: this.held,
      loaded: false,
      error: null,
      hasOlder: keepsBeginning(id) ? false : this.held.length >= MESSAGES_PAGE || null,
      loadingOlder: false,
      olderFailed: false,
    };
  }

  readonly current = (): ThreadView => this.view;

  readonly onChange = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** While it can be seen, it asks for changes. */
  setLive(live: boolean): void {
    this.live = live;
    this.loop.setRunning(live && this.view.loaded);
  }

  /** Its screen has gone. Reads that are still on their way count for nothing: another screen may have it open by now. */
  readonly leave = (): void => {
    this.isOpen = false;
    this.setLive(false);
    this.reads += 1;
    this.stretch = {};
  };

  /** Reads the newest page. */
  readonly reload = async (): Promise<void> => {
    this.isOpen = true;
    const read = ++this.reads;
    try {
      const { data } = await this.api.messages(this.id, { limit: MESSAGES_PAGE });
      if (read !== this.reads) return;
      this.hasOpened = true;
      const page = wholeMessages(data);
      const isFull = page.length >= MESSAGES_PAGE;
      const newest = this.held.at(-1);
      const first = page[0];
      if (isFull && newest && first && first.id > newest.id) {
        // Nobody knows what lies between the copy and this page.
        this.stretch = {};
        this.hold(this.held.filter(({ id }) => id >= first.id));
      }
      this.hold(this.withRead(page, read, isFull && first ? first.id - 1 : 0));
      this.show({ loaded: true, error: null, hasOlder: isFull });
    } catch (error) {
      if (read !== this.reads) return;
      if (answeredWith(error, 403, 404)) {
        forgetMessages(this.id);
        this.stretch = {};
        this.held = [];
      }
      this.show({ loaded: true, error });
    }
    this.readAt = steadyNow();
    this.setLive(this.live);
  };

  private async poll(): Promise<void> {
    const read = ++this.reads;
    const anchor = pollAnchor(this.held);
    if (anchor !== this.window.anchor) this.window = { anchor };
    const { window } = this;
    const ifChanged = window.state;
    try {
      const { data, meta } = await this.api.messages(this.id, {
        after: anchor,
        limit: POLL_PAGE,
        ...(ifChanged && { ifChanged }),
      });
      if (read !== this.reads) return;
      if (meta.pollAfterMs) this.pollMs = meta.pollAfterMs;
      this.readAt = steadyNow();
      window.state = meta.state;
      if (data && !meta.unchanged) {
        const rows = wholeMessages(data);
        const isFull = rows.length >= POLL_PAGE;
        const newestBefore = this.held.at(-1)?.id ?? 0;
        this.hold(isFull ? this.withFresh(rows, read) : this.withRead(rows, read, anchor));
        // After a long absence there is more to come.
        if (isFull && (rows.at(-1)?.id ?? 0) > newestBefore) this.readAt = 0;
      }
      this.show({ error: null });
    } catch (error) {
      if (read !== this.reads) return;
      this.readAt = steadyNow();
      this.show({ error });
    }
  }

  private hold(messages: readonly Message[]): void {
    const known = new Set(this.held.map(({ id }) => id));
    this.held = messages;
    this.onNew(messages.filter(({ id }) => !known.has(id)));
  }

  /** For an answer with all messages above an id: what is held there and isn't in it has been deleted. */
  private withRead(answer: readonly Message[], read: number, above: number): readonly Message[] {
    const present = new Set(answer.map(({ id }) => id));
    const left = this.held.filter(({ id }) => id <= above || present.has(id) || this.isNewerThan(read, id));
    return merge(left.length === this.held.length ? this.held : left, this.fresh(answer, read));
  }

  private withFresh(answer: readonly Message[], read: number): readonly Message[] {
    return merge(this.held, this.fresh(answer, read));
  }

  private fresh(answer: readonly Message[], read: number): readonly Message[] {
    return answer.filter(({ id }) => !this.isNewerThan(read, id));
  }

  private isNewerThan(read: number, message: number): boolean {
    return (this.confirmedIn.get(message) ?? 0) >= read;
  }

  readonly loadOlder = async (): Promise<void> => {
    const oldest = this.held[0];
    if (!oldest || this.view.loadingOlder || !this.view.hasOlder) return;
    const { stretch } = this;
    this.show({ loadingOlder: true, olderFailed: false });
    try {
      const { data } = await this.api.messages(this.id, { before: oldest.id, limit: MESSAGES_PAGE });
      const page = wholeMessages(data);
      if (stretch === this.stretch) {
        this.hold(merge(this.held, page));
        this.show({ hasOlder: page.length >= MESSAGES_PAGE });
      }
      this.show({ loadingOlder: false });
    } catch {
      this.show({ loadingOlder: false, olderFailed: true });
    }
  };

  /** The server has stored a message. Whether that has been read already; otherwise it is read at once. */
  readonly expect = (message: number): boolean => {
    if ((this.held.at(-1)?.id ?? 0) >= message) return true;
    if (this.live && this.hasOpened) void this.poll();
    return false;
  };

  private confirm(message: number, change: (held: readonly Message[]) => readonly Message[]): void {
    this.confirmedIn.set(message, this.reads);
    // A state that the server names before it is asked again may be older than this.
    this.window = { anchor: this.window.anchor };
    this.held = change(this.held);
    // Another screen may have read on since this one has gone.
    if (!this.isOpen) this.store(change(wholeMessages(readMessages(this.id))), keepsBeginning(this.id));
    this.show();
  }

  /**
   * Fails as the request does. Until the server has answered, the message shows `text`. `begin` is called as it goes out,
   * and keeps it here by raising.
   */
  readonly edit = (
    message: Message,
    bodyMarkdown: string,
    text = bodyMarkdown,
    begin: () => unknown = () => {},
  ): Promise<void> => {
    const editedAt = new Date().toISOString();
    const fields = { bodyMarkdown: text, bodyHtml: null, bodyBlocks: null, editedAt };
    return this.write({ id: message.id, fields }, async () => {
      begin();
      const { data } = await this.api.edit(message.id, bodyMarkdown);
      // Messages that were replaced meanwhile are read anew as older ones.
      const isHere = ({ id }: Message) => id === message.id;
      this.confirm(message.id, (held) => (held.some(isHere) ? merge(held, wholeMessages([data])) : held));
    });
  };

  readonly remove = (message: Message): Promise<boolean> => {
    const removed = this.write({ id: message.id, fields: null }, async () => {
      await this.api.remove(message.id);
      this.confirm(message.id, (held) => held.filter(({ id }) => id !== message.id));
    });
    return isDone(removed);
  };

  /** `url` is the picture of a group's own emoji. */
  readonly toggleReaction = (
    message: Message,
    emoji: string,
    url: string | null = null,
  ): Promise<boolean> => {
    const before = this.view.messages.find(({ id }) => id === message.id) ?? message;
    const add = !before.reactions.some((reaction) => reaction.emoji === emoji && reaction.mine);
    const { counts } = withToggled({ counts: before.reactions, mine: null }, emoji, url, add);
    const reacted = this.write({ id: message.id, fields: { reactions: counts } }, async () => {
      const send = add ? this.api.react : this.api.unreact;
      const { data } = await send(message.id, emoji);
      this.confirm(message.id, (held) => withReactions(held, message.id, data.reactions));
    });
    return isDone(reacted);
  };

  /**
   * Shows a change at once and sends it when its turn comes. When that fails, the message is as it was; nobody needs
   * to hear of a change that the user has replaced by then.
   */
  private async write(change: OwnChange, send: () => Promise<void>): Promise<void> {
    const chain = this.chains.get(change.id) ?? new WriteChain();
    this.chains.set(change.id, chain);
    this.changes = [...this.changes, change];
    this.show();
    try {
      await chain.add(send).answer;
    } catch (error) {
      throw isReplaced(change, this.changes) ? new NoLongerWanted() : error;
    } finally {
      this.changes = this.changes.filter((one) => one !== change);
      this.show();
    }
  }

  private show(fields: Partial<ThreadView> = {}): void {
    const before = this.view;
    const { held, changes } = this;
    if (held !== this.shown.held || changes !== this.shown.changes) {
      this.shown = { held, changes, messages: withChanges(held, changes) };
    }
    const view = { ...before, ...fields, messages: this.shown.messages };
    if (isSame(before, view)) return;
    this.view = view;
    if (this.isOpen && view.loaded && view.error === null) this.keep();
    for (const listener of this.listeners) listener();
  }

  private kept: readonly Message[] | null = null;

  private keep(): void {
    const newest = this.held.slice(-MESSAGES_KEPT);
    if (newest.length === this.kept?.length && newest.every((message, at) => message === this.kept?.[at]))
      return;
    this.kept = newest;
    this.store(newest, this.view.hasOlder === false && this.held.length === newest.length);
  }

  private store(messages: readonly Message[], isWhole: boolean): void {
    if (messages.length > 0) keepMessages(this.id, messages, isWhole);
    else forgetMessages(this.id);
  }
}

function isDone(write: Promise<void>): Promise<boolean> {
  return write.then(
    () => true,
    (error) => error instanceof NoLongerWanted,
  );
}

function isSame(a: ThreadView, b: ThreadView): boolean {
  return (
    a.messages === b.messages &&
    a.loaded === b.loaded &&
    a.error === b.error &&
    a.hasOlder === b.hasOlder &&
    a.loadingOlder === b.loadingOlder &&
    a.olderFailed === b.olderFailed
  );
}
