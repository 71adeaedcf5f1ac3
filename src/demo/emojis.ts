import type { DemoWorld } from "./area";

/** The picture of one of the garden group's own emojis ("tomat", "spade", "gulerod"), the same in every area. */
export function emojiPicture(world: Pick<DemoWorld, "picture">, shortcode: string): string {
  return world.picture(`emoji-${shortcode}`, 128, 128);
}

/** A reaction's picture: only the garden group's own emojis have one. */
export function reactionPicture(world: Pick<DemoWorld, "picture">, emoji: string): string | null {
  return emoji === "tomat" || emoji === "spade" ? emojiPicture(world, emoji) : null;
}
