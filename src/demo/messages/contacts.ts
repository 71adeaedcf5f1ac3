import type { MessagingCheck } from "@/account/records";
import type { CustomEmoji } from "@/groups/records";
import type { Recipient, ReportResult, ReportTargets } from "@/messages/records";
import type { EmojiFrequency } from "@/posts/records";
import type { Person } from "@/session/records";
import { created, list, ok } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { emojiPicture } from "../emojis";
import { GARDEN, WORKSHOP } from "../groups";
import { demoPerson } from "../people";
import { firstOf, route } from "../route";
import { lower, textOf } from "../values";
import type { ConversationStore } from "./ConversationStore";
import { POLL } from "./poll";

/** Whom the viewer can write to, where a report about them would go, and the emojis for a message. */
export function createContacts(
  world: DemoWorld,
  store: ConversationStore,
  neighbours: Person[],
): AreaHandler {
  const tomato = emojiPicture(world, "tomat");
  const gardenEmojis: CustomEmoji[] = [
    { id: 1, shortcode: "tomat", url: tomato, createdBy: null, can: { delete: false } },
    { id: 2, shortcode: "spade", url: emojiPicture(world, "spade"), createdBy: null, can: { delete: false } },
  ];
  const frequentEmojis: EmojiFrequency[] = [
    { emoji: "❤️", url: null, count: 9 },
    { emoji: "😂", url: null, count: 6 },
    { emoji: "🙌", url: null, count: 4 },
    { emoji: "tomat", url: tomato, count: 2 },
  ];
  const recipients = neighbours.map((person): Recipient => {
    const inGardenOnly = person.id === 3 || person.id === 5;
    return {
      ...person,
      sharedGroups: inGardenOnly ? { groups: [GARDEN], total: 1 } : { groups: [GARDEN, WORKSHOP], total: 3 },
    };
  });

  return firstOf([
    route("GET", "/groups/{id}/emojis", ({ id }) => ok(id === GARDEN.id ? gardenEmojis : [], POLL)),
    route("GET", "/me/emoji-frequencies", () => ok(frequentEmojis, POLL)),
    route("GET", "/users", (_, { query }) => {
      const search = lower(textOf(query.q));
      return list(
        recipients.filter(({ name }) => lower(name).includes(search)),
        {},
        POLL,
      );
    }),
    route("GET", "/users/{id}/messaging", ({ id }) => {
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
    route("POST", "/conversations/{id}/reports", (_, { body }) =>
      created({ blocked: Boolean(body.block), declined: false } satisfies ReportResult),
    ),
  ]);
}
