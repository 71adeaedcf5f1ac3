/*
 * Serves the list of a group's own emojis, takes new ones, deletes them and tells whether a
 * shortcode is free. The routes share one array and one id counter, created when customEmojiRoutes
 * is called, so an emoji added through one route is at once seen by the other. Emojis of different
 * groups lie in the same array and are told apart by groupId.
 */
import type { CustomEmoji } from "@/groups/records";
import type { Instant } from "@/session/records";
import { created, done, list, missing, ok } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { emojiPicture } from "../emojis";
import { GARDEN, readGroup } from "../groups";
import { demoPerson, type PersonId } from "../people";
import { route } from "../route";
import { DAY_MINUTES, minutesBefore, now } from "../times";
import { textOf } from "../values";

/**
 * Adds the group an emoji belongs to, by which the routes filter, and details of its upload.
 */
interface HeldEmoji extends CustomEmoji {
  groupId: number;
  uploadId: number;
  createdAt: Instant;
}

/** Names that belong to ordinary emojis. */
const STANDARD = new Set(["smile", "heart", "thumbsup", "tada"]);

/** The groups' own emojis. */
export function customEmojiRoutes(world: DemoWorld): AreaHandler[] {
  // Samples all belong to the garden group; `days` is how long before the world's present the
  // emoji was made.
  const sample = (
    id: number,
    shortcode: string,
    uploadId: number,
    by: PersonId,
    days: number,
  ): HeldEmoji => ({
    id,
    groupId: GARDEN.id,
    shortcode,
    uploadId,
    url: emojiPicture(world, shortcode),
    createdBy: demoPerson(world, by),
    createdAt: minutesBefore(world, days * DAY_MINUTES),
    can: { delete: true },
  });
  // This is reassigned on deletion, so the handlers must read the variable itself and not keep the
  // array.
  let emojis = [
    sample(1, "tomat", 700, 2, 10),
    sample(2, "spade", 701, 3, 9),
    sample(3, "gulerod", 702, 1, 8),
  ];
  // Starts at 103 with three samples, well clear of their ids 1 to 3, and only ever rises, so a
  // deleted emoji's id isn't given out again.
  let nextId = 100 + emojis.length;

  return [
    route("any", "/groups/{group}/emojis", ({ group }, { method, body }) => {
      const groupId = readGroup(world, group)?.id;
      if (groupId === undefined) return missing();
      // Any method but POST gets the list, in the order in which the emojis were added.
      if (method !== "POST") return list(emojis.filter((emoji) => emoji.groupId === groupId));
      // If the world holds no upload under this id, the picture drawn for "ny" stands in below.
      const uploadId = Number(body.uploadId);
      const emoji: HeldEmoji = {
        id: nextId++,
        groupId,
        shortcode: textOf(body.shortcode),
        uploadId,
        url: world.uploads.get(uploadId)?.uri ?? emojiPicture(world, "ny"),
        createdBy: demoPerson(world, 1),
        createdAt: now(world),
        can: { delete: true },
      };
      emojis.push(emoji);
      return created(emoji);
    }),

    route("any", "/groups/{group}/emojis/{shortcode}", ({ group, shortcode }, { method }) => {
      const groupId = readGroup(world, group)?.id;
      // For an unknown group groupId is undefined, which equals no emoji's group, so nothing
      // matches.
      const named = (emoji: HeldEmoji) => emoji.groupId === groupId && emoji.shortcode === shortcode;
      if (method === "DELETE") {
        // Deleting a shortcode that the group doesn't have changes nothing and still succeeds.
        emojis = emojis.filter((emoji) => !named(emoji));
        return done();
      }
      // A standard name wins over a group's own: "heart" gives "standard", "tomat" gives "group"
      // while that sample exists, and "rive" gives null and is therefore available.
      const conflict = STANDARD.has(shortcode) ? "standard" : emojis.some(named) ? "group" : null;
      return ok({ shortcode, available: conflict === null, conflict });
    }),
  ];
}
