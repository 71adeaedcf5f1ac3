import { lacksFiles } from "@/compose/attachments/lacksFiles";
import { filesOf } from "@/compose/writing/stored";
import type { Api } from "@/session/api/createApi";
import { leavesOpen } from "@/session/api/mayHaveArrived";
import { randomDigits } from "@/session/api/randomDigits";
import { readStored, UNSENT_MESSAGES, writeStored } from "@/session/cache/fileStore";
import { currentOwner } from "@/session/cache/ownedFiles";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { isRecord } from "@/session/isRecord";
import { isFree, messageIn, putBack } from "../messageIn";
import type { Message } from "../records";
import type { PendingMessage } from "../viewRecords";
import { conversationWrites, raiseConversation } from "../writes";
import { POLL_PAGE } from "./heldMessages";

type SendApi = Pick<Api, "send" | "messages">;
type NewMessage = Pick<PendingMessage, "body" | "replyTo" | "files" | "after">;

type IsRead = (message: number) => boolean;

const NONE: readonly PendingMessage[] = [];
/** The server's clock and the phone's may differ by as much. */
const CLOCKS_DIFFER_MS = 2 * 60_000;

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
  private readonly readers = new Map<number, Set<IsRead>>();

  readonly onChange = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** In the order in which they were first sent. */
  to(conversation: number): readonly PendingMessage[] {
    return this.all().get(conversation) ?? NONE;
  }

  /** Tells the id of each message that the server has stored. `isRead` says whether the conversation shows it by now. */
  onSent(conversation: number, isRead: IsRead): () => void {
    const readers = this.readers.get(conversation) ?? new Set();
    this.readers.set(conversation, readers.add(isRead));
    // Stored while nobody read the conversation, which had been read that far before.
    for (const { tempId, storedId } of this.to(conversation)) {
      if (storedId !== undefined && isRead(storedId)) this.settle(conversation, tempId, storedId);
    }
    return () => readers.delete(isRead);
  }

  send(api: SendApi, conversation: number, message: NewMessage): Promise<void> {
    return this.attempt(api, conversation, this.add(conversation, message));
  }

  /** One that was sent from elsewhere: whoever opens the conversation finds it there before it has been read. */
  addSent(conversation: number, body: string, stored: Pick<Message, "id">): void {
    const { tempId } = this.add(conversation, { body, replyTo: null, files: [], after: 0 });
    this.arrived(conversation, tempId, stored);
  }

  private add(conversation: number, message: NewMessage): PendingMessage {
    const now = new Date().toISOString();
    const pending: PendingMessage = {
      ...message,
      tempId: `p${Date.now()}${randomDigits(4)}`,
      createdAt: now,
      firstSentAt: now,
      failed: false,
    };
    this.set(conversation, [...this.to(conversation), pending]);
    // Whoever goes back, and on to the next one, finds that where they see it.
    raiseConversation(conversation);
    return pending;
  }

  async retry(api: SendApi, conversation: number, tempId: string): Promise<void> {
    const pending = this.to(conversation).find((one) => one.tempId === tempId);
    if (!pending?.failed) return;
    const again = { ...pending, createdAt: new Date().toISOString(), failed: false, refused: false };
    this.replace(conversation, again);
    await this.attempt(api, conversation, again);
  }

  readonly discard = (conversation: number, tempId: string): void => {
    const left = this.to(conversation).filter((one) => one.tempId !== tempId);
    if (left.length < this.to(conversation).length) this.set(conversation, left);
  };

  /**
   * A read has brought new messages. When the answer to a send was lost, its message is among them: it has arrived, and
   * mustn't stand there a second time as one that hasn't.
   */
  recognise(conversation: number, arrived: readonly Message[]): void {
    for (const message of arrived) {
      const all = this.to(conversation);
      const pending =
        all.find(({ storedId }) => storedId === message.id) ??
        all.find((one) => one.storedId === undefined && isSameMessage(one, message)) ??
        all.find(({ storedId = Infinity }) => storedId < message.id);
      if (!pending) continue;
      this.settle(conversation, pending.tempId, pending.storedId ?? message.id);
      if (pending.storedId === undefined) this.noteAlike(conversation, pending, message.id);
    }
  }

  private noteAlike(conversation: number, message: PendingMessage, id: number): void {
    const all = this.to(conversation);
    if (!all.some(({ body }) => body === message.body)) return;
    const noted = (one: PendingMessage) => ({ ...one, alike: [...(one.alike ?? []), { id, message }] });
    this.set(
      conversation,
      all.map((one) => (one.body === message.body ? noted(one) : one)),
    );
  }

  /** The server has told whose id it is. Another message that was taken for it waits again. */
  private correct(conversation: number, tempId: string, id: number): void {
    const all = this.to(conversation);
    const mistaken = all.find((one) => one.tempId === tempId)?.alike?.find((one) => one.id === id)?.message;
    if (!mistaken) return;
    const left = all.map((one) => ({ ...one, alike: one.alike?.filter((other) => other.id !== id) }));
    // An older page may bring that one again.
    const again = { ...mistaken, after: Math.max(mistaken.after, id), failed: true };
    this.set(
      conversation,
      [again, ...left].sort((a, b) => Date.parse(a.firstSentAt) - Date.parse(b.firstSentAt)),
    );
  }

  /** It stands among the messages now. Those that wait behind it come after it: the same words there are others. */
  private settle(conversation: number, tempId: string, id: number): void {
    const all = this.to(conversation);
    const place = all.findIndex((one) => one.tempId === tempId);
    if (place < 0) return;
    const behind = all.slice(place + 1).map((one) => ({ ...one, after: Math.max(one.after, id) }));
    this.set(conversation, [...all.slice(0, place), ...behind]);
  }

  private async attempt(api: SendApi, conversation: number, pending: PendingMessage): Promise<void> {
    const chain = this.chains.get(conversation) ?? new WriteChain();
    this.chains.set(conversation, chain);
    const send = async () => {
      const { body, replyTo, files, tempId } = pending;
      // A message that was discarded while it waited for its turn.
      if (!this.to(conversation).some((one) => one.tempId === tempId)) return;
      const key = `send-${conversation}-${tempId}`;
      const uploadIds = files.flatMap(({ uploadId }) => uploadId ?? []);
      const sent = api.send(conversation, body, replyTo?.id, uploadIds, key);
      const { data } = await sent.catch(async (error: unknown) => {
        // Once it has arrived its files belong to it, and the server doesn't know its key for ever.
        const stored = lacksFiles(error) && (await findStored(api, conversation, pending));
        if (!stored) throw error;
        return { data: stored };
      });
      this.arrived(conversation, tempId, data);
    };
    await chain.add(send).answer.catch((error: unknown) => {
      const current = this.to(conversation).find((one) => one.tempId === pending.tempId);
      if (!current) return;
      const field = messageIn(conversation);
      if (lacksFiles(error) && isFree(field)) {
        putBack(field, current, error);
        this.discard(conversation, current.tempId);
      } else this.replace(conversation, { ...current, failed: true, refused: !leavesOpen(error) });
    });
  }

  private arrived(conversation: number, tempId: string, message: Pick<Message, "id">): void {
    this.correct(conversation, tempId, message.id);
    // Whoever goes back at once looks for it in the inbox.
    void conversationWrites.readAnew();
    const readers = Array.from(this.readers.get(conversation) ?? []);
    if (readers.map((isRead) => isRead(message.id)).includes(true)) {
      this.settle(conversation, tempId, message.id);
      return;
    }
    // Until the conversation is read again, this is the only copy on the phone.
    const sent = this.to(conversation).find((one) => one.tempId === tempId);
    if (sent) this.replace(conversation, { ...sent, storedId: message.id });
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

/** Looks for a message among all that have come since it was first sent. */
async function findStored(
  api: SendApi,
  conversation: number,
  pending: PendingMessage,
  before?: number,
): Promise<Message | undefined> {
  const page = (await api.messages(conversation, { before, limit: POLL_PAGE })).data ?? [];
  const [oldest] = page;
  const found = page.find((message) => isSameMessage(pending, message));
  const isAll = !oldest || page.length < POLL_PAGE || oldest.id <= pending.after;
  return found || isAll ? found : findStored(api, conversation, pending, oldest.id);
}

function isSameMessage(pending: PendingMessage, message: Message): boolean {
  const { body, replyTo, files, after, refused } = pending;
  const sentAt = Date.parse(message.createdAt);
  return (
    !refused &&
    message.isMine &&
    message.id > after &&
    sentAt > Date.parse(pending.firstSentAt) - CLOCKS_DIFFER_MS &&
    sentAt < Date.parse(pending.createdAt) + CLOCKS_DIFFER_MS &&
    (message.bodyMarkdown ?? "").trim() === body.trim() &&
    message.replyToMessageId === (replyTo?.id ?? null) &&
    message.attachments.length === files.length &&
    message.attachments.every((attachment) => files.some(({ uploadId }) => uploadId === attachment.uploadId))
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
        messages
          .filter(isPending)
          .map((message) => ({ ...restored(message), failed: message.storedId === undefined })),
      ]),
  );
}

type Stored = Omit<PendingMessage, "files"> & { files?: unknown; uploadIds?: number[]; previews?: string[] };

function restored({
  uploadIds,
  previews,
  files = olderFiles(uploadIds, previews),
  ...message
}: Stored): PendingMessage {
  const alike = message.alike?.map((one) => ({ ...one, message: restored(one.message) }));
  return { ...message, files: filesOf({ files }), alike };
}

/** An older version of the app has kept only the ids of the uploads, and the addresses of the pictures among them. */
function olderFiles(uploadIds: readonly number[] = [], previews: readonly string[] = []) {
  return uploadIds.map((uploadId, index) => {
    const uri = previews[index] ?? "";
    const file = { uri, name: uri.slice(uri.lastIndexOf("/") + 1), type: "image/jpeg", uploadId };
    return { ...file, isImage: uri !== "", isVideo: false, duration: null };
  });
}

function isEntry(entry: unknown): entry is [number, unknown[]] {
  return Array.isArray(entry) && typeof entry[0] === "number" && Array.isArray(entry[1]);
}

function isPending(message: unknown): message is Stored {
  return (
    isRecord(message) &&
    typeof message.tempId === "string" &&
    typeof message.body === "string" &&
    typeof message.firstSentAt === "string" &&
    typeof message.after === "number" &&
    (Array.isArray(message.files) || (Array.isArray(message.uploadIds) && Array.isArray(message.previews)))
  );
}

export const outbox = new Outbox();

onWipe(() => outbox.forget());
