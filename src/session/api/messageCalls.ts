/*
 * Builds the calls for conversations, taking part in them, their messages and reactions, and for
 * finding recipients. Conversations and messages have separate ids: sending and listing go by the
 * conversation, while editing, deleting and reacting go by the message alone. The lists of
 * conversations and messages are read with `getMaybe` and can give null, which callers must keep
 * apart from an empty list. Nothing is remembered between calls, so keys and message ids come from
 * the caller.
 */
import type { MessagingCheck } from "@/profile/records";
import type { EmojiFrequency, Reactor } from "@/emoji/records";
import type {
  Conversation,
  ConversationWith,
  Message,
  MessageReactionAnswer,
  NewReport,
  Recipient,
  ReportResult,
  ReportTargets,
} from "@/messages/records";
import type { PostParticipants } from "@/posts/records";
import type { IdOrSlug, Nothing, Polling, Requests } from "./requests";
import { seg } from "./seg";

/**
 * `unreadOnly` is either "true" or left out; there is no "false".
 */
export type ConversationQuery = Polling & { unreadOnly?: "true"; q?: string; limit?: number };

/** `before` and `after` are message ids. */
export type MessageQuery = Pick<Polling, "ifChanged"> & { limit?: number; before?: number; after?: number };

/** Direct messages, the people to write to, and the emojis to react with. */
export function messageCalls({ get, getMaybe, post, put, patch, remove, tell }: Requests) {
  // `createApi` spreads these into one object with the calls of other areas, where a later spread
  // replaces an earlier call of the same name. Short names such as `send`, `edit` and `remove` are
  // therefore taken for the whole app.
  return {
    // The query comes last, so a caller's `limit` replaces the 50.
    conversations: (query?: ConversationQuery) =>
      getMaybe<Conversation[] | null>("/conversations", { limit: 50, ...query }),
    conversation: (id: number) => get<Conversation>(`/conversations/${id}`),
    // The first message is part of the request. Without the key, a repeat after a lost answer
    // can't be recognised as the same conversation.
    createConversation: (recipientUserIds: number[], bodyMarkdown: string, key?: string) =>
      post<Conversation>("/conversations", { recipientUserIds, bodyMarkdown }, key),
    /** An existing conversation with exactly these people. */
    conversationsWith: (userIds: number[]) =>
      get<ConversationWith>(`/conversations/with?userIds=${userIds.join(",")}`),
    // Null is sent as the name, so a name can be taken away as well as changed.
    rename: (id: number, name: string | null) => patch<Conversation>(`/conversations/${id}`, { name }),
    addParticipants: (id: number, userIds: number[]) =>
      post<Conversation>(`/conversations/${id}/participants`, { userIds }),
    // The wanted state is in the body, so both directions are one patch, unlike `muteEvent` with
    // its put and remove.
    setMuted: (id: number, muted: boolean) =>
      tell.patch<Nothing>(`/conversations/${id}/participation`, { muted }),
    accept: (id: number) => tell.post<Nothing>(`/conversations/${id}/accept`),
    decline: (id: number) => tell.post<Nothing>(`/conversations/${id}/decline`),
    leave: (id: number) => tell.post<Nothing>(`/conversations/${id}/leave`),
    rejoin: (id: number) => tell.post<Nothing>(`/conversations/${id}/rejoin`),
    // The id marks how far the user has read, and it is sent even when null.
    markRead: (id: number, throughMessageId: number | null) =>
      tell.post<Nothing>(`/conversations/${id}/read`, { throughMessageId }),
    /** From one message on, or as a whole. */
    markUnread: (id: number, fromMessageId?: number | null) =>
      post<{ unreadCount: number }>(
        `/conversations/${id}/unread`,
        fromMessageId ? { fromMessageId } : undefined,
      ),
    // `userId` is the person to be reported, and goes into the query; the conversation is in the
    // path.
    reportTargets: (id: number, userId: number) =>
      get<ReportTargets>(`/conversations/${id}/report-targets`, { userId }),
    // As with `send`, a repeated report needs the key of the first try.
    report: (id: number, body: NewReport, key?: string) =>
      post<ReportResult>(`/conversations/${id}/reports`, body, key),

    // There is no default limit and no cursor: a caller moves through the messages with `before`
    // and `after`.
    messages: (id: number, query?: MessageQuery) =>
      getMaybe<Message[] | null>(`/conversations/${id}/messages`, query),
    /** Who sends the same message again passes the same key. */
    send: (
      id: number,
      bodyMarkdown: string,
      replyToMessageId?: number | null,
      uploadIds: number[] = [],
      key?: string,
    ) =>
      post<Message>(
        `/conversations/${id}/messages`,
        {
          bodyMarkdown,
          ...(replyToMessageId && { replyToMessageId }),
          ...(uploadIds.length > 0 && { attachments: uploadIds.map((uploadId) => ({ uploadId })) }),
        },
        key,
      ),
    edit: (message: number, bodyMarkdown: string) => patch<Message>(`/messages/${message}`, { bodyMarkdown }),
    // Inside these functions `remove` is the request function from the parameter, not this
    // property, so `unreact` below doesn't call this one.
    remove: (message: number) => tell.remove<Nothing>(`/messages/${message}`),
    // The emoji is part of the path and so passes through `seg`. `unreact` must build the very
    // same path to hit the same reaction.
    react: (message: number, emoji: string) =>
      put<MessageReactionAnswer>(`/messages/${message}/reactions/${seg(emoji)}`),
    unreact: (message: number, emoji: string) =>
      remove<MessageReactionAnswer>(`/messages/${message}/reactions/${seg(emoji)}`),
    reactors: (message: number) => get<Reactor[]>(`/messages/${message}/reactions`, { limit: 100 }),

    /** The people whom the user can write to: by name, or those of one group. */
    searchRecipients: (q: string, inGroup?: IdOrSlug | null, includeSelf = false) =>
      get<Recipient[]>("/users", {
        q,
        inGroup,
        messageableBy: "me",
        includeSelf: includeSelf ? "true" : undefined,
        limit: inGroup ? 100 : 30,
      }),
    // Asks about one user, where `searchRecipients` filters a whole list by `messageableBy`.
    messaging: (user: number) => get<MessagingCheck>(`/users/${user}/messaging`),
    postParticipants: (id: number) => get<PostParticipants>(`/posts/${id}/participants`),

    // The group ids are handed over as an array, not joined by hand as in `conversationsWith`.
    emojiFrequencies: (groups: number[]) =>
      get<EmojiFrequency[]>("/me/emoji-frequencies", { limit: 24, groups }),
  };
}
