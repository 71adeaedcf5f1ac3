import type { Api } from "@/session/api/createApi";
import { randomDigits } from "@/session/api/randomDigits";
import { readStored, UNSENT_MESSAGES, writeStored } from "@/session/cache/fileStore";
import { currentOwner } from "@/session/cache/ownedFiles";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { isRecord } from "@/session/isRecord";
import type { Message } from "../records";
import type { PendingMessage } from "../viewRecords";

type SendApi = Pick<Api, "send">;
type NewMessage = Pick<PendingMessage, "body" | "replyTo" | "uploadIds" | "previews" | "after">;

const NONE: readonly PendingMessage[] = [];

/**
 * The messages of all conversations that the server may not have yet. They outlive their screen, and on disk the app:
 * nobody writes a message twice because the network was poor. Those of one conversation leave one after another, in the
 * order in which they were written.
 */
export class Outbox {
  private waiting: Map<number, readonly PendingMessage[]> | null = null;
  private owner: number | null = null;
  private readonly chains = new Map<number, WriteChain>();
  private readonly listeners = new Set<() => void>();
  private readonly receivers = new Map<number, Set<(message: Message) => void>>();

  readonly onChange = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** In the order in which they were first sent. */
  to(conversation: number): readonly PendingMessage[] {
    return this.all().get(conversation) ?? NONE;
  }

  /** Hands over each message of a conversation as the server has stored it, just before it leaves the outbox. */
  onSent(conversation: number, receive: (message: Message) => void): () => void {
    const receivers = this.receivers.get(conversation) ?? new Set();
    this.receivers.set(conversation, receivers.add(receive));
    return () => receivers.delete(receive);
  }

  send(api: SendApi, conversation: number, message: NewMessage): Promise<void> {
    const pending: PendingMessage = {
      ...message,
      tempId: `p${Date.now()}${randomDigits(4)}`,
      createdAt: new Date().toISOString(),
      failed: false,
    };
    this.set(conversation, [...this.to(conversation), pending]);
    return this.attempt(api, conversation, pending);
  }

  async retry(api: SendApi, conversation: number, tempId: string): Promise<void> {
    const pending = this.to(conversation).find((one) => one.tempId === tempId);
    if (!pending?.failed) return;
    const again = { ...pending, createdAt: new Date().toISOString(), failed: false };
    this.replace(conversation, again);
    await this.attempt(api, conversation, again);
  }

  readonly discard = (conversation: number, tempId: string): void => {
    const left = this.to(conversation).filter((one) => one.tempId !== tempId);
    if (left.length < this.to(conversation).length) this.set(conversation, left);
  };

  /**
   * A poll has brought new messages. When the answer to a send was lost, its message is among them: it has arrived, and
   * mustn't stand there a second time as one that hasn't.
   */
  recognise(conversation: number, arrived: readonly Message[]): void {
    for (const message of arrived) {
      const pending = this.to(conversation).find((one) => isSameMessage(one, message));
      if (pending) this.discard(conversation, pending.tempId);
    }
  }

  private async attempt(api: SendApi, conversation: number, pending: PendingMessage): Promise<void> {
    const chain = this.chains.get(conversation) ?? new WriteChain();
    this.chains.set(conversation, chain);
    const send = async () => {
      const { body, replyTo, uploadIds, tempId } = pending;
      // A message that was discarded while it waited for its turn.
      if (!this.to(conversation).some((one) => one.tempId === tempId)) return;
      const key = `send-${conversation}-${tempId}`;
      const { data } = await api.send(conversation, body, replyTo?.id, uploadIds, key);
      this.arrived(conversation, tempId, data);
    };
    await chain.add(send).answer.catch(() => {
      const current = this.to(conversation).find((one) => one.tempId === pending.tempId);
      if (current) this.replace(conversation, { ...current, failed: true });
    });
  }

  private arrived(conversation: number, tempId: string, message: Message): void {
    for (const receive of this.receivers.get(conversation) ?? []) receive(message);
    this.discard(conversation, tempId);
  }

  private replace(conversation: number, pending: PendingMessage): void {
    this.set(
      conversation,
      this.to(conversation).map((one) => (one.tempId === pending.tempId ? pending : one)),
    );
  }

  private set(conversation: number, messages: readonly PendingMessage[]): void {
    const all = this.all();
    if (messages.length > 0) all.set(conversation, messages);
    else all.delete(conversation);
    const userId = currentOwner();
    if (userId !== null) writeStored(UNSENT_MESSAGES, { userId, waiting: Array.from(all) });
    this.tell();
  }

  private all(): Map<number, readonly PendingMessage[]> {
    const userId = currentOwner();
    if (!this.waiting || this.owner !== userId) this.waiting = readWaiting();
    this.owner = userId;
    return this.waiting;
  }

  /** The user has signed out. */
  forget(): void {
    this.waiting = null;
    this.chains.clear();
    this.tell();
  }

  private tell(): void {
    for (const listener of this.listeners) listener();
  }
}

function isSameMessage({ body, replyTo, uploadIds, after }: PendingMessage, message: Message): boolean {
  return (
    message.isMine &&
    after !== null &&
    message.id > after &&
    (message.bodyMarkdown ?? "").trim() === body.trim() &&
    message.replyToMessageId === (replyTo?.id ?? null) &&
    message.attachments.length === uploadIds.length &&
    message.attachments.every(({ uploadId }) => uploadIds.includes(uploadId))
  );
}

/** What was on its way when the app ended may have arrived or not: the user sends it again, which does no harm. */
function readWaiting(): Map<number, readonly PendingMessage[]> {
  const file = readStored(UNSENT_MESSAGES);
  if (!isRecord(file) || file.userId !== currentOwner() || !Array.isArray(file.waiting)) return new Map();
  const entries: unknown[] = file.waiting;
  return new Map(
    entries
      .filter(isEntry)
      .map(([conversation, messages]) => [
        conversation,
        messages.filter(isPending).map((message) => ({ ...message, failed: true })),
      ]),
  );
}

function isEntry(entry: unknown): entry is [number, unknown[]] {
  return Array.isArray(entry) && typeof entry[0] === "number" && Array.isArray(entry[1]);
}

function isPending(message: unknown): message is PendingMessage {
  return (
    isRecord(message) &&
    typeof message.tempId === "string" &&
    typeof message.body === "string" &&
    Array.isArray(message.uploadIds) &&
    Array.isArray(message.previews)
  );
}

export const outbox = new Outbox();

onWipe(() => outbox.forget());
