/*
 * Turns requests about messages into reads and changes of the shared store. Sending gathers the
 * uploads and the quoted message into one write, and hands a message with a video on to the queue
 * that publishes it later. The routes for a single message look it up by its id alone, without its
 * conversation, and pass the found message back to the store to be changed or deleted.
 */
import type { Message, MessageReactionAnswer } from "@/messages/records";
import { created, done, list, missing, ok } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { reactionPicture } from "../emojis";
import { demoPerson } from "../people";
import { react, reactors } from "../reactions";
import { route } from "../route";
import { now } from "../times";
import { recordsOf, textOf } from "../values";
import { uploadedAttachment } from "./attachments";
import { POLL } from "./contacts";
import { type ConversationStore, inReplyTo } from "./ConversationStore";
import type { VideoQueue } from "./VideoQueue";

/** The messages of a conversation: written, read, edited, deleted and reacted to. */
export function messageRoutes(world: DemoWorld, store: ConversationStore, videos: VideoQueue): AreaHandler[] {
  function send(conversationId: number, body: Record<string, unknown>): Message {
    // Searched for in the same conversation only. An id from elsewhere, or none, finds nothing,
    // and the message is then written without the fields of a reply.
    const quoted = store.messages(conversationId).find(({ id }) => id === body.replyToMessageId);
    const attachments = recordsOf(body.attachments).map(({ uploadId }, position) =>
      uploadedAttachment(world, Number(uploadId), position),
    );
    const hasVideo = attachments.some(({ kind }) => kind === "video");
    // Spreading false or undefined adds no field, so publishedAt is given here only when there is
    // a video. It is null until the queue publishes the message.
    const message = store.write(conversationId, demoPerson(world, 1), now(world), textOf(body.bodyMarkdown), {
      attachments,
      ...(hasVideo && { publishedAt: null }),
      ...(quoted && inReplyTo(quoted)),
    });
    // Must follow the write, since the queue takes the message that the store has made.
    if (hasVideo) videos.add(message);
    return message;
  }

  return [
    route("POST", "/conversations/{id}/messages", ({ id }, { body }) =>
      store.get(id) ? created(send(id, body)) : missing(),
    ),
    route("any", "/conversations/{id}/messages", ({ id }, { query }) =>
      ok(section(store.messages(id), query), POLL),
    ),
    route("any", "/messages/{id}/reactions/{emoji}", ({ id, emoji }, { method }) => {
      const message = store.findMessage(id);
      if (!message) return missing();
      const summary = { counts: message.reactions, mine: null };
      // PUT adds the viewer's reaction and DELETE takes it back. With other methods the counts
      // stay as they are.
      const reactions =
        method === "PUT" || method === "DELETE"
          ? react(summary, emoji, method === "PUT", reactionPicture(world, emoji)).counts
          : message.reactions;
      store.changeMessage(message, { reactions });
      return ok({ messageId: id, reactions } satisfies MessageReactionAnswer, POLL);
    }),
    route("any", "/messages/{id}/reactions", ({ id }) => {
      const message = store.findMessage(id);
      return message ? list(reactors(world, { counts: message.reactions, mine: null }), {}, POLL) : missing();
    }),
    route("any", "/messages/{id}", ({ id }, { method, body }) => {
      const message = store.findMessage(id);
      // Null, unlike missing(), is no answer at all from this route.
      if (!message) return null;
      if (method === "DELETE") {
        store.deleteMessage(message);
        return done();
      }
      // The formatted versions are cleared with the edit, as they would otherwise still show the
      // old text.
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
  ];
}

/** The part of a conversation that a query asks for: what follows a message, what comes before it, or the end. */
function section(messages: Message[], { limit, after, before }: Record<string, unknown>): Message[] {
  const count = Number(limit ?? 50);
  // When both are given, "after" wins. It counts from the oldest match, while the line below
  // counts from the newest: with ids 1022 to 1028 and a limit of 2, after 1022 gives 1023 and
  // 1024, before 1027 gives 1025 and 1026.
  if (after) return messages.filter(({ id }) => id > Number(after)).slice(0, count);
  return messages.filter(({ id }) => !before || id < Number(before)).slice(-count);
}
