/*
 * Answers requests about whole conversations: listing, starting, renaming, marking, accepting and
 * leaving them. The two helpers look the conversation up in the store and answer missing when it
 * isn't there, so the routes built on them receive a record that exists. State lives in the store,
 * and each route passes its changes there before it answers.
 */
import type { Conversation, Message } from "@/messages/records";
import type { Person } from "@/session/records";
import { created, missing, ok } from "../answers";
import type { AreaHandler, DemoAnswer, DemoWorld } from "../area";
import { demoPerson } from "../people";
import { type Method, route } from "../route";
import { now } from "../times";
import { lower, numbersOf, textOf } from "../values";
import { POLL } from "./contacts";
import type { ConversationStore } from "./ConversationStore";

/** The viewer's conversations, and what they do with a whole one. */
export function conversationRoutes(
  world: DemoWorld,
  store: ConversationStore,
  neighbours: Person[],
): AreaHandler[] {
  // The result follows the order of the neighbours and not that of the ids, and drops an id that
  // no neighbour has. If nobody is left, a new conversation opens as one with the viewer alone.
  const named = (ids: unknown) => neighbours.filter(({ id }) => numbersOf(ids).includes(id));

  /** A route about a conversation that the viewer is in; 404 for any other. */
  const conversationRoute = (
    method: Method,
    subPath: string,
    answer: (conversation: Conversation, body: Record<string, unknown>) => DemoAnswer,
  ) =>
    route(method, `/conversations/{id}${subPath}`, ({ id }, { body }) => {
      const conversation = store.get(id);
      return conversation ? answer(conversation, body) : missing();
    });

  /** A route that changes a conversation and answers how much in it is unread. */
  const changeRoute = (
    subPath: string,
    fields: (conversation: Conversation, body: Record<string, unknown>) => Partial<Conversation>,
  ) =>
    conversationRoute("any", subPath, (conversation, body) => {
      // The fields are worked out from the record as it was before the change, and the answer
      // reads the count from the changed one. A route that leaves the count alone therefore
      // answers the old number.
      const { unreadCount } = store.change(conversation, fields(conversation, body));
      return ok({ unreadCount }, POLL);
    });

  // Used for declining as well. It doesn't look the conversation up first, so leaving twice gives
  // the same answer and no 404.
  const leave = ({ id }: { id: number }) => {
    store.leave(id);
    return ok({ unreadCount: 0 }, POLL);
  };

  return [
    route("GET", "/conversations", (_, { query }) => ok(select(store.all(), query), POLL)),
    route("POST", "/conversations", (_, { body }) => {
      // The order matters: the id must be taken before the message is written, because writing
      // makes it a used one, and open throws when there is no message yet.
      const id = store.unusedId();
      store.write(id, demoPerson(world, 1), now(world), textOf(body.bodyMarkdown));
      return created(store.open(id, named(body.recipientUserIds)));
    }),
    conversationRoute("GET", "", (conversation) => ok(conversation, POLL)),
    conversationRoute("PATCH", "", (conversation, { name }) =>
      ok(store.change(conversation, { name: textOf(name).trim() || null }), POLL),
    ),
    conversationRoute("POST", "/participants", (conversation, { userIds }) =>
      ok(store.addPeople(conversation, named(userIds)), POLL),
    ),
    changeRoute("/read", ({ lastMessage }) => ({
      unreadCount: 0,
      hasUnseenActivity: false,
      lastReadMessageId: lastMessage?.id ?? null,
    })),
    changeRoute("/unread", ({ id }, { fromMessageId }) => unreadFrom(store.messages(id), fromMessageId)),
    changeRoute("/participation", (_, { muted }) => ({ muted: Boolean(muted) })),
    changeRoute("/accept", ({ can }) => ({
      state: "accepted",
      isRequest: false,
      can: { ...can, accept: false, decline: false, mute: true, leave: true },
    })),
    route("any", "/conversations/{id}/decline", leave),
    route("any", "/conversations/{id}/leave", leave),
  ];
}

function select(
  conversations: Conversation[],
  { state, unreadOnly, q }: Record<string, unknown>,
): Conversation[] {
  // A filter that isn't given lets everything through. unreadOnly is compared with the text
  // "true", and unseen activity is enough for it even when the count is 0. The sort puts the
  // newest first and works on the filtered copy.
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

function namesIn({ name, participants }: Conversation): (string | null)[] {
  // The viewer takes part in each conversation, so with their own name included a search for it
  // would find them all.
  return [name, ...participants.filter(({ isSelf }) => !isSelf).map(({ user }) => user.name)];
}

function unreadFrom(messages: Message[], messageId: unknown): Partial<Conversation> {
  const index = messages.findIndex(({ id }) => id === messageId);
  // Without a message to start from, the conversation counts as having one unread, and
  // lastReadMessageId keeps its value.
  if (index === -1) return { unreadCount: 1 };
  // The chosen message is itself unread. With messages 10, 11 and 12, of which 11 is the viewer's,
  // starting at 10 gives a count of 2 and a null last read id; starting at 12 gives 1 and 11.
  return {
    unreadCount: messages.slice(index).filter(({ isMine }) => !isMine).length,
    lastReadMessageId: messages[index - 1]?.id ?? null,
  };
}
