import type { CustomEmoji, GroupReference } from "@/groups/records";
import { encoded } from "@/session/api/seg";
import { dataOf } from "./answers";
import type { DemoWorld } from "./area";

/** The picture of one of the garden group's own emojis ("tomat", "spade", "gulerod"), the same in every area. */
export function emojiPicture(world: Pick<DemoWorld, "picture">, shortcode: string): string {
  return world.picture(`emoji-${shortcode}`, 128, 128);
}

/** A reaction's picture in a group: its own emojis have one. */
export function groupEmojiPicture(world: DemoWorld, { slug }: GroupReference, emoji: string): string | null {
  const path = `/groups/${encoded(slug)}/emojis`;
  const own = dataOf<CustomEmoji[]>(world.handle({ method: "GET", path }));
  return own?.find(({ shortcode }) => shortcode === emoji)?.url ?? reactionPicture(world, emoji);
}

/** A reaction's picture outside the groups: only these of the garden group's emojis are known everywhere. */
export function reactionPicture(world: Pick<DemoWorld, "picture">, emoji: string): string | null {
  return emoji === "tomat" || emoji === "spade" ? emojiPicture(world, emoji) : null;
}
