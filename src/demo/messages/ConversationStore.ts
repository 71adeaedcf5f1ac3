/*
 * Keeps conversations and their message threads in two maps under the same conversation ids. A
 * change to a thread passes through setMessages, which also renews the last message of the
 * conversation if it is open, so lists follow the threads. To begin a conversation, write its
 * first message and then open it. Since changes put copies in place, a record fetched earlier goes
 * stale and should be fetched again before the next change.
 */
import type { Conversation, LastMessage, Message } from "@/messages/records";
import type { Instant, Person } from "@/session/records";
import { GARDEN, WORKSHOP } from "../groups";

/**
 * The conversations with their messages. Answers hand the records out, so a change puts a new record in the
 * place of the old one.
 */
export class ConversationStore {
  private conversations = new Map<number, Conversation>();
  /** Each conversation's messages in sending order. They outlive a conversation that the viewer leaves. */
  private threads = new Map<number, Message[]>();
  /**
   * Counts across all conversations and not per thread, which lets findMessage search by message
   * id alone.
   */
  private nextMessageId = 1000;

  constructor(private viewer: Person) {}

  all(): Conversation[] {
    return [...this.conversations.values()];
  }

  get(id: number): Conversation | null {
    return this.conversations.get(id) ?? null;
  }

  /**
   * Gives an empty list for an unknown id, so the first write to a conversation needs no special
   * case.
   */
  messages(conversationId: number): Message[] {
    return this.threads.get(conversationId) ?? [];
  }

  findMessage(id: number): Message | null {
    for (const thread of this.threads.values()) {
      const message = thread.find((candidate) => candidate.id === id);
      if (message) return message;
    }
    return null;
  }

  /** Adds a message to the end of a conversation, which may be opened only afterwards. */
  write(
    conversationId: number,
    author: Person,
    at: Instant,
    text: string | null,
    fields: Partial<Message> = {},
  ): Message {
    // Only the viewer's own messages can be edited and deleted by default. The given fields come
    // last and can replace both this flag and the permissions.
    const isMine = author.id === this.viewer.id;
    const message: Message = {
      id: this.nextMessageId++,
      conversationId,
      kind: "regular",
      importedAuthorName: null,
      actionCode: null,
      actionText: null,
      author,
      bodyHtml: null,
      bodyMarkdown: text,
      bodyFormat: 1,
      bodyBlocks: null,
      createdAt: at,
      publishedAt: at,
      updatedAt: at,
      editedAt: null,
      replyToMessageId: null,
      replyTo: null,
      reactions: [],
      attachments: [],
      isMine,
      can: { react: true, quote: true, delete: isMine, edit: isMine },
      ...fields,
    };
    // A new array leaves lists that were handed out before as they were. Before the conversation
    // is open, this stores the thread alone.
    this.setMessages(conversationId, [...this.messages(conversationId), message]);
    return message;
  }

  /** Opens a conversation over the messages that are already written under its id: there is always one. */
  open(id: number, others: Person[], fields: Partial<Conversation> = {}): Conversation {
    // The newest message is the last one written, whatever its time says, so a thread has to be
    // written in sending order.
    const newest = this.messages(id).at(-1);
    if (!newest) throw new Error("A conversation begins with a message");
    // With no others this is the viewer's conversation with themselves: their own avatar and no
    // creator. With one other it can be renamed only if the fields bring a name; with two or more
    // it always can, unless the fields replace the permissions.
    const conversation: Conversation = {
      id,
      name: null,
      avatar: (others[0] ?? this.viewer).avatar,
      isSelfConversation: others.length === 0,
      group: null,
      createdBy: others[0] ?? null,
      ...this.company(others),
      formerParticipants: [],
      deletedParticipantCount: 0,
      senderContext: null,
      lastMessageAt: newest.createdAt,
      lastMessage: summary(newest),
      state: "accepted",
      isRequest: false,
      muted: false,
      hasUnseenActivity: false,
      unreadCount: 0,
      lastReadMessageId: newest.id,
      can: {
        reply: true,
        accept: false,
        decline: false,
        leave: true,
        mute: true,
        markRead: true,
        markUnread: true,
        addParticipants: true,
        rename: others.length > 1 || Boolean(fields.name),
        report: true,
      },
      ...fields,
    };
    this.conversations.set(id, conversation);
    return conversation;
  }

  /**
   * The record passed in is the base of the new one. An outdated copy would bring its old values
   * back over later changes.
   */
  change(conversation: Conversation, fields: Partial<Conversation>): Conversation {
    const changed = { ...conversation, ...fields };
    this.conversations.set(conversation.id, changed);
    return changed;
  }

  addPeople(conversation: Conversation, people: Person[]): Conversation {
    const others = conversation.participants.filter(({ isSelf }) => !isSelf).map(({ user }) => user);
    // Leaves out those who already take part, so adding somebody twice doesn't list them twice.
    const newcomers = people.filter(({ id }) => !others.some((other) => other.id === id));
    // The values that depend on the number of people are worked out anew. One other and two
    // newcomers make a group with a participantCount of 4.
    return this.change(conversation, this.company([...others, ...newcomers]));
  }

  leave(id: number): void {
    // The thread stays behind, and unusedId relies on that to pass over this id.
    this.conversations.delete(id);
  }

  changeMessage(message: Message, fields: Partial<Message>): Message {
    const changed = { ...message, ...fields };
    this.setMessages(
      message.conversationId,
      this.messages(message.conversationId).map((held) => (held.id === message.id ? changed : held)),
    );
    return changed;
  }

  deleteMessage({ id, conversationId }: Message): void {
    this.setMessages(
      conversationId,
      this.messages(conversationId).filter((held) => held.id !== id),
    );
  }

  /** No conversation ever had this id: the client may still know one that was left. */
  unusedId(): number {
    // With two conversations the search begins at 102, and goes on to 103 if 102 already has a
    // thread.
    let id = 100 + this.conversations.size;
    while (this.threads.has(id)) id += 1;
    return id;
  }

  private setMessages(conversationId: number, messages: Message[]): void {
    this.threads.set(conversationId, messages);
    const conversation = this.get(conversationId);
    if (conversation) this.refresh(conversation);
  }

  private refresh(conversation: Conversation): void {
    const newest = this.messages(conversation.id).at(-1);
    // When the last message is deleted, lastMessage becomes null but the old time stays, so the
    // conversation keeps its place in a list sorted by time.
    this.change(conversation, {
      lastMessage: newest ? summary(newest) : null,
      lastMessageAt: newest?.createdAt ?? conversation.lastMessageAt,
    });
  }

  private company(others: Person[]) {
    const members = others.map((user) => ({ user, joinedAt: null }));
    const groups = others.length === 1 ? [GARDEN, WORKSHOP] : [GARDEN];
    return {
      isGroup: others.length > 1,
      participants: [{ user: this.viewer, isSelf: true }, ...others.map((user) => ({ user, isSelf: false }))],
      participantCount: others.length + 1,
      sharedGroups: groups.map((group) => ({ group, members })),
    };
  }
}

function summary(message: Message): LastMessage {
  // A message without text shows its action text, or else an empty excerpt; the kind of its first
  // attachment can then tell what was sent.
  return {
    id: message.id,
    excerpt: message.bodyMarkdown ?? message.actionText ?? "",
    createdAt: message.createdAt,
    author: message.author,
    isMine: message.isMine,
    attachmentKind: message.attachments[0]?.kind ?? null,
    actionCode: message.actionCode,
  };
}

/** What a reply holds of the message that it answers. */
export function inReplyTo(message: Message): Pick<Message, "replyToMessageId" | "replyTo"> {
  const { id, author, importedAuthorName, bodyMarkdown } = message;
  return {
    replyToMessageId: id,
    replyTo: { id, author, importedAuthorName, excerpt: bodyMarkdown ?? "" },
  };
}
