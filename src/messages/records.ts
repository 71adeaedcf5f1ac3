import type { RichBlock } from "@/richText/records";
import type { ReactionCount } from "@/emoji/records";
import type { GroupReference } from "@/groups/records";
import type { Attachment } from "@/media/records";
import type { Instant, Person, PictureSizes } from "@/session/records";

export interface Conversation {
  id: number;
  /** Null or empty: the title is made from the people. */
  name: string | null;
  avatar: PictureSizes | null;
  /** More than one other person takes part. */
  isGroup: boolean;
  /** The viewer's notes to themselves. */
  isSelfConversation: boolean;
  /** Set for the chat of a whole group. */
  group: GroupReference | null;
  createdBy: Person | null;
  /** The people who are here, the viewer too. The chat of a large group lists only some of them. */
  participants: Participant[];
  participantCount: number;
  formerParticipants?: Participant[];
  deletedParticipantCount?: number;
  /** The groups that the viewer shares with the others, and who of them is in each. */
  sharedGroups?: { group: GroupReference; members: { user: Person; joinedAt: Instant | null }[] }[];
  senderContext: SenderContext | null;
  /** The server's order of every list: newest first, then the higher id first. */
  lastMessageAt: Instant;
  lastMessage: LastMessage | null;
  /** "pending" while the conversation waits for the viewer's answer. */
  state: "accepted" | "pending";
  isRequest: boolean;
  muted: boolean;
  unreadCount: number;
  /** Unread although no message counts as unread. */
  hasUnseenActivity: boolean;
  lastReadMessageId: number | null;
  can: ConversationPermissions;
}

export interface Participant {
  user: Person;
  isSelf: boolean;
}

/** What the viewer is told about a stranger who writes to them. */
export interface SenderContext {
  mitIdVerified: boolean;
  memberSince?: Instant | null;
  /** "organizer": the sender holds the event. Anything else: the sender asked to come. */
  event: { id: number; title: string; relation: string } | null;
}

export interface LastMessage {
  id: number;
  excerpt: string;
  createdAt: Instant;
  author: Person | null;
  isMine: boolean;
  attachmentKind: Attachment["kind"] | null;
  /** Set when it is a system message. */
  actionCode: string | null;
}

export interface ConversationPermissions {
  reply: boolean;
  accept: boolean;
  decline: boolean;
  leave: boolean;
  mute: boolean;
  markRead: boolean;
  markUnread: boolean;
  addParticipants: boolean;
  rename: boolean;
  report: boolean;
}

export interface Message {
  /** Rising ids give the order of a conversation; times don't. */
  id: number;
  conversationId: number;
  /** Every kind but "regular" is shown as a system line. */
  kind: "regular" | "system";
  /** What a system message reports. */
  actionCode: string | null;
  /** The new name, when the conversation was renamed. */
  actionText: string | null;
  /** Null for a deleted account or an imported message. For a system message: whom it is about. */
  author: Person | null;
  /** Who wrote a message that was brought over from another service. */
  importedAuthorName: string | null;
  isMine: boolean;
  bodyMarkdown: string | null;
  bodyHtml: string | null;
  bodyBlocks: RichBlock[] | null;
  bodyFormat: number;
  createdAt: Instant;
  /** Null while an attached video is being prepared. */
  publishedAt: Instant | null;
  updatedAt: Instant;
  editedAt: Instant | null;
  replyToMessageId: number | null;
  replyTo: QuotedMessage | null;
  reactions: ReactionCount[];
  attachments: Attachment[];
  can: MessagePermissions;
}

export interface QuotedMessage {
  id: number;
  author: Person | null;
  importedAuthorName: string | null;
  excerpt: string;
}

export interface MessagePermissions {
  react: boolean;
  /** The viewer may reply to it. */
  quote: boolean;
  edit: boolean;
  delete: boolean;
}

/** What the server answers when the viewer reacts to a message. */
export interface MessageReactionAnswer {
  messageId: number;
  reactions: ReactionCount[];
}

/** A person whom the viewer can write to. */
export interface Recipient extends Person {
  /** Some of the groups that both are in, and how many there are in all. */
  sharedGroups?: { groups: { name: string }[]; total: number } | null;
}

/** Conversations with exactly the people asked about. */
export interface ConversationWith {
  conversationId: number | null;
  /** One that the viewer has left. */
  leftConversationId?: number | null;
}

/** Where a report about a person would go. */
export interface ReportTargets {
  user: Person;
  /** The groups whose administrators may get it. */
  groups: Pick<GroupReference, "id" | "name">[];
  toStaff: boolean;
  alreadyReported: boolean;
  can: { report: boolean };
}

export interface NewReport {
  userId: number;
  /** Null for the service's own staff. */
  groupId: number | null;
  reason: string | null;
  block: boolean;
}

export interface ReportResult {
  blocked: boolean;
  declined: boolean;
}
