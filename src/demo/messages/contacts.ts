/*
 * Answers the requests around writing to somebody: finding a recipient, looking up a conversation
 * that already exists, and reporting. Recipients and emoji counts are set up once when the handler
 * is created, while conversations are looked up in the store at each request. A report that also
 * blocks is passed on to the world's own route for blocks.
 */
import type { MessagingCheck } from "@/profile/records";
import type { ConversationWith, Recipient, ReportResult, ReportTargets } from "@/messages/records";
import type { EmojiFrequency } from "@/emoji/records";
import type { Person } from "@/session/records";
import { created, list, ok } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { emojiPicture } from "../emojis";
import { GARDEN, WORKSHOP } from "../groups";
import { demoPerson } from "../people";
import { firstOf, route } from "../route";
import { lower, textOf } from "../values";
import type { ConversationStore } from "./ConversationStore";

/** Tells the client when to ask for conversations and messages again. */
export const POLL = { pollAfterMs: 5000 };

/** Whom the viewer can write to, where a report about them would go, and the emojis for a message. */
export function createContacts(
  world: DemoWorld,
  store: ConversationStore,
  neighbours: Person[],
): AreaHandler {
  const tomato = emojiPicture(world, "tomat");
  const frequentEmojis: EmojiFrequency[] = [
    { emoji: "❤️", url: null, count: 9 },
    { emoji: "😂", url: null, count: 6 },
    { emoji: "🙌", url: null, count: 4 },
    { emoji: "tomat", url: tomato, count: 2 },
  ];
  const recipients = neighbours.map((person): Recipient => {
    // Persons 3 and 5 share the garden alone. The others list two groups with a total of 3, so the
    // total can be larger than the list and mustn't be taken from its length.
    const inGardenOnly = person.id === 3 || person.id === 5;
    return {
      ...person,
      sharedGroups: inGardenOnly ? { groups: [GARDEN], total: 1 } : { groups: [GARDEN, WORKSHOP], total: 3 },
    };
  });

  return firstOf([
    route("GET", "/me/emoji-frequencies", () => ok(frequentEmojis, POLL)),
    route("GET", "/users", (_, { query }) => {
      // Both sides are lowered before they are compared, and a match anywhere in the name counts.
      // An empty search finds everybody, since every string includes the empty one.
      const search = lower(textOf(query.q));
      return list(
        recipients.filter(({ name }) => lower(name).includes(search)),
        {},
        POLL,
      );
    }),
    route("GET", "/users/{id}/messaging", ({ id }) => {
      // Groups are passed over, so a person whom the viewer meets only in a group gives a null
      // conversationId. So does a conversation that the viewer has left.
      const known = store
        .all()
        .find(({ isGroup, participants }) => !isGroup && participants.some(({ user }) => user.id === id));
      return ok(
        {
          canMessage: true,
          reason: null,
          conversationId: known?.id ?? null,
          isRequest: known?.isRequest ?? null,
        } satisfies MessagingCheck,
        POLL,
      );
    }),
    // Only a server gets this path without its query; in a demo without one, it names nothing.
    route("GET", "/conversations/with", (_, { query }) => {
      // The people must be exactly the same. For "3,4" a conversation with 3 alone fails on the
      // size, and one with 3 and 5 fails on the second test. The set drops ids that are repeated,
      // which would otherwise spoil the comparison of sizes.
      const wanted = new Set(textOf(query.userIds).split(",").map(Number));
      const known = store.all().find(({ participants }) => {
        const others = participants.filter(({ isSelf }) => !isSelf);
        return others.length === wanted.size && others.every(({ user }) => wanted.has(user.id));
      });
      return ok({ conversationId: known?.id ?? null } satisfies ConversationWith, POLL);
    }),
    route("GET", "/conversations/{id}/report-targets", (_, { query }) =>
      ok(
        {
          user: neighbours.find(({ id }) => id === Number(query.userId)) ?? demoPerson(world, 2),
          groups: [GARDEN, WORKSHOP],
          toStaff: false,
          alreadyReported: false,
          can: { report: true },
        } satisfies ReportTargets,
        POLL,
      ),
    ),
    route("POST", "/conversations/{id}/reports", (_, { body }) => {
      const blocked = Boolean(body.block);
      // Goes through the route for blocks, so the block is handled like one that the client asks
      // for directly.
      if (blocked) world.handle({ method: "PUT", path: `/me/blocks/${textOf(body.userId)}` });
      return created({ blocked, declined: false } satisfies ReportResult);
    }),
  ]);
}
