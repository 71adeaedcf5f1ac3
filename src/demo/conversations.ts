/*
 * Runs direct messages over one `ConversationStore`, which the routes read and change. Sending
 * goes through `send`, and a message with a video stays unpublished until its film is ready. No
 * timer does that: each request first calls `publishReadyVideos`, then goes to the routes. Most
 * conversation routes are wrapped in `inConversation` or `settle`, which look the conversation up
 * before the route's own code runs. The functions at the end work on lists they are given and hold
 * no state.
 */
import type { Conversation, Message, MessageReactionAnswer, QuotedMessage } from "@/messages/records";
import { created, done, list, missing, ok } from "./answers";
import type { AreaHandler, DemoAnswer, DemoRequest, DemoWorld } from "./area";
import { preparedFilm } from "./attachments";
import { uploadedAttachment } from "./messages/attachments";
import { createContacts, POLL } from "./messages/contacts";
import { ConversationStore } from "./messages/ConversationStore";
import { addSampleConversations } from "./messages/sampleConversations";
import { demoPerson } from "./people";
import { reactors, withReaction } from "./posts/reactions";
import { firstOf, route } from "./route";
import { instant, now } from "./times";
import { lower, numbersOf, recordsOf, textOf } from "./values";

/** How long the server takes to prepare a video. */
const VIDEO_MS = 6000;

/** Direct messages, with what their composer asks about people and emojis. */
export function createConversations(world: DemoWorld): AreaHandler {
  const viewer = demoPerson(world, 1);
  const neighbours = ([2, 3, 4, 5, 6] as const).map((id) => demoPerson(world, id));
  const store = new ConversationStore(viewer);
  addSampleConversations(world, store);
  /** The messages whose videos are being prepared, and when those are ready. */
  const videosReadyAt = new Map<number, number>();

  // Filters the neighbours instead of looking up each id, so unknown ids drop out and repeated
  // ones count once. Ids 4, 2 and 9 give persons 2 and 4, in that order.
  const named = (ids: unknown) => neighbours.filter(({ id }) => numbersOf(ids).includes(id));

  function publishReadyVideos(): void {
    for (const [id, readyAt] of videosReadyAt) {
      // A video is ready from the exact millisecond on. One sent at 10000 is due at 16000, and a
      // request at 20000 publishes it with 16000 as its time, not 20000.
      if (world.now() < readyAt) continue;
      // The entry goes before the message is looked up, so one deleted in the meantime isn't tried
      // again at every request. Deleting from a `Map` while looping over it doesn't disturb the
      // loop.
      videosReadyAt.delete(id);
      const message = store.findMessage(id);
      if (!message) continue;
      const attachments = message.attachments.map((file) =>
        file.kind === "video" ? { ...file, ...preparedFilm(world) } : file,
      );
      store.changeMessage(message, {
        publishedAt: instant(readyAt),
        updatedAt: instant(readyAt),
        attachments,
      });
    }
  }

  function send(conversationId: number, body: Record<string, unknown>): Message {
    // Only a message of the same conversation can be quoted. The comparison is strict, so an id
    // sent as text finds nothing and the message is written without a quotation.
    const quoted = store.messages(conversationId).find(({ id }) => id === body.replyToMessageId);
    const attachments = recordsOf(body.attachments).map(({ uploadId }, position) =>
      uploadedAttachment(world, Number(uploadId), position),
    );
    const hasVideo = attachments.some(({ kind }) => kind === "video");
    // A false or missing condition spreads to nothing, so `publishedAt` is overridden only when a
    // video has to be waited for.
    const message = store.write(conversationId, viewer, now(world), textOf(body.bodyMarkdown), {
      attachments,
      ...(hasVideo && { publishedAt: null }),
      ...(quoted && { replyToMessageId: quoted.id, replyTo: quotation(quoted) }),
    });
    // The store gives the message its id, so the wait can be noted only after writing.
    if (hasVideo) videosReadyAt.set(message.id, world.now() + VIDEO_MS);
    return message;
  }

  /** Answers for a conversation that the viewer is in, and 404 for any other. */
  const inConversation =
    (answer: (conversation: Conversation, body: Record<string, unknown>) => DemoAnswer) =>
    ({ id }: { id: number }, { body }: Required<DemoRequest>) => {
      const conversation = store.get(id);
      return conversation ? answer(conversation, body) : missing();
    };

  /** Changes a conversation and answers how much in it is unread. */
  const settle = (
    fields: (conversation: Conversation, body: Record<string, unknown>) => Partial<Conversation>,
  ) =>
    inConversation((conversation, body) => {
      // The count is read from the record that the change returns, so it already includes the new
      // fields.
      const { unreadCount } = store.change(conversation, fields(conversation, body));
      return ok({ unreadCount }, POLL);
    });

  // Serves both declining and leaving. It isn't wrapped in `inConversation`, so it doesn't answer
  // 404 for an id that the viewer has no conversation for.
  const leave = ({ id }: { id: number }) => {
    store.leave(id);
    return ok({ unreadCount: 0 }, POLL);
  };

  const routes = firstOf([
    createContacts(world, store, neighbours),

    route("GET", "/conversations", (_, { query }) => ok(select(store.all(), query), POLL)),
    route("POST", "/conversations", (_, { body }) => {
      // The first message is written under the new id before the conversation is opened, so the
      // store already holds it when the answer is made.
      const id = store.unusedId();
      store.write(id, viewer, now(world), textOf(body.bodyMarkdown));
      return created(store.open(id, named(body.recipientUserIds)));
    }),
    route(
      "GET",
      "/conversations/{id}",
      inConversation((conversation) => ok(conversation, POLL)),
    ),
    route(
      "PATCH",
      "/conversations/{id}",
      inConversation((conversation, { name }) =>
        ok(store.change(conversation, { name: textOf(name).trim() || null }), POLL),
      ),
    ),
    route(
      "POST",
      "/conversations/{id}/participants",
      inConversation((conversation, { userIds }) => ok(store.addPeople(conversation, named(userIds)), POLL)),
    ),
    route(
      "any",
      "/conversations/{id}/read",
      settle(({ lastMessage }) => ({ unreadCount: 0, lastReadMessageId: lastMessage?.id ?? null })),
    ),
    route(
      "any",
      "/conversations/{id}/unread",
      settle(({ id }, { fromMessageId }) => unreadFrom(store.messages(id), fromMessageId)),
    ),
    route(
      "any",
      "/conversations/{id}/participation",
      settle((_, { muted }) => ({ muted: Boolean(muted) })),
    ),
    route(
      "any",
      "/conversations/{id}/accept",
      settle(({ can }) => ({
        state: "accepted",
        isRequest: false,
        can: { ...can, accept: false, decline: false, mute: true, leave: true },
      })),
    ),
    route("any", "/conversations/{id}/decline", leave),
    route("any", "/conversations/{id}/leave", leave),

    route(
      "POST",
      "/conversations/{id}/messages",
      inConversation(({ id }, body) => created(send(id, body))),
    ),
    route("any", "/conversations/{id}/messages", ({ id }, { query }) =>
      ok(section(store.messages(id), query), POLL),
    ),
    route("any", "/messages/{id}/reactions/{emoji}", ({ id, emoji }, { method }) => {
      const message = store.findMessage(id);
      if (!message) return missing();
      // A message holds only the counts, so the viewer's own reaction is passed as null and just
      // the counts are taken from the result.
      const summary = { counts: message.reactions, mine: null };
      const reactions =
        method === "PUT" || method === "DELETE"
          ? withReaction(world, summary, emoji, method === "PUT").counts
          : message.reactions;
      // With a method other than PUT or DELETE, the same reactions are written back and the answer
      // gives the present counts.
      store.changeMessage(message, { reactions });
      return ok({ messageId: id, reactions } satisfies MessageReactionAnswer, POLL);
    }),
    route("any", "/messages/{id}/reactions", ({ id }) => {
      const message = store.findMessage(id);
      return message ? list(reactors(world, { counts: message.reactions, mine: null }), {}, POLL) : missing();
    }),
    route("any", "/messages/{id}", ({ id }, { method, body }) => {
      const message = store.findMessage(id);
      // Null, not 404 as for reactions: an unknown id leaves the request open to another handler.
      if (!message) return null;
      if (method === "DELETE") {
        store.deleteMessage(message);
        return done();
      }
      // What isn't a deletion is treated as an edit. The HTML and blocks are cleared because they
      // would still show the old text.
      return ok(
        store.changeMessage(message, {
          bodyMarkdown: textOf(body.bodyMarkdown),
          bodyHtml: null,
          bodyBlocks: null,
          editedAt: now(world),
        }),
        POLL,
      );
    }),
  ]);

  // Publishing comes first, so that even the request that finds a video due is answered with the
  // finished film.
  return (request) => {
    publishReadyVideos();
    return routes(request);
  };
}

/**
 * Each filter is skipped when its query field is empty. `unreadOnly` is compared with the text
 * "true", as a query carries it. Filtering makes a new array, so sorting by latest message leaves
 * the given list in its order.
 */
function select(
  conversations: Conversation[],
  { state, unreadOnly, q }: Record<string, unknown>,
): Conversation[] {
  const search = lower(textOf(q));
  return conversations
    .filter(
      (conversation) =>
        (!state || conversation.state === state) &&
        (unreadOnly !== "true" || conversation.unreadCount > 0 || conversation.hasUnseenActivity) &&
        (!search || namesIn(conversation).some((name) => lower(name).includes(search))),
    )
    .sort((a, b) => b.lastMessageAt.localeCompare(a.lastMessageAt));
}

/**
 * The viewer is in the conversations too, so their own name is left out; otherwise a search for it
 * would match them all.
 */
function namesIn({ name, participants }: Conversation): (string | null)[] {
  return [name, ...participants.filter(({ isSelf }) => !isSelf).map(({ user }) => user.name)];
}

/** The part of a conversation that a query asks for: what follows a message, what comes before it, or the end. */
function section(messages: Message[], { limit, after, before }: Record<string, unknown>): Message[] {
  // The list must run from oldest to newest id. With ids 1 to 100 and a limit of 20, `after` 40
  // gives 41 to 60, `before` 40 gives 20 to 39, and neither gives 81 to 100. If both are sent,
  // `after` wins.
  const count = Number(limit ?? 50);
  if (after) return messages.filter(({ id }) => id > Number(after)).slice(0, count);
  return messages.filter(({ id }) => !before || id < Number(before)).slice(-count);
}

/**
 * Counts from the chosen message on, leaving out the viewer's own. With messages 11 to 14, of
 * which 13 is the viewer's, marking from 12 gives 2 unread and 11 as last read. From the first
 * message, the last read is null. An unknown id gives 1 and leaves the last read message as it
 * was.
 */
function unreadFrom(messages: Message[], messageId: unknown): Partial<Conversation> {
  const index = messages.findIndex(({ id }) => id === messageId);
  if (index === -1) return { unreadCount: 1 };
  return {
    unreadCount: messages.slice(index).filter(({ isMine }) => !isMine).length,
    lastReadMessageId: messages[index - 1]?.id ?? null,
  };
}

/**
 * The excerpt is the whole text, uncut, or empty when the message has none.
 */
function quotation({ id, author, importedAuthorName, bodyMarkdown }: Message): QuotedMessage {
  return { id, author, importedAuthorName, excerpt: bodyMarkdown ?? "" };
}
